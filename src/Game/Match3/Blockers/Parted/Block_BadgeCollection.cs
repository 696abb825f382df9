using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A badge on velvet. Neighbours of the same group share a frame, and all leave together when their last badge is taken.</summary>
public sealed class Block_BadgeCollection : Blocker
{
    const int Fill = 16, Badge = 17;

    /// <summary>When each part of the frame is shown. The group must continue in all directions of With, and in none of Without.</summary>
    static readonly (Direction With, Direction Without)[] frame =
    [
        (0, Direction.Down | Direction.Left), (0, Direction.Left | Direction.Up), (0, Direction.Down | Direction.Right), (0, Direction.Right | Direction.Up),
        (Direction.Left, Direction.Down), (Direction.Right, Direction.Down), (Direction.Left, Direction.Up), (Direction.Right, Direction.Up),
        (Direction.Up, Direction.Left), (Direction.Down, Direction.Left), (Direction.Up, Direction.Right), (Direction.Down, Direction.Right),
        (Direction.Left | Direction.Up, Direction.UpLeft), (Direction.Right | Direction.Up, Direction.UpRight),
        (Direction.Down | Direction.Left, Direction.DownLeft), (Direction.Down | Direction.Right, Direction.DownRight),
    ];

    /// <summary>
    /// When each knot is shown, by the same rule. A knot ties together two cells of the group that only touch at a corner.
    /// </summary>
    static readonly (Direction With, Direction Without)[] knots =
        [(Direction.UpLeft, Direction.Left | Direction.Up), (Direction.UpRight, Direction.Right | Direction.Up)];

    static readonly Direction[] directions = Enum.GetValues<Direction>()[1..];

    public int group;

    /// <summary>The directions in which the next cell belongs to the same group.</summary>
    Direction filledDirection;

    /// <summary>False once the badge is taken. The empty place stays until the whole group leaves, but hits do nothing to it.</summary>
    bool isBadgeExist = true;

    public override string BlockID => "O18";
    public override string Parameter => ParameterNumber.Text(group);
    public override Block Clone() => new Block_BadgeCollection { group = group };
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override bool TakesHits => isBadgeExist;
    public override bool IsHitBeside(Block_Normal? piece) => isBadgeExist;

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        isBadgeExist = true;
        group = ParameterNumber.Read(parameter);
    }

    /// <summary>Makes missiles ignore a place whose badge is gone.</summary>
    public override void AddTargetWeight(BlockObject target)
    {
        if (isBadgeExist) base.AddTargetWeight(target);
    }

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        SetBackgroundImage(visual);
        visual.SpriteAssistant?.SetActive(Badge, isBadgeExist);
    }

    void SetBackgroundImage(ResourceObject visual)
    {
        if (visual.SpriteAssistant is not { } sprites) return;
        sprites.SetActive(Fill, obj != null);
        if (obj == null) return;
        foreach (var dir in directions)
            if (IsBadgeCollectionNear(dir)) filledDirection |= dir;
        for (int i = 0; i < frame.Length; i++) sprites.SetActive(i, IsSeen(frame[i]));
        for (int i = 0; i < knots.Length; i++) sprites.SetActive(Badge + 1 + i, IsSeen(knots[i]));
    }

    bool IsSeen((Direction With, Direction Without) part) => (filledDirection & part.With) == part.With && (filledDirection & part.Without) == 0;

    bool IsBadgeCollectionNear(Direction dir) => Neighbour(dir) is { } near && near.group == group;

    Block_BadgeCollection? Neighbour(Direction dir) => obj?.slot?.connectedSlots[dir]?.Blocks[Layer]?.info as Block_BadgeCollection;

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        isBadgeExist = false;
        PlayEffect("Crush");
        Vibrate(info);
        ShowShape();
        CrushResult();
        yield break;
    }

    void CrushResult()
    {
        var collection = new HashSet<Block_BadgeCollection> { this };
        AddConnectedCollection(collection);
        if (collection.Any(piece => piece.isBadgeExist)) return;
        foreach (var piece in collection) piece.DestroyBlock();
    }

    void AddConnectedCollection(HashSet<Block_BadgeCollection> connectedList)
    {
        foreach (var dir in directions)
            if (filledDirection.HasFlag(dir) && Neighbour(dir) is { } near && connectedList.Add(near)) near.AddConnectedCollection(connectedList);
    }

    /// <summary>Removes this block, without a hit on its neighbours.</summary>
    void DestroyBlock()
    {
        PlayEffect("Crush-Frame");
        obj?.Run(base.Crush(new(null, nearCrush: false)));
    }
}
