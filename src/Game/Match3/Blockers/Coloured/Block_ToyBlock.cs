/*
 * A coloured block that leaves reading, drawing and crushing to its base class, and adds its
 * sounds and two kinds of comparison, a strict one and a looser one for goals.
 */
namespace Module_3Match;

/// <summary>A coloured toy brick that falls and moves with the pieces.</summary>
public sealed class Block_ToyBlock : ColouredBlock
{
    public override string BlockID => "O46";
    public override Block Clone() => new Block_ToyBlock { level = level, color = color };
    protected override string TouchSound => "ob_toy_block_touch";
    protected override string BreakSound => "ob_toy_block_break";

    /// <summary>
    /// Parameter joins colour letter and hit points, so two red blocks with different hit points
    /// aren't equal.
    /// </summary>
    public override bool IsEqualBlock(Block? other) => base.IsEqualBlock(other) && other!.Parameter == Parameter;
    public override bool IsEqualBlock(BlockKey other) => base.IsEqualBlock(other) && other.parameter == Parameter;
    /// <summary>
    /// Calls the base comparison rather than the override above, so colour and hit points don't
    /// split a goal.
    /// </summary>
    public override bool IsEqualBlockInMissionInfo(Block? other) => base.IsEqualBlock(other);
    public override bool IsEqualBlockInMissionInfo(BlockKey other) => base.IsEqualBlock(other);
}
