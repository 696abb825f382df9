using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>Covers a cell, as slime or glass does. What lies below can be neither swapped nor hit. One hit breaks the cover.</summary>
public abstract class Cover : Blocker
{
    /// <summary>Seconds until a piece that was freed may match.</summary>
    const float MatchDelay = 0.8f;

    protected abstract string TouchSound { get; }
    protected abstract string CrushSound { get; }

    public override Layer Layer => Layer.Overlay;
    public override bool IsAttactedAtSlot => true;
    public override bool IsSearchable => false;
    public override bool IsSwapable => false;

    /// <summary>
    /// Whether the covered block can fall. The cover itself stays in its cell: pieces fall out from under it, and new
    /// pieces fall in.
    /// </summary>
    public override bool IsDropable => Covered?.IsDropable ?? false;

    Block? Covered => obj?.slot?.Blocks is { } cell ? (cell[Layer.Equip] ?? cell[Layer.Block] ?? cell[Layer.Floor])?.info : null;

    public override void SetShape(ResourceObject visual, Int2 pos) => this.Join();

    /// <summary>Plays an animation if the cover appears during play, so that the player notices it.</summary>
    public override void OnEnable()
    {
        base.OnEnable();
        if (InGameManager.Instance.state == InGameManager.GameState.Play) PlayState("Spawn");
    }

    public override void OnHide(CrushInfo info)
    {
        base.OnHide(info);
        this.Part();
    }

    public override void OnInteract()
    {
        base.OnInteract();
        Audio.Play(TouchSound);
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        if (obj!.slot!.Blocks[Layer.Block] is { } freed) InGameManager.Instance.MatchAssistant?.MatchBlock(freed, MatchDelay, isUpBlockCheckOn: false);
        Audio.Play(CrushSound);
        PlayEffect("Crush");
        Vibrate(info);
        Leave(info);
        yield break;
    }
}
