using System.Numerics;

namespace Velmorra.Engine.Input;

/// <summary>
/// What happened. Composing brings what an input method has put together so far, such as a Korean syllable. That may still change before it
/// comes as Text, and ends with an empty one. FocusLost says that another window gets the input from now on: the rest of a press, and Text
/// for what is being composed, don't come any more.
/// </summary>
public enum InputKind : byte { PointerDown, PointerMove, PointerUp, Wheel, KeyDown, KeyUp, Text, Composing, FocusLost }

/// <summary>One event from the window. Positions are in units of the virtual screen, from its lower left corner.</summary>
public readonly record struct InputEvent(
    InputKind Kind, Vector2 Position = default, int Button = 0, Key Key = Key.None, string Text = "", Vector2 Wheel = default);

public enum Key : byte
{
    None, Escape, Enter, Backspace, Delete, Tab, Left, Right, Up, Down, Home, End, Space, Copy, Paste, Cut, SelectAll,
    D1, D2, D3, D4, D5, D6, W, A, S, D,
}
