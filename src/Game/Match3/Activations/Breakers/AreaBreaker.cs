using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The blast of a bomb: hits every cell of a rectangle at once and shakes the board.</summary>
public sealed class AreaBreaker : Activate
{
    /// <summary>First and last offset from the cell, both included.</summary>
    public Int2 xRange, yRange;
    public float effectDelay, despawnDelay = 1;
    int crushId;

    /// <summary>Starts the hit. The parameter may name a crush id, so that several areas count as one crush.</summary>
    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        crushId = ParameterNumber.Read(parameter);
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        yield return Run(Appear());
        var paint = spreadBlockKey.IsEmpty && slot.IsSpreadable() ? slot.AnySpreadBlock() : spreadBlockKey.GetNewBlock();
        var info = new CrushInfo(crushBlockKey.GetNewBlock(), paint, despawnDelay: 0.04f, nearCrush: false, specialCrush: true)
        {
            origin = slot.index,
            xRange = xRange,
            yRange = yRange,
        };
        if (crushId != 0) info.id = crushId;
        if (effectDelay > 0) yield return Wait.Seconds(effectDelay);

        var board = BoardManager.Instance;
        if (paint == null) board.AreaSpread(slot.index, xRange, yRange);
        foreach (var cell in board.GetSlots(slot.index, (xRange.X, xRange.Y - xRange.X), (yRange.X, yRange.Y - yRange.X)))
            cell.info.OnCrush(info);
        float shake = (xRange.Y - xRange.X) * (yRange.Y - yRange.X) / 81f;
        InGameManager.Instance.CameraShake(shake == 0 ? 0.5f : shake);
        yield return Wait.Seconds(despawnDelay);
        OnDespawn();
    }
}
