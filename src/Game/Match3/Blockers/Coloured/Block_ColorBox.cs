namespace Module_3Match;

/// <summary>A coloured tin that neither falls nor can be swapped.</summary>
public sealed class Block_ColorBox : ColouredBlock
{
    public override string BlockID => "O2";
    public override Block Clone() => new Block_ColorBox { level = level, color = color };
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    protected override string TouchSound => "ob_box_touch";
    protected override string BreakSound => "ob_color_box";
}
