using Velmorra.Engine;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>
/// A water balloon that bursts when it is hit directly, or when a piece of its colour is crushed beside it. A net around it holds
/// for one more hit. Each hit that the balloon takes splashes over the four cells around and hits them too.
/// </summary>
public sealed class Block_WaterBallon : ColouredBlock
{
    const float SplashSeconds = 0.25f;

    bool isActiving;

    public override string BlockID => "O20";
    public override string Parameter => (color == BlockColor.O ? "R" : Letter) + ParameterNumber.Text(level);
    public override Block Clone() => new Block_WaterBallon { level = level, color = color };
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    protected override string TouchSound => "";
    public override Sprite? GetMaptoolIcon(ResourceObject? resource) => resource?.SpriteAssistant?.GetSprite($"Body-{Letter}");

    /// <summary>Reads colour and hit points. If the text names no colour, a random one is drawn.</summary>
    protected override int ReadLevel(string parameter)
    {
        int read = base.ReadLevel(parameter);
        isActiving = false;
        if (parameter.Length == 0 || !"RGBYP".Contains(parameter[0])) color = Block_Normal.GetRandomColor();
        return read;
    }

    public override void OnEnable()
    {
        base.OnEnable();
        PlayState("Idle");
    }

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        visual.SpriteAssistant?.SetSprite($"Body-{Letter}", 0);
        visual.SpriteAssistant?.SetSprite($"Handle-{Letter}", 1);
        visual.Entity?.SetActive("Net", level > 1);
    }

    public override void OnNearCrush(CrushInfo info)
    {
        if (info.block is Block_Normal piece && piece.color == color) base.OnNearCrush(info);
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        if (isActiving) yield break;
        isActiving = true;
        var (self, cell) = (obj!, obj!.slot!);
        PlayEffect("Crush");
        info.specialCrush = true;
        info.effectDelay = 0.025f;
        info.despawnDelay = 0.5f;
        level = Math.Max(0, level - info.power);
        // Keeps the level from ending before the last splash.
        if (level < 1) self.SetState(BlockObject.BlockState.Transform);
        Splash(cell, info);
        if (level >= 1)
        {
            ShowShape();
            yield return Wait.Seconds(SplashSeconds);
            isActiving = false;
            yield break;
        }
        PlayState("Crush");
        yield return Wait.Seconds(SplashSeconds);
        Leave(info);
    }

    static void Splash(SlotObject cell, in CrushInfo info)
    {
        foreach (var way in Directions.Cardinal)
        {
            if (cell.connectedSlots[way] is not { } next) continue;
            next.info.OnCrush(info);
            foreach (var beside in Directions.Cardinal)
                next.connectedSlots[beside]?.Blocks[Layer.Block]?.ShowPullMovementAnimation(way, 0.5f, 10);
        }
    }
}
