namespace Velmorra.Engine.Sound;

/// <summary>Each makes room for those before it.</summary>
enum Rank { First, Usual, Music }
