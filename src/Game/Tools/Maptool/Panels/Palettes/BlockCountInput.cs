using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>How many pieces of one kind a test play begins with.</summary>
public sealed class BlockCountInput : Rect
{
    readonly InputControl inputCount = new(170) { minValue = 0, maxValue = 99 };
    readonly MaptoolIcon imageBlock = new(54);

    public BlockCountInput() : base(236, 56)
    {
        Components.Add(new HorizontalLayout { Spacing = 12 });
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
