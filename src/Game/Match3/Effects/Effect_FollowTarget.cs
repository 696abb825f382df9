using Velmorra.Engine;

namespace Module_3Match;

/// <summary>An effect that follows an object, such as the sparkle on a new special piece.</summary>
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
