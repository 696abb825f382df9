namespace Module_3Match;

/// <summary>The layers of a cell, bottom to top. A cell holds at most one block on each.</summary>
public enum Layer
{
    Floor = 0,
    /// <summary>Plain and special pieces, and most blockers. Matches are looked for on this layer only.</summary>
    Block = 1,
    /// <summary>Ropes, which tie the piece below them to its cell.</summary>
    Equip = 2,
    Overlay = 3,
}
