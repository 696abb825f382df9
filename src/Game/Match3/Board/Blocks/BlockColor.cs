namespace Module_3Match;

/// <summary>The colours of the plain piece. The names are also its parameter in a level.</summary>
public enum BlockColor { R, G, B, Y, P, O }
