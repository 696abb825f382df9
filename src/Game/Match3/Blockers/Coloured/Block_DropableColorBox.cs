/*
 * A blocker that falls with the pieces and leaves at the first crush its colour check lets
 * through, whatever the hit's power; its text holds a colour and no hit points.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>A coloured button that falls, but can't be swapped.</summary>
public sealed class Block_DropableColorBox : ColouredBlock
{
    public override string BlockID => "O28";
    public override string Parameter => Letter;
    public override Block Clone() => new Block_DropableColorBox { color = color };
    public override bool IsSwapable => false;
    protected override string TouchSound => "";
    public override Sprite? GetMissionIcon(ResourceObject? resource) => GetMaptoolIcon(resource);

    protected override int ReadLevel(string parameter)
    {
        // The base reader takes a colour only from texts of two or more characters, so it would
        // turn the bare "G" that Parameter writes here into red.
        color = ReadColor(parameter);
        return 1;
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        if (Resists(info.block)) yield break;
        PlayEffect($"{Letter}-Crush");
        Leave(info);
    }
}
