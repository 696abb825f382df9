using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// A missile: the helicopter in flight. It asks for the most useful target, flies there on a curve, and hits it or sets off the
/// special piece that it carries. If the target disappears, it looks for another one.
/// </summary>
public sealed partial class GuidedMissile : Activate, IUpdate
{
    /// <summary>The missile's size along its way, and the part of the way that it has covered at each moment of the flight.</summary>
    public Curve originScaleCurve = null!, speedCurve = null!;
    public TrailRenderer? trail;
    public SceneObject? shadow, rotateTarget;

    /// <summary>The special piece that the missile carries: "A-3x3", "A-4x1H" or "A-4x1V"; empty for none.</summary>
    public string crushAfterActivateKey = "";
    public Vector2 degreeRange;
    public float rotateSpeed, unitTime = 0.5f;

    bool isTargetingBlock = true, isFinding, isTargetChanged;
    Block? targetBlock;
    SlotObject? targetSlot;
    Curve scaleCurve = null!;
    float time, maxTime, t;
    Sounding rotor;

    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        (targetBlock, targetSlot) = (null, null);
        isTargetChanged = isFinding = false;
        isTargetingBlock = string.IsNullOrEmpty(spreadBlockKeyID);
        startPos = Object.WorldPosition;
        t = time = lastAngle = 0;
        MakeScale();
        if (isTargetingBlock) Listen(InGameManager.EventType.IsUnSearchableCrushed, DoBoardSearchableChanged);
        else Listen(InGameManager.EventType.SpreadPaint, DoTargetSlotMissing);
        trail?.Hide();
        trail?.Clear();
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    /// <summary>Lets the missile start from another place than its cell.</summary>
    public void SetStartPosition(Vector3 place) => Object.WorldPosition = startPos = place;

    public override IEnumerator<Wait> ActivateRoutine()
    {
        yield return Wait.NextFrame;
        trail?.Show();
        rotor = Audio.Play(crushAfterActivateKey == "" ? "helicopter_fly" : "helicopter_tnt_combo");
        while (!Step()) yield return Wait.FixedStep;
        if (!IsTargetMissing()) Crush();
        OnDespawn();
    }

    /// <summary>Searches or flies for one fixed step. True once the target is reached, or if no target will come.</summary>
    bool Step()
    {
        if (IsTargetMissing())
        {
            if (!isFinding)
            {
                startPos = Object.WorldPosition;
                isFinding = true;
                lastAngle = lastRotate = 0;
            }
            t = time = 0;
            bool goesOn = ChooseTarget();
            isTargetChanged = true;
            ApplyScale();
            if (IsTargetMissing()) DoRotateAround();
            return !goesOn;
        }
        isFinding = false;
        var target = getTargetPosition()!.Value;
        if (Flight.Distance(target, lastTargetPos) > Global.SlotOffset)
        {
            PlanPath();
            time = t = 0;
        }
        lastTargetPos = target;
        if (Flight.Distance(Object.WorldPosition, target) <= Global.SlotOffset * 0.1f) return true;
        t = speedCurve.Evaluate(time / maxTime);
        time += Time.Delta;
        Object.WorldPosition = Util.Bezier(t, startPos, centerPos1, centerPos2, target);
        ApplyScale();
        return false;
    }

    void MakeScale()
    {
        scaleCurve = originScaleCurve.Copy();
        float factor = CosmeticRandom.Range(0.8f, 1.2f);
        for (int i = 1; i < scaleCurve.Count - 1; i++) scaleCurve[i] = scaleCurve[i] with { Value = scaleCurve[i].Value * factor };
    }

    /// <summary>
    /// Sets the size of the missile and the place of its shadow. Until the last tenth of the flight the missile only grows.
    /// </summary>
    void ApplyScale()
    {
        float scale = scaleCurve.Evaluate(t);
        if (t > 0.9f || scale > Object.Scale.X) Object.Scale = new(scale);
        if (shadow != null) shadow.Position = new(5, -14 - 30 * Math.Max(0, scale - 1), 0);
    }

    void Crush()
    {
        var cell = TargetCell!;
        var info = new CrushInfo(new Block_2x2(), slot.AnySpreadBlock(), nearCrush: false, specialCrush: true);
        if (crushAfterActivateKey == "")
        {
            Audio.Play("helicopter_hit");
            Haptics.Play(Haptic.Light);
            BoardManager.Instance.CreateEffect(cell.index, "2x2-End");
            cell.info.OnCrush(info);
        }
        else
        {
            var (kind, haptic) = crushAfterActivateKey switch
            {
                "A-3x3" => (Activates.Special_3x3, Haptic.Medium),
                "A-4x1H" => (Activates.Special_4x1H, Haptic.Activation),
                _ => (Activates.Special_4x1V, Haptic.Activation),
            };
            Haptics.Play(haptic);
            BoardManager.Instance.CreateActivate(cell.index, kind, "", 0, info.spreadBlock?.BlockID);
        }
    }

    public override void OnDespawn()
    {
        Targets.Resolve(targetBlock);
        ClearTarget();
        StopListening();
        rotor.Stop();
        base.OnDespawn();
    }
}
