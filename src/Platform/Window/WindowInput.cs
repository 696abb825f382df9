using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using Velmorra.Engine;
using Velmorra.Engine.Input;

namespace Velmorra.Platform;

/// <summary>Translates window events into the game's input and signals.</summary>
sealed unsafe class WindowInput(GameWindow window)
{
    /// <summary>
    /// Passes a window event on to the game. Touch needs no code of its own, because the first finger also arrives as mouse input.
    /// </summary>
    public void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                if (Button(e.button.button) is { } button)
                    InputQueue.Add(new(e.button.down ? InputKind.PointerDown : InputKind.PointerUp, window.ToScreen(e.button.x, e.button.y), button));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                InputQueue.Add(new(InputKind.PointerMove, window.ToScreen(e.motion.x, e.motion.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                InputQueue.Add(new(InputKind.Wheel, window.ToScreen(e.wheel.mouse_x, e.wheel.mouse_y), Wheel: new Vector2(e.wheel.x, e.wheel.y)));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                TakeKey(e.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                InputQueue.Add(new(InputKind.Text, Text: Marshal.PtrToStringUTF8((nint)e.text.text) ?? ""));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                InputQueue.Add(new(InputKind.Composing, Text: Marshal.PtrToStringUTF8((nint)e.edit.text) ?? ""));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                // The input method forgets what it was composing, or brings it only now. The field takes it instead.
                SDL3.SDL_FlushEvents((uint)SDL_EventType.SDL_EVENT_TEXT_EDITING, (uint)SDL_EventType.SDL_EVENT_TEXT_INPUT);
                InputQueue.Add(new(InputKind.FocusLost));
                // Another window may get the release, so a held button counts as released beside this one.
                for (int held = 0; held < 3; held++)
                    if (Pointer.IsHeld(held)) InputQueue.Add(new(InputKind.PointerUp, new(-1, -1), held));
                AppSignals.SetFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
                AppSignals.SetFocus(false);
                AppSignals.SetPaused(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                AppSignals.SetPaused(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                AppSignals.SetPaused(false);
                AppSignals.SetFocus(true);
                break;
            case SDL_EventType.SDL_EVENT_NOTIFICATION_ACTION_INVOKED:
                Reminders.Open((uint)e.notification.which);
                window.ComeBack();
                break;
            case SDL_EventType.SDL_EVENT_QUIT:
                AppSignals.CloseWindow();
                break;
        }
    }

    /// <summary>
    /// Passes a key on to the game. A shortcut counts as pressed and released at once, because its keys may be released in any order.
    /// </summary>
    static void TakeKey(in SDL_KeyboardEvent e)
    {
        bool shortcut = KeyMap.IsShortcut(e);
        var key = shortcut ? KeyMap.Shortcut(e.key) : KeyMap.Find(e.scancode);
        if (key == Key.None) return;
        if (shortcut) InputQueue.Tap(key);
        else InputQueue.Add(new(e.down ? InputKind.KeyDown : InputKind.KeyUp, Key: key));
    }

    static int? Button(byte button) => button switch { 1 => 0, 3 => 1, 2 => 2, _ => null };
}
