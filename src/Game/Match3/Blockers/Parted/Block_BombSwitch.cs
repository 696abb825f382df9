using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Module_3Match;

/// <summary>
/// A bomb with four coloured buttons. A piece crushed beside the bomb presses the button of its colour, or the red one if there is
/// no such button. The last button sets off the bomb.
/// </summary>
public sealed class Block_BombSwitch() : FourColorBlock(BlockColor.R, BlockColor.G, BlockColor.Y, BlockColor.B)
{
    const float Fuse = 0.5f;

    static readonly string[] parts = ["UL", "UR", "DL", "DR"];

    readonly bool[] isCrushed = new bool[PartCount];

    public override string BlockID => "O23";
    public override Block Clone() => WithMyColors(new Block_BombSwitch());
    public override bool HasPart(BlockColor color) => HasOpen(isCrushed, color);

    /// <summary>Shows the buttons in their colours. Pressed buttons are hidden.</summary>
    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        for (int i = 0; i < PartCount; i++)
        {
            visual.Entity?.SetActive(parts[i], !isCrushed[i]);
            if (!isCrushed[i]) visual.Entity?[parts[i]]?.Get<Animator>()?.Keep(Letters[(int)GetColor(i)]);
        }
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        var target = ColorOf(info.block) ?? GetColor(DrawOpen(isCrushed));
        if (!HasColor(target)) target = BlockColor.R;
        for (int i = 0; i < PartCount; i++)
        {
            if (isCrushed[i] || GetColor(i) != target) continue;
            isCrushed[i] = true;
            PlayPartEffect($"{Letters[(int)target]}-Crush", i);
        }
        ShowShape();
        if (isCrushed.Contains(false)) yield break;

        int absorbed = Math.Min(info.power, level);
        level -= absorbed;
        info.power -= absorbed;
        info.effectDelay = Fuse;
        info.despawnDelay = 0;
        PlayEffect("Crush");
        var place = obj!.slot!.index;
        obj.Run(base.Crush(info));
        BoardManager.Instance.CreateActivate(place, Activates.Block_BombSwitch_Crush, createDelay: Fuse);
    }

    bool HasColor(BlockColor color) => color == color_1 || color == color_2 || color == color_3 || color == color_4;
}
