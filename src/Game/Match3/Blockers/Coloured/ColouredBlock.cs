using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// A blocker of one colour. Pieces of other colours don't harm it, nor does a colour bomb that goes off beside it. Levels write most
/// kinds as "R2": colour, hit points.
/// </summary>
public abstract class ColouredBlock : HitPointBlock
{
    static readonly string[] letters = Enum.GetNames<BlockColor>();

    public BlockColor color;

    protected string Letter => letters[(int)color];
    public override string Parameter => Letter + ParameterNumber.Text(level);
    protected override bool IconByLevel => true;
    protected virtual string BreakSound => "";

    /// <summary>The icon of a goal. It shows no colour, because the goal counts blocks of every colour.</summary>
    public override Sprite? GetMissionIcon(ResourceObject? resource) => resource?.commonIcon;

    protected override int ReadLevel(string parameter)
    {
        color = ReadColor(parameter.Length < 2 ? "" : parameter[..1]);
        return parameter.Length >= 2 && char.IsAsciiDigit(parameter[1]) ? parameter[1] - '0' : 1;
    }

    /// <summary>Reads the letter of a colour. Anything else counts as red.</summary>
    protected static BlockColor ReadColor(string letter) => (BlockColor)Math.Max(0, Array.IndexOf(letters, letter));

    public override void SetShape(ResourceObject visual, Int2 pos) => visual.SpriteAssistant?.SetSprite(Parameter, 0);

    public override bool IsHitBeside(Block_Normal? piece) => piece?.color == color;

    protected bool Resists(Block? crusher) => crusher is Block_Normal piece ? piece.color != color : crusher is Block_5x1;

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        if (Resists(info.block)) yield break;
        ReduceHp(ref info);
        PlayEffect($"{Letter}-Crush");
        Audio.Play(BreakSound);
        Vibrate(info);
        if (level < 1)
        {
            Leave(info);
            yield break;
        }
        ShowShape();
        PlayState("Crush");
    }
}
