namespace Velmorra.Engine.Drawing;

/// <summary>How something is seen outside the screen: up to which distance, in units, and how clearly, from 0 to 1.</summary>
readonly record struct Outlook(float Reach, float Alpha);
