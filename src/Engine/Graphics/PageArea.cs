namespace Velmorra.Engine.Graphics;

/// <summary>A rectangle of a texture page, in pixels from its upper left corner.</summary>
public readonly record struct PageArea(int X, int Y, int Width, int Height);
