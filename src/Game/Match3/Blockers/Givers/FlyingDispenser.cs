using Velmorra.Engine;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>
/// A dispenser whose things fly straight to the goal. The number of hits that are still needed comes from the goal, not from the
/// dispensers on the board.
/// </summary>
public abstract class FlyingDispenser : Dispenser
{
    public override int GetMissionWeight() => 1;
    public override bool IsCountMissionByBoard => false;
    public override bool IsTargetCountByLevel => false;
    public override bool IsMapToolAutoTrackable => false;
    public override Sprite? GetCollectIcon(ResourceObject? resource) => null;
    public override Template? GetCollectEffect(ResourceObject? resource) => resource?.Entity?.GetEffect("collect");
}
