namespace Module_3Match;

/// <summary>One possible move.</summary>
public record Hint(SlotObject fromSlot, SlotObject toSlot, Match.Result match, Mix? mixType = null);

/// <summary>The moves found on the present board.</summary>
public sealed class HintList
{
    /// <summary>The moves that make a special piece, and all moves.</summary>
    public List<Hint> specialHints = [], hints = [];
    int index;

    public bool IsHintExist => hints.Count > 0;

    public void Add(Hint hint)
    {
        if (hint.match.targetBlocks.Count > 3) specialHints.Add(hint);
        hints.Add(hint);
    }

    /// <summary>
    /// The next move to show, over and over from the first; null if there is none. If any move makes a special piece, only such
    /// moves are shown.
    /// </summary>
    public Hint? Get()
    {
        var list = specialHints.Count > 0 ? specialHints : hints;
        if (list.Count == 0) return null;
        if (index >= list.Count) index = 0;
        return list[index++];
    }

    public void Clear()
    {
        specialHints.Clear();
        hints.Clear();
        index = 0;
    }
}
