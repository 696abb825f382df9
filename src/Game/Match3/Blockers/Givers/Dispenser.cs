using Velmorra.Engine;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>
/// A blocker that gives something for a goal with each hit, such as a sweet or a letter. It never runs out, but closes or leaves the board
/// once the goal has enough.
/// </summary>
public abstract class Dispenser : Blocker
{
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override bool IsCollectAnimationPlayable => true;
    public override int CountFor(string collectKey) => collectKey == CollectKey ? int.MaxValue : 0;

    /// <summary>The icon of a goal: what the blocker gives, not the blocker itself.</summary>
    public override Sprite? GetMissionIcon(ResourceObject? resource) => resource?.SpriteAssistant?.GetSprite("mission");

    protected bool IsGoalDone => InGameManager.Instance.missions.Exists(goal => goal.block.BlockID == BlockID && goal.count <= 0);

    /// <summary>Counts a thing for its goal at once. The icon of the thing then flies to the goal.</summary>
    protected void Give(CollectInfo given) => InGameManager.Instance.Collect(CollectKey, given);

    /// <summary>Removes the blocker from the board, without a hit on its neighbours.</summary>
    protected IEnumerator<Wait> Depart() => base.Crush(new(null, nearCrush: false));
}
