using System.Numerics;

namespace Velmorra.Engine.Input;

/// <summary>
/// What happened. Composing brings what an input method has put together so far, such as a Korean syllable. That may still change before it
/// comes as Text. Composed says that it doesn't come any more and stays as it is.
/// </summary>
public enum InputKind : byte { PointerDown, PointerMove, PointerUp, Wheel, KeyDown, KeyUp, Text, Composing, Composed }

/// <summary>One event from the window. Positions are in units of the virtual screen, from its lower left corner.</summary>
public readonly record struct InputEvent(
    InputKind Kind, Vector2 Position = default, int Button = 0, Key Key = Key.None, string Text = "", Vector2 Wheel = default);

public enum Key : byte
{
    None, Escape, Enter, Backspace, Delete, Tab, Left, Right, Up, Down, Home, End, Space, Copy, Paste, Cut, SelectAll,
    D1, D2, D3, D4, D5, D6, W, A, S, D,
}
