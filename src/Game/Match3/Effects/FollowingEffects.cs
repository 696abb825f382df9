using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Stays on an object: the sparkle of a new special piece.</summary>
public sealed class Effect_FollowTarget : Effect, IUpdate
{
    public SceneObject? target;

    public void Update()
    {
        if (target.IsAlive()) Object.WorldPosition = target.WorldPosition;
    }

    public override void OnDespawn()
    {
        target = null;
        base.OnDespawn();
    }
}

/// <summary>Lights a cell for as long as the board shows a hint.</summary>
public sealed class Effect_HintGlow : Effect
{
    SceneObject? target;

    public void SetTarget(SceneObject? target) => this.target = target;

    public override void Initialize(SlotObject slot, string parameter, float createDelay, string? spreadBlockKeyID)
    {
        target = null;
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        for (float shown = 0; shown <= despawndelay && InGameManager.Instance.HintAssistant?.IsCurrentHintExist() == true; shown += Time.Delta)
        {
            if (target.IsAlive()) Object.WorldPosition = target.WorldPosition;
            yield return Wait.NextFrame;
        }
        OnDespawn();
    }
}
