using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Paint is never hit: it spreads. Crushes that start on it paint the cells they reach.</summary>
public sealed class Floor_Paint : Block
{
    public static readonly BlockKey blockKey = new("F2");

    public override string BlockID => "F2";
    public override Layer Layer => Layer.Floor;
    public override Block Clone() => new Floor_Paint();
    public override bool IsAttactedAtSlot => true;
    public override bool IsSearchable => false;
    public override bool IsSpread => true;
    public override bool IsMapToolAutoTrackingCountMultiply => false;

    public override IEnumerator<Wait> OnCrush(CrushInfo info) { yield break; }
    public override IEnumerator<Wait> Crush(CrushInfo info) { yield break; }

    /// <summary>Paint laid during play counts for its mission; that of the level record does not.</summary>
    public override void OnEnable()
    {
        if (InGameManager.Instance.state is not (InGameManager.GameState.Play or InGameManager.GameState.Fail)) return;
        if (obj is not { slot: { } cell } self) return;
        foreach (var way in Directions.All)
            if (cell.connectedSlots[way]?.Blocks[Layer.Floor] is { info: Floor_Paint paint, resourceObject: { } visual } neighbour)
                paint.SetShape(visual, neighbour.slot!.index);
        if (self.resourceObject?.Entity?.GetEffect("create") is { } effect) BoardManager.Instance.CreateEffect(cell.index, effect);
        InvokeCrushEvent();
        OnDamaged(default, 1);
    }

    /// <summary>The borders are drawn once all paint of the frame lies.</summary>
    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        if (BoardManager.IsLive && obj is { Object.IsRunning: true }) obj.Run(DrawBorders(visual, pos));
    }

    static IEnumerator<Wait> DrawBorders(ResourceObject visual, Int2 pos)
    {
        yield return Wait.EndOfFrame;
        if (visual.Animator is not { } animator) yield break;
        bool up = IsPaint(pos + (0, 1)), right = IsPaint(pos + (1, 0));
        animator.SetBool("ExistUp", up);
        animator.SetBool("ExistRight", right);
        animator.SetBool("ExistUpRight", up && right && IsPaint(pos + (1, 1)));
        foreach (var (corner, a, b) in Directions.Corners)
            animator.SetBool($"Inner{corner}", IsPaint(Next(a)) && IsPaint(Next(b)) && !IsPaint(Next(corner)));

        Int2 Next(Direction way) => pos + Directions.DirectionToVector2Int(way);
    }

    static bool IsPaint(Int2 pos) => BoardManager.Instance.GetSlot(pos)?.Blocks[Layer.Floor]?.info is Floor_Paint;

    /// <summary>A piece on paint is a worse target than one on a bare cell.</summary>
    public override void AddTargetWeight(BlockObject target)
    {
        if (obj?.slot?.Blocks[Layer.Block] is { info: Block_Normal } piece) piece.targetWeight -= 1;
    }
}
