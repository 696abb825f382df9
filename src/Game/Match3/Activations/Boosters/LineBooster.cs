
namespace Module_3Match;

/// <summary>A booster that hits every cell of a row or column, even beyond holes.</summary>
public abstract class LineBooster : Booster
{
    /// <summary>
    /// In seconds: the delay before the booster starts, the time from one cell of the line to the next, and the time from the start
    /// until the emptied cells are free.
    /// </summary>
    public float delayTime, effectDelay, despawnDelay;

    /// <summary>The cells of the line through the given cell, in the order in which the booster passes them; null for each hole.</summary>
    protected abstract List<SlotObject?> LineThrough(SlotObject pivot);

    /// <summary>Whether the booster would hit a block in the line, or carry paint to an unpainted cell.</summary>
    public override bool IsOfUseAt(SlotObject pivot)
    {
        bool isPainting = false;
        foreach (var cell in LineThrough(pivot))
        {
            if (cell == null) continue;
            if (cell.info.Struck is { TakesHits: true } || isPainting && cell.IsSpreadable() && !cell.ExistSpread()) return true;
            isPainting |= cell.IsSpreadable() && cell.ExistSpread();
        }
        return false;
    }

    /// <summary>
    /// Hits the cells of a line one after another. Blockers react as if a rocket had hit them. Paint on the way is carried to the
    /// end of the line.
    /// </summary>
    protected void Strike(List<SlotObject?> line, Block_4x1.Type way)
    {
        var crusher = new Block_4x1 { type = way };
        int id = CrushInfo.TakeId();
        Block? paint = null;
        for (int i = 0; i < line.Count; i++)
        {
            if (line[i] is not { } cell) continue;
            bool spreadable = cell.IsSpreadable();
            if (spreadable) paint ??= cell.AnySpreadBlock();
            float reachedAfter = effectDelay * i;
            cell.info.OnCrush(new(crusher, spreadable ? paint : null, reachedAfter, despawnDelay - reachedAfter,
                nearCrush: false, specialCrush: true, id: id));
        }
    }
}
