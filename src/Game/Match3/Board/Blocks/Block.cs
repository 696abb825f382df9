using Velmorra.Engine;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>
/// A kind of block with its state: which kind it is, how many hits it still takes, how it answers the board's questions.
/// A kind changes its behaviour only by overriding these operations.
/// </summary>
public abstract partial class Block
{
    static readonly Int2[] oneCell = [(0, 0)];

    /// <summary>The scene object that carries this block; none for a template or key off the board.</summary>
    public BlockObject? obj { get; set; }

    /// <summary>Hit points left; 0 is destroyed. The level editor offers every public field of a kind for editing, and nothing else.</summary>
    public int level = 1;
    int shapeCount;

    /// <summary>The crush ids that have reached this block.</summary>
    public HashSet<int> lastCrushIdList { get; } = [];

    /// <summary>Its crush has been counted. It stays in its cell for a moment, where something else may take it away.</summary>
    public bool IsCollected { get; private set; }

    /// <summary>The blocks of the extra cells of a multi-cell kind.</summary>
    public List<BlockObject> ChildList { get; set; } = [];

    public abstract string BlockID { get; }
    public virtual string Parameter => "";
    public abstract Layer Layer { get; }

    /// <summary>A new block of the same kind and state, not placed.</summary>
    public abstract Block Clone();

    /// <summary>A piece that matches: plain or special.</summary>
    public virtual bool IsCommonBlock => false;

    /// <summary>Under which key it is collected and counted for missions.</summary>
    public virtual string CollectKey => BlockID;

    /// <summary>What one such block costs in the estimate of the work left.</summary>
    public virtual int GetMissionWeight() => level;
    public virtual bool IsCountMissionByBoard => true;

    /// <summary>Fixed to its cell: neither swaps nor falls move it.</summary>
    public virtual bool IsAttactedAtSlot => false;
    public virtual bool IsSearchable => true;
    public virtual bool IsDropable => true;
    public virtual bool IsSwapable => true;
    public virtual bool IsConvertable => true;

    /// <summary>A tap on the cell crushes it.</summary>
    public virtual bool IsCrushOnUserInput => false;

    /// <summary>A spreading floor: paint.</summary>
    public virtual bool IsSpread => false;

    /// <summary>What hits the cell goes no further down. A thing that was filled up stands there without hit points for a while.</summary>
    public virtual bool StopsHits => level >= 1;

    /// <summary>A hit changes something. Some things no hit breaks, and some have nothing left to give.</summary>
    public virtual bool TakesHits => level >= 1;

    /// <summary>One hit at most for each crush id.</summary>
    public virtual bool IsIdCrush => true;

    /// <summary>While it is on top, nothing may be placed below it during play.</summary>
    public virtual bool IsUnCrushable => false;

    /// <summary>Aiming is counted against its hit points; else against its collect key.</summary>
    public virtual bool IsTargetCountByLevel => true;
    public virtual bool CanCollect => true;

    /// <summary>How many a goal gets out of one such block: itself, or what it holds and leaves behind.</summary>
    public virtual int CountFor(string collectKey) => collectKey == CollectKey ? 1 : 0;

    /// <summary>An icon flies to the mission when it is collected.</summary>
    public virtual bool IsCollectAnimationPlayable => false;
    public virtual bool IsMergeAnimationPlayable => true;
    public virtual bool IsHaveCrushAnimation => false;

    public virtual bool IsEqualBlock(Block? other) => other != null && other.BlockID == BlockID;
    public virtual bool IsEqualBlock(BlockKey other) => other.id == BlockID;
    public virtual bool IsEqualBlockInMissionInfo(Block? other) => IsEqualBlock(other);
    public virtual bool IsEqualBlockInMissionInfo(BlockKey other) => IsEqualBlock(other);

    /// <summary>The collect key of a mission that must be done before a finished one of this kind counts.</summary>
    public virtual string RelatedCollectBlockID => "";

    /// <summary>The cells it covers, as offsets from its own, which comes first.</summary>
    public virtual IReadOnlyList<Int2> InitialShape => oneCell;
    public int ShapeCount => shapeCount != 0 ? shapeCount : shapeCount = InitialShape.Count;

    /// <summary>The answers for the level editor.</summary>
    public virtual int MaptoolOrder => 0;
    public virtual bool IsHideFromMapTool => false;
    public virtual bool IsLevelHideFromMapTool => false;
    public virtual bool IsMapToolAutoTrackable => true;
    public virtual int GetMapToolAutoTrackingCount => 1;
    public virtual bool IsMapToolAutoTrackingCountMultiply => true;
    public virtual bool IsHideFromMissionRegister => false;

    public virtual Sprite? GetMaptoolIcon(ResourceObject? resource) => resource?.commonIcon;
    public virtual Sprite? GetMissionIcon(ResourceObject? resource) => resource?.commonIcon;
    public virtual Sprite? GetCollectIcon(ResourceObject? resource) => GetMissionIcon(resource);
    public virtual Template? GetCollectEffect(ResourceObject? resource) => null;

    /// <summary>Blocks that this one will create later, so that the pool can be filled in time.</summary>
    public virtual (BlockKey Key, int Count) GenerateAdvanceBlockIdInfo() => (new(null, null), 0);
}
