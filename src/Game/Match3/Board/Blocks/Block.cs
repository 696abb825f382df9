using Velmorra.Engine;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>
/// A block of the board: a piece, a blocker, a cover or a floor. It holds the block's hit points and answers what the rules may
/// do with it. Each kind is a class that overrides these answers.
/// </summary>
public abstract partial class Block
{
    static readonly Int2[] oneCell = [(0, 0)];

    /// <summary>
    /// The scene object that shows this block; null if the block was never on a board. It stays set after the block has left: see
    /// <see cref="IsOnBoard"/>.
    /// </summary>
    public BlockObject? obj { get; set; }

    /// <summary>
    /// Hit points left, or how many pieces a collecting block still waits for. It is a public field because the level editor lets
    /// people edit the public fields of a kind.
    /// </summary>
    public int level = 1;
    int shapeCount;

    /// <summary>The crush ids of the hits that this block has taken, so that a second hit with the same id can be ignored.</summary>
    public HashSet<int> lastCrushIdList { get; } = [];

    /// <summary>
    /// Whether the crush of this block has been counted. The block stays in its cell a moment longer, and isn't counted again
    /// if something else removes it there.
    /// </summary>
    public bool IsCollected { get; private set; }

    /// <summary>The child blocks in the further cells of a block that covers several.</summary>
    public List<BlockObject> ChildList { get; set; } = [];

    public abstract string BlockID { get; }
    public virtual string Parameter => "";
    public abstract Layer Layer { get; }

    /// <summary>A new block of the same kind and state, not placed.</summary>
    public abstract Block Clone();

    /// <summary>Whether this is a piece, plain or special, and not a blocker, cover or floor.</summary>
    public virtual bool IsCommonBlock => false;

    /// <summary>The key under which the block is collected and counted for goals.</summary>
    public virtual string CollectKey => BlockID;

    /// <summary>How much work one such block is, in the estimate of the work that is left in the level.</summary>
    public virtual int GetMissionWeight() => level;
    /// <summary>
    /// Whether the work that is left for a goal is estimated from what each of its blocks on the board still needs. If not, every
    /// block that the goal asks for counts the same.
    /// </summary>
    public virtual bool IsCountMissionByBoard => true;

    /// <summary>Whether the block is fixed to its cell: neither swaps nor falls move it.</summary>
    public virtual bool IsAttactedAtSlot => false;
    /// <summary>
    /// Whether the pieces of a cell with this block on top can match and be chosen by hints and converters. False for covers,
    /// for example.
    /// </summary>
    public virtual bool IsSearchable => true;
    public virtual bool IsDropable => true;
    public virtual bool IsSwapable => true;
    public virtual bool IsConvertable => true;

    /// <summary>Whether a tap on the cell crushes the block. A swap does so too, and is then a valid move even without a match.</summary>
    public virtual bool IsCrushOnUserInput => false;

    /// <summary>Whether this is paint: a floor that hits carry to further cells.</summary>
    public virtual bool IsSpread => false;

    /// <summary>
    /// Whether a hit on the cell ends at this block and spares those below. Some kinds stop hits even when their hit points are
    /// gone.
    /// </summary>
    public virtual bool StopsHits => level >= 1;

    /// <summary>Whether a hit does anything to this block. Some kinds can't be broken, and some have nothing left to give.</summary>
    public virtual bool TakesHits => level >= 1;

    /// <summary>Whether the block takes only one of several hits with the same crush id.</summary>
    public virtual bool IsIdCrush => true;

    /// <summary>If true, nothing may be placed below this block during play while it is the top one of its cell.</summary>
    public virtual bool IsUnCrushable => false;

    /// <summary>
    /// If true, as many missiles may aim at this block as it has hit points. If false, all blocks with its collect key share one
    /// limit: the number that their goal still needs.
    /// </summary>
    public virtual bool IsTargetCountByLevel => true;
    public virtual bool CanCollect => true;

    /// <summary>
    /// How many blocks such a block can give for a goal: itself, or what comes out of it. int.MaxValue if it gives without end.
    /// Only for level checks and the automatic player: the goals themselves count what is collected.
    /// </summary>
    public virtual int CountFor(string collectKey) => collectKey == CollectKey ? 1 : 0;

    /// <summary>Whether an icon flies to the goal when the block is collected.</summary>
    public virtual bool IsCollectAnimationPlayable => false;
    public virtual bool IsMergeAnimationPlayable => true;
    public virtual bool IsHaveCrushAnimation => false;

    public virtual bool IsEqualBlock(Block? other) => other != null && other.BlockID == BlockID;
    public virtual bool IsEqualBlock(BlockKey other) => other.id == BlockID;
    public virtual bool IsEqualBlockInMissionInfo(Block? other) => IsEqualBlock(other);
    public virtual bool IsEqualBlockInMissionInfo(BlockKey other) => IsEqualBlock(other);

    /// <summary>
    /// The collect key of a blocker that brings more blocks of this kind, as honey bottles bring honey. A goal for this kind isn't
    /// complete before the goal for that blocker. Empty for none.
    /// </summary>
    public virtual string RelatedCollectBlockID => "";

    /// <summary>The cells that the block covers, as offsets from its own cell, which comes first.</summary>
    public virtual IReadOnlyList<Int2> InitialShape => oneCell;
    public int ShapeCount => shapeCount != 0 ? shapeCount : shapeCount = InitialShape.Count;

    /// <summary>
    /// Where the kind stands in the level editor's palette: lower numbers first. The next members, up to
    /// <see cref="GetMaptoolIcon"/>, are for the editor, too.
    /// </summary>
    public virtual int MaptoolOrder => 0;
    public virtual bool IsHideFromMapTool => false;
    public virtual bool IsLevelHideFromMapTool => false;
    /// <summary>Whether the editor can set a goal for this kind by counting on the board.</summary>
    public virtual bool IsMapToolAutoTrackable => true;
    /// <summary>
    /// The number that the editor sets for a goal if the next member is false: its blocks can't be counted on the board, as with
    /// paint. Other kinds are counted with <see cref="CountFor"/>.
    /// </summary>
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
