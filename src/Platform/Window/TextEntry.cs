using System.Numerics;
using SDL;
using Velmorra.Engine.UI;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>
/// Switches on the system's input method only while a text field has the focus. Japanese, for example, needs the input method, but without
/// a text field it would open over the game at each key press.
/// </summary>
sealed unsafe class TextEntry(SDL_Window* window)
{
    bool isOn;
    (SDL_Rect Field, int Caret) told;

    /// <param name="toWindow">Converts a position on the virtual screen to a position in the window.</param>
    public void Follow(TextField? field, Func<Vector2, Vector2> toWindow)
    {
        if (field != null) Tell(field, toWindow);
        if (isOn == (field != null)) return;
        isOn = field != null;
        if (isOn) SDL_StartTextInput(window);
        else
        {
            SDL_StopTextInput(window);
            // The input method may bring now what it was composing. The field has taken that already, and may have the focus again by the
            // next frame.
            SDL_FlushEvents((uint)SDL_EventType.SDL_EVENT_TEXT_EDITING, (uint)SDL_EventType.SDL_EVENT_TEXT_INPUT);
        }
    }

    /// <summary>
    /// Tells the system where the text field and its caret are, if they have moved. The field moves while a popup opens, for example.
    /// </summary>
    void Tell(TextField field, Func<Vector2, Vector2> toWindow)
    {
        var topLeft = toWindow(field.ToScreen(field.Corner with { Y = field.Corner.Y + field.Height }));
        var bottomRight = toWindow(field.ToScreen(field.Corner with { X = field.Corner.X + field.Width }));
        var area = new SDL_Rect { x = (int)topLeft.X, y = (int)topLeft.Y, w = (int)(bottomRight.X - topLeft.X), h = (int)(bottomRight.Y - topLeft.Y) };
        int caret = (int)(toWindow(field.CaretPlace).X - topLeft.X);
        if (told.Caret == caret && told.Field.Equals(area)) return;
        told = (area, caret);
        SDL_SetTextInputArea(window, &area, caret);
    }
}
