using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// Flies to a random plain piece and turns it into another kind. If the piece disappears during the flight, another piece is
/// chosen. Nothing in the game starts such a flight yet.
/// </summary>
public sealed class BlockConverterFly : Activate
{
    /// <summary>How far the flight's curve swings to the side, as a part of the distance.</summary>
    const float Side = 0.7f;

    /// <summary>Seconds for each cell of the way.</summary>
    public float unitTime = 0.5f;

    BlockKey parameter;
    Block? target;
    Vector3 startPos, centerPos;
    float time, maxTime;

    static TargetAssistant Targets => InGameManager.Instance.TargetAssistant!;

    Vector3 TargetPosition => target!.obj!.Object.WorldPosition;

    /// <summary>Starts the flight. The parameter names the new kind: "S3:" makes a bomb.</summary>
    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        this.parameter = BlockKey.Parse(parameter);
        spreadBlockKey = new(spreadBlockKeyID, spreadBlockKey.parameter);
        GetTarget();
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    void GetTarget()
    {
        time = 0;
        target = Targets.GetNormalTargetRandom(Time.Frame, 1, isExceptOrange: true, findSlot: spreadBlockKey.IsEmpty, isPatternCheck: true).FirstOrDefault();
        if (target == null) return;
        startPos = Object.WorldPosition;
        var end = TargetPosition;
        float angle = KTRandom.GetUniversalRandomValue(0, 2) == 0 ? 90 : -90;
        float way = Math.Max(Vector3.Distance(startPos, end), 6 * Global.SlotOffset);
        centerPos = startPos + Flight.Direction(startPos, end, angle) * (Side * way);
        maxTime = unitTime * Flight.Length(t => Util.Bezier(t, startPos, centerPos, end), 10) / Global.SlotOffset;
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        yield return Wait.FixedStep;
        yield return Run(Appear());
        while (!Step()) yield return Wait.FixedStep;
        if (target != null)
        {
            Crush(target);
            yield return Wait.Seconds(0.5f);
        }
        OnDespawn();
    }

    /// <summary>Flies on for one fixed step. True once the target is reached, or if there is no target and the board is at rest.</summary>
    bool Step()
    {
        if (target is not { IsOnBoard: true, IsTransforming: false }) GetTarget();
        if (target == null) return BoardManager.Instance.IsBoardStable();
        if (Flight.Distance(Object.WorldPosition, TargetPosition) <= Global.SlotOffset * 0.05f) return true;
        Object.WorldPosition = Util.Bezier(time / maxTime, startPos, centerPos, TargetPosition);
        time += Time.Delta;
        return false;
    }

    /// <summary>
    /// Replaces the piece with the new kind. The level no longer waits for this activation, though it stays visible for a moment.
    /// </summary>
    void Crush(Block piece)
    {
        var cell = piece.obj!.slot!;
        piece.obj.Delete(isActivateCollect: true);
        BoardManager.Instance.CreateBlock(cell.index, parameter);
        BoardManager.Instance.workingActivates.Remove(this);
        Targets.Resolve(piece);
    }

    public override void OnDespawn()
    {
        target = null;
        base.OnDespawn();
    }
}
