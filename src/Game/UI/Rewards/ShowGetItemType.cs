namespace Velmorra.UI;

/// <summary>How a reward flies: a step back and a dash, an arc, or a curve.</summary>
public enum ShowGetItemType { Straight, Parabola, Beizer }
