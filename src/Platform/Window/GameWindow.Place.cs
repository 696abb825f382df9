using SDL;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>How the window opens: as large as the screen allows.</summary>
public sealed unsafe partial class GameWindow
{
    /// <summary>
    /// Sizes and places the window so that its title bar and borders are on the screen too. Where their size is unknown, the
    /// window stays as the system has centred it.
    /// </summary>
    void Place()
    {
        int top, left, bottom, right;
        if (!SDL_GetWindowBordersSize(context.Window, &top, &left, &bottom, &right) || top == 0) return;
        var (width, height) = LargestSize(top + bottom);
        var room = Room();
        SDL_SetWindowSize(context.Window, width, height);
        SDL_SetWindowPosition(context.Window, room.x + (room.w - width) / 2, room.y + top + (room.h - top - bottom - height) / 2);
    }

    static GlContext Open(string title)
    {
        const int usualTitleBar = 40;
        var (width, height) = LargestSize(usualTitleBar);
        try
        {
            return new(title, width, height, SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        }
        catch (InvalidOperationException error)
        {
            SDL_Quit();
            throw new HopelessException("Start_OpenGL", cause: error);
        }
    }

    static SDL_Rect Room()
    {
        SDL_Rect room;
        return SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room) ? room : new() { w = 1280, h = 800 };
    }

    /// <summary>The largest window in the game's proportions that leaves room on the screen for its title bar and borders.</summary>
    static (int Width, int Height) LargestSize(int frame)
    {
        const float steps = 80;
        var room = Room();
        // Scaling in these steps gives whole pixels in both directions, so that no bar is left at an edge.
        float scale = MathF.Floor(steps * Math.Min((room.h - frame) / Screen.Height, room.w / Screen.Width)) / steps;
        return ((int)MathF.Round(Screen.Width * scale), (int)MathF.Round(Screen.Height * scale));
    }
}
