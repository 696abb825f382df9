using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Module_3Match;

/// <summary>Eight firework rockets, two of each colour, which matches beside them set off. The last one hits the whole board.</summary>
public sealed class Block_FireworkBox() : FourColorBlock(BlockColor.R, BlockColor.G, BlockColor.Y, BlockColor.B)
{
    const int LineCount = 8, FuseLayer = 1;

    static readonly string[] parts = [.. Enumerable.Range(1, LineCount).Select(line => $"Line{line}")];

    bool[] isCrushed = new bool[LineCount];

    public override string BlockID => "O24";
    public override Block Clone() => WithMyColors(new Block_FireworkBox());
    public override bool HasPart(BlockColor color) => FirstOpen(color) >= 0;

    public BlockColor GetLineColor(int lineIndex) => GetColor(lineIndex / 2);

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        isCrushed = new bool[LineCount];
        ParameterToData(parameter);
    }

    /// <summary>Reads the four colours as levels write them. Without a parameter, as for goals and icons, the usual colours stay.</summary>
    void ParameterToData(string parameter)
    {
        if (parameter == "") return;
        if (parameter.Length < PartCount) throw new FormatException($"\"{parameter}\" has fewer than {PartCount} colours");
        ReadColors(parameter[..PartCount]);
    }

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        for (int i = 0; i < LineCount; i++) LineOf(visual, i)?.Keep(Letters[(int)GetLineColor(i)]);
    }

    static Animator? LineOf(ResourceObject? visual, int line) => visual?.Entity?[parts[line]]?.Get<Animator>();

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        int line = ColorOf(info.block) is { } color ? FirstOpen(color) : DrawOpen(isCrushed);
        if (line < 0) yield break;
        isCrushed[line] = true;
        var fuse = LineOf(obj!.resourceObject, line);
        fuse?.Play("Crush", FuseLayer);
        PlayPartEffect($"{Letters[(int)GetLineColor(line)]}-Crush", line % 2 * 2 + line / 4);
        if (isCrushed.Contains(false)) yield break;

        // Keeps the level from ending before the last blast, which may still reach a goal.
        obj.SetState(BlockObject.BlockState.Transform);
        yield return Wait.EndOfFrame;
        while (fuse is { IsActive: true } && fuse.NormalizedTime(FuseLayer) <= 1) yield return Wait.NextFrame;
        info.effectDelay = info.despawnDelay = 0;
        PlayEffect("Crush");
        Leave(info);
        foreach (var cell in BoardManager.Instance.slotList) cell.info.OnCrush(info);
    }

    int FirstOpen(BlockColor color)
    {
        for (int i = 0; i < LineCount; i++)
            if (!isCrushed[i] && GetLineColor(i) == color) return i;
        return -1;
    }
}
