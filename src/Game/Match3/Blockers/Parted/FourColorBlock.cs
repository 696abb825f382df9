/*
 * Maps part indices 0 to 3 to four colour fields and turns them into level text and back:
 * Parameter writes one letter per part, ReadColors parses them. Subclasses give the usual colours
 * to the constructor and keep their own record of broken parts, which they can pass to HasOpen.
 */
namespace Module_3Match;

/// <summary>A blocker whose parts have four colours. Levels write them as letters: "RGBY".</summary>
public abstract class FourColorBlock : PartedBlock
{
    /// <summary>
    /// Indexed by a colour's numeric value, so BlockColor has to count up from 0 without gaps, with
    /// one-letter names.
    /// </summary>
    protected static readonly string[] Letters = Enum.GetNames<BlockColor>();

    public BlockColor color_1, color_2, color_3, color_4;

    protected FourColorBlock(BlockColor first, BlockColor second, BlockColor third, BlockColor fourth) =>
        (color_1, color_2, color_3, color_4) = (first, second, third, fourth);

    public override string Parameter => string.Concat(Enumerable.Range(0, PartCount).Select(i => Letters[(int)GetColor(i)]));

    /// <summary>
    /// An index outside 1 to 3 gives color_1, whereas GetBlockColorRef throws outside 0 to 3.
    /// </summary>
    public BlockColor GetColor(int index) => index switch { 1 => color_2, 2 => color_3, 3 => color_4, _ => color_1 };

    protected bool HasOpen(bool[] isCrushed, BlockColor color) =>
        Enumerable.Range(0, PartCount).Any(i => !isCrushed[i] && GetColor(i) == color);

    public ref BlockColor GetBlockColorRef(int index)
    {
        switch (index)
        {
            case 0: return ref color_1;
            case 1: return ref color_2;
            case 2: return ref color_3;
            case 3: return ref color_4;
            default: throw new FormatException($"Cannot use index {index}");
        }
    }

    protected void ReadColors(string letters)
    {
        for (int i = 0; i < letters.Length; i++)
        {
            int known = Array.IndexOf(Letters, letters[i..(i + 1)]);
            // Writes through the ref into the field; "RG" sets just the first two colours.
            GetBlockColorRef(i) = known >= 0 ? (BlockColor)known : throw new FormatException($"'{letters[i]}' is no colour");
        }
    }

    protected T WithMyColors<T>(T copy) where T : FourColorBlock
    {
        (copy.color_1, copy.color_2, copy.color_3, copy.color_4) = (color_1, color_2, color_3, color_4);
        return copy;
    }
}
