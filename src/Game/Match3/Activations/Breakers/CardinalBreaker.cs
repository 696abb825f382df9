/*
 * Hits a cross of cells around its own with one shared crush info, then waits and despawns.
 */
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Hits its own cell and the four beside it, all at once: what a helicopter does before it takes off.</summary>
public sealed class CardinalBreaker : Activate
{
    public int power = 1;
    public float despawnDelay = 1;
    int crushId;

    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        crushId = ParameterNumber.Read(parameter);
        base.Initialize(slot, "", createDelay, spreadBlockKeyID);
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        yield return Run(Appear());
        var info = new CrushInfo(new Block_2x2(), slot.AnySpreadBlock(), nearCrush: false, specialCrush: true);
        // Zero leaves the info's own id in place; any other number makes these hits share the id
        // given in the parameter.
        if (crushId != 0) info.id = crushId;
        foreach (var cell in BoardManager.Instance.slotList.FindAll(IsInCross)) cell.info.OnCrush(info);
        yield return Wait.Seconds(despawnDelay);
        OnDespawn();
    }

    bool IsInCross(SlotObject cell)
    {
        var away = cell.index - slot.index;
        // With power 1, offsets (0, 0) and (1, 0) pass, but (1, 1) fails both halves.
        return away.Y == 0 && Math.Abs(away.X) <= power || away.X == 0 && Math.Abs(away.Y) <= power;
    }
}
