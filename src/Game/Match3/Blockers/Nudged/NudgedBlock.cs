namespace Module_3Match;

/// <summary>A fragile blocker: each piece crushed beside it is a hit of its own, also if several belong to one match.</summary>
public abstract class NudgedBlock : Blocker
{
    public override void OnNearCrush(CrushInfo info) =>
        obj?.Run(OnCrush(new(this, info.spreadBlock, info.effectDelay, info.despawnDelay, nearCrush: false)));
}
