using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Flies to a random plain piece and turns it into another kind.</summary>
public sealed class BlockConverterFly : Activate
{
    const float Side = 0.7f;

    public float unitTime = 0.5f;
    BlockKey parameter;
    Block? target;
    Vector3 startPos, centerPos;
    float time, maxTime;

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
        target = InGameManager.Instance.TargetAssistant!
            .GetNormalTargetRandom(Time.Frame, 1, isExceptOrange: true, findSlot: spreadBlockKey.IsEmpty, isPatternCheck: true).FirstOrDefault();
        if (target == null) return;
        startPos = Object.WorldPosition;
        var end = TargetPosition;
        float angle = KTRandom.GetUniversalRandomValue(0, 2) == 0 ? 90 : -90;
        float way = Math.Max(Vector3.Distance(startPos, end), 6 * Global.SlotOffset);
        centerPos = startPos + Flight.Direction(startPos, end, angle) * (Side * way);
        maxTime = unitTime * Flight.Length(t => Util.Bezier(t, startPos, centerPos, end), 10) / Global.SlotOffset;
    }

    Vector3 TargetPosition => target!.obj!.Object.WorldPosition;

    bool IsTargetMissing => target is not { IsOnBoard: true, IsTransforming: false };

    public override IEnumerator<Wait> ActivateRoutine()
    {
        yield return Wait.FixedStep;
        yield return Run(Appear());
        while (true)
        {
            if (IsTargetMissing)
            {
                GetTarget();
                if (target == null && BoardManager.Instance.IsBoardStable())
                {
                    OnDespawn();
                    yield break;
                }
            }
            else if (Flight.Distance(Object.WorldPosition, TargetPosition) <= Global.SlotOffset * 0.05f) break;
            else
            {
                Object.WorldPosition = Util.Bezier(time / maxTime, startPos, centerPos, TargetPosition);
                time += Time.Delta;
            }
            yield return Wait.FixedStep;
        }
        var cell = target!.obj!.slot!;
        target.obj.Delete(isActivateCollect: true);
        BoardManager.Instance.CreateBlock(cell.index, parameter);
        BoardManager.Instance.workingActivates.Remove(this);
        InGameManager.Instance.TargetAssistant!.Resolve(target);
        yield return Wait.Seconds(0.5f);
        OnDespawn();
    }
}
