namespace Velmorra.Engine.Sound;

/// <summary>How important a sound is. While a sound is heard, those of later ranks are turned down.</summary>
enum Rank { First, Usual, Music }
