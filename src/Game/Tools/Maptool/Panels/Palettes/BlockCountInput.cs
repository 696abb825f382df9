/*
 * Pairs a block's icon with a number field limited to 0 to 99; InitBlock must run before block is
 * read, which is null until then.
 */
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>How many pieces of one kind a test play begins with.</summary>
public sealed class BlockCountInput : Rect
{
    const float InputWidth = 215;

    readonly InputControl inputCount = new(InputWidth) { minValue = 0, maxValue = 99 };
    readonly MaptoolIcon imageBlock = new(54);

    public BlockCountInput(float width) : base(width, 56)
    {
        // The single gap takes all the width left over, which puts the field at the right edge.
        Components.Add(new HorizontalLayout { Spacing = width - InputWidth - imageBlock.Width });
        Children.Add(imageBlock);
        Children.Add(inputCount);
    }

    public Block block { get; private set; } = null!;
    public int preboosterCount => inputCount.GetValue();

    public void InitBlock(Block block, ObjectContainer objectContainer)
    {
        this.block = block;
        imageBlock.ShowBlock(block, objectContainer);
    }
}
