using System.Numerics;

namespace Velmorra.Framework;

/// <summary>Where an entry of a list stands: the place of its pivot from the content's upper left corner, y up, and its size.</summary>
public readonly record struct EntryRect(Vector2 Point, Vector2 Size);
