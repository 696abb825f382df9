namespace Module_3Match;

/// <summary>Goes at the first touch: each piece crushed beside it is a hit of its own, even if others of the same match hit it too.</summary>
public abstract class NudgedBlock : Blocker
{
    public override void OnNearCrush(CrushInfo info) =>
        obj?.Run(OnCrush(new(this, info.spreadBlock, info.effectDelay, info.despawnDelay, nearCrush: false)));
}
