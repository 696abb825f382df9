using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// Paint on the floor, which no hit removes. A match that touches it paints all its cells. Special pieces carry it outwards, so they only
/// paint cells beyond it.
/// </summary>
public sealed class Floor_Paint : Block
{
    public static readonly BlockKey blockKey = new("F2");

    public override string BlockID => "F2";
    public override Layer Layer => Layer.Floor;
    public override Block Clone() => new Floor_Paint();
    public override bool IsAttactedAtSlot => true;
    public override bool IsSearchable => false;
    public override bool IsSpread => true;
    public override bool TakesHits => false;
    public override bool IsMapToolAutoTrackingCountMultiply => false;

    /// <summary>Counts paint that is laid during play for its goal. The paint that a level starts with doesn't count.</summary>
    public override void OnEnable()
    {
        if (InGameManager.Instance.state is not (InGameManager.GameState.Play or InGameManager.GameState.Fail)) return;
        if (obj is not { slot: { } cell } self) return;
        if (self.resourceObject?.Entity?.GetEffect("create") is { } effect) BoardManager.Instance.CreateEffect(cell.index, effect);
        InvokeCrushEvent();
        OnDamaged(default, 1);
    }

    public override void SetShape(ResourceObject visual, Int2 pos) => this.Join();

    /// <summary>Makes missiles prefer pieces on bare cells to pieces on paint.</summary>
    public override void AddTargetWeight(BlockObject target)
    {
        if (obj?.slot?.Blocks[Layer.Block] is { info: Block_Normal } piece) piece.targetWeight -= 1;
    }
}
