namespace Velmorra.Framework;

/// <summary>The way a list runs: to the right, or down.</summary>
public enum ArrangeType { Horizontal, Vertical }
