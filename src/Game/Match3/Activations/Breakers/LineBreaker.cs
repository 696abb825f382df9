using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// What a rocket does: hits the cells of straight lines one after another, from its own cell outwards. The emptied cells are freed
/// together.
/// </summary>
public sealed class LineBreaker : Activate
{
    /// <summary>How thick the lines are: 1 is one row or column, 2 is three.</summary>
    public int thickAmount = 1;
    public List<Direction> direction = [];
    public int power = 1;

    /// <summary>Seconds from one cell of a line to the next.</summary>
    public float effectDelay;

    /// <summary>Seconds that the longest line takes; computed when the lines start.</summary>
    public float despawnDelay;
    bool isExceptPivot;
    int maxCount;

    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        isExceptPivot = parameter == "Y";
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    List<List<SlotObject?>> GetSlotList()
    {
        var lines = new List<List<SlotObject?>>();
        foreach (var way in direction)
            for (int i = 1 - thickAmount; i < thickAmount; i++)
            {
                Int2 side = Directions.IsDiagonal(way) ? (i, i) : way is Direction.Up or Direction.Down ? (i, 0) : (0, i);
                lines.Add(BoardManager.Instance.GetSlots(slot.index + side, way, isExceptPivot && Directions.IsCardinal(way)));
            }
        maxCount = lines.Max(line => line.Count);
        despawnDelay = effectDelay * maxCount;
        return lines;
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        yield return Run(Appear());
        var lines = GetSlotList();
        var hit = new HashSet<SlotObject>();
        var crusher = crushBlockKey.GetNewBlock();
        int id = CrushInfo.TakeId();
        foreach (var line in lines) StrikeLine(line, hit, crusher, id);
        yield return Wait.Seconds(1);
        OnDespawn();
    }

    /// <summary>Hits the cells of one line. Paint on the way is picked up and carried to the end of the line.</summary>
    void StrikeLine(List<SlotObject?> line, HashSet<SlotObject> hit, Block? crusher, int id)
    {
        var paint = spreadBlockKey.IsEmpty ? slot.AnySpreadBlock() : spreadBlockKey.GetNewBlock();
        bool carrying = paint != null && slot.IsSpreadable();
        for (int i = 0; i < line.Count; i++)
        {
            if (line[i] is not { } cell) continue;
            if (!carrying && cell.AnySpreadBlock() is { } found && cell.IsSpreadable()) (paint, carrying) = (found, true);
            if (!hit.Add(cell)) continue;
            float reachedAfter = effectDelay * i;
            Run(CrushAfterEffDelay(cell, new(crusher, carrying && cell.IsSpreadable() ? paint : null,
                reachedAfter, despawnDelay - reachedAfter, nearCrush: false, specialCrush: true, power: power, id: id)));
        }
    }

    internal static IEnumerator<Wait> CrushAfterEffDelay(SlotObject slot, CrushInfo info)
    {
        if (info.effectDelay > 0) yield return Wait.Seconds(info.effectDelay);
        info.effectDelay = 0;
        slot.info.OnCrush(info);
    }
}
