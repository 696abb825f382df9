using SDL;
using Velmorra.Engine.Input;

namespace Velmorra.Platform;

static class KeyMap
{
    const SDL_Keymod Command = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI;

    public static bool IsShortcut(in SDL_KeyboardEvent e) => e.down && (e.mod & Command) != 0;

    /// <summary>
    /// The game's key for a position on the keyboard, whatever letter is printed there. So W, A, S and D always lie together.
    /// </summary>
    public static Key Find(SDL_Scancode place) => place switch
    {
        SDL_Scancode.SDL_SCANCODE_ESCAPE or SDL_Scancode.SDL_SCANCODE_AC_BACK => Key.Escape,
        SDL_Scancode.SDL_SCANCODE_RETURN or SDL_Scancode.SDL_SCANCODE_KP_ENTER => Key.Enter,
        SDL_Scancode.SDL_SCANCODE_BACKSPACE => Key.Backspace,
        SDL_Scancode.SDL_SCANCODE_DELETE => Key.Delete,
        SDL_Scancode.SDL_SCANCODE_TAB => Key.Tab,
        SDL_Scancode.SDL_SCANCODE_LEFT => Key.Left,
        SDL_Scancode.SDL_SCANCODE_RIGHT => Key.Right,
        SDL_Scancode.SDL_SCANCODE_UP => Key.Up,
        SDL_Scancode.SDL_SCANCODE_DOWN => Key.Down,
        SDL_Scancode.SDL_SCANCODE_HOME => Key.Home,
        SDL_Scancode.SDL_SCANCODE_END => Key.End,
        SDL_Scancode.SDL_SCANCODE_SPACE => Key.Space,
        SDL_Scancode.SDL_SCANCODE_W => Key.W,
        SDL_Scancode.SDL_SCANCODE_A => Key.A,
        SDL_Scancode.SDL_SCANCODE_S => Key.S,
        SDL_Scancode.SDL_SCANCODE_D => Key.D,
        >= SDL_Scancode.SDL_SCANCODE_1 and <= SDL_Scancode.SDL_SCANCODE_6 => (Key)((int)Key.D1 + (place - SDL_Scancode.SDL_SCANCODE_1)),
        _ => Key.None,
    };

    /// <summary>The shortcut for the letter on a key, wherever the key lies.</summary>
    public static Key Shortcut(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_C => Key.Copy,
        SDL_Keycode.SDLK_V => Key.Paste,
        SDL_Keycode.SDLK_X => Key.Cut,
        SDL_Keycode.SDLK_A => Key.SelectAll,
        _ => Key.None,
    };
}
