using Velmorra.Engine;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>Gives one of its things for each hit, and has no end of them: only the goal has.</summary>
public abstract class Dispenser : Blocker
{
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override bool IsCollectAnimationPlayable => true;
    public override int CountFor(string collectKey) => collectKey == CollectKey ? int.MaxValue : 0;

    /// <summary>What it gives, not the thing itself.</summary>
    public override Sprite? GetMissionIcon(ResourceObject? resource) => resource?.SpriteAssistant?.GetSprite("mission");

    protected bool IsGoalDone => InGameManager.Instance.missions.Exists(goal => goal.block.BlockID == BlockID && goal.count <= 0);

    /// <summary>Counts at once, and flies to the goal.</summary>
    protected void Give(CollectInfo given) => InGameManager.Instance.Collect(CollectKey, given);

    /// <summary>Out of the level, without a hit.</summary>
    protected IEnumerator<Wait> Depart() => base.Crush(new(null, nearCrush: false));
}
