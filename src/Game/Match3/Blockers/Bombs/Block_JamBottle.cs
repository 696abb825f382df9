using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A jar of jam. When it breaks, it spills slime over its own cells and those around. This slime doesn't raise the goal.</summary>
public sealed class Block_JamBottle : LargeBlock
{
    public override string BlockID => "O32";
    public override Block Clone() => new Block_JamBottle { level = level };
    protected override string TouchSound => "";

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        PlayEffect("Crush");
        PlayState("Crush");
        if (level >= 1)
        {
            ShowShape();
            yield break;
        }
        var cell = obj!.slot!.index;
        Leave(info);
        for (int x = 2; x >= -1; x--)
            for (int y = 2; y >= -1; y--) BoardManager.Instance.CreateBlock(cell + (x, y), new BlockKey("V1"));
    }
}
