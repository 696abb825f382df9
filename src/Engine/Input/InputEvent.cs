using System.Numerics;

namespace Velmorra.Engine.Input;

public enum InputKind : byte { PointerDown, PointerMove, PointerUp, Wheel, KeyDown, KeyUp, Text }

/// <summary>One event from the window. Positions are in units of the virtual screen, from its lower left corner.</summary>
public readonly record struct InputEvent(
    InputKind Kind, Vector2 Position = default, int Button = 0, Key Key = Key.None, string Text = "", Vector2 Wheel = default);

public enum Key : byte
{
    None, Escape, Enter, Backspace, Delete, Tab, Left, Right, Up, Down, Home, End, Space, Copy, Paste, Cut, SelectAll,
    D1, D2, D3, D4, D5, D6, W, A, S, D,
}
