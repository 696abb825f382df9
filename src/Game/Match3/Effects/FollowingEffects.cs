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
    public override IEnumerator<Wait> ActivateRoutine()
    {
        for (float shown = 0; shown <= despawndelay && InGameManager.Instance.HintAssistant?.IsCurrentHintExist() == true; shown += Time.Delta)
            yield return Wait.NextFrame;
        OnDespawn();
    }
}
