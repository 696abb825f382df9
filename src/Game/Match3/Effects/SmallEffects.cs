using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Randomness;

namespace Module_3Match;

/// <summary>A glow on a cell that fades away. Nothing in the game shows it yet.</summary>
public sealed class Effect_SlotGlow : Effect
{
    public SpriteRenderer sr = null!;

    public override IEnumerator<Wait> ActivateRoutine()
    {
        sr.Alpha = 1;
        if (createDelay > 0)
        {
            sr.FadeTo(0, createDelay);
            yield return Wait.Seconds(createDelay);
        }
        OnDespawn();
    }

    public override void OnDespawn()
    {
        Tweens.KillAll(sr);
        base.OnDespawn();
    }
}

/// <summary>A breath of air behind a piece that is swapped, turned the way that the piece moves.</summary>
public sealed class Effect_Swap : Effect
{
    public override void Initialize(SlotObject slot, string parameter, float createDelay, string? spreadBlockKeyID)
    {
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
        ChangeRotation(int.TryParse(parameter, NumberStyles.Integer, CultureInfo.InvariantCulture, out int dir) ? (Direction)dir : Direction.Down);
    }

    public void ChangeRotation(Direction dir) =>
        Object.Rotation = dir switch { Direction.Down => -90, Direction.Left => 180, Direction.Up => 90, _ => 0 };
}

/// <summary>The top of a honey bottle, flying off to one side.</summary>
public sealed class Effect_HoneyBottle_Top : Effect
{
    public override void Initialize(SlotObject slot, string parameter, float createDelay, string? spreadBlockKeyID)
    {
        Object.MoveXTo(CosmeticRandom.Range(-Global.SlotOffset, Global.SlotOffset), 0.5f);
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }
}

/// <summary>Lights up a cell while the board shows a hint, but only for a limited time. If a target is set, the light follows it.</summary>
public sealed class Effect_HintGlow : Effect
{
    SceneObject? target;

    public void SetTarget(SceneObject? target) => this.target = target;

    public override IEnumerator<Wait> ActivateRoutine()
    {
        for (float shown = 0; shown <= despawndelay && InGameManager.Instance.HintAssistant?.IsCurrentHintExist() == true; shown += Time.Delta)
        {
            if (target.IsAlive()) Object.WorldPosition = target.WorldPosition;
            yield return Wait.NextFrame;
        }
        OnDespawn();
    }

    public override void OnDespawn()
    {
        target = null;
        base.OnDespawn();
    }
}
