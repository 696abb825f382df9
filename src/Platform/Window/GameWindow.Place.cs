using SDL;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>How the window opens: as large as the screen allows.</summary>
public sealed unsafe partial class GameWindow
{
    /// <summary>Where the window places itself, as on Windows, all of its frame has to be on the screen. It is centred without.</summary>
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

    /// <summary>As high as the screen allows with a frame around, in the shape of the game.</summary>
    static (int Width, int Height) LargestSize(int frame)
    {
        const float steps = 80;
        var room = Room();
        // In these steps both sides are whole pixels, and no bar is left at an edge.
        float scale = MathF.Floor(steps * Math.Min((room.h - frame) / Screen.Height, room.w / Screen.Width)) / steps;
        return ((int)MathF.Round(Screen.Width * scale), (int)MathF.Round(Screen.Height * scale));
    }
}
