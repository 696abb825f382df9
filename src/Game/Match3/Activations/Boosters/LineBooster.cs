
namespace Module_3Match;

/// <summary>A booster that runs along a whole line of the board, past holes.</summary>
public abstract class LineBooster : Booster
{
    /// <summary>Seconds until it starts, from one place of the line to the next, and until the emptied cells are free.</summary>
    public float delayTime, effectDelay, despawnDelay;

    /// <summary>The places that it passes from a cell on, in its order; none for a hole.</summary>
    protected abstract List<SlotObject?> LineThrough(SlotObject pivot);

    /// <summary>Paint that goes along is a change, too.</summary>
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

    /// <summary>Blockers see a line piece as the cause. Paint that it meets goes along to the end of the line.</summary>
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
