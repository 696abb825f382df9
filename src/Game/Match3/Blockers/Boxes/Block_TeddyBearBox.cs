using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// A teddy bear shut away behind a door (parameter "O", five hits) or only behind curtains ("X", three hits), and tied with a rope.
/// Once it is free, it flies to its goal.
/// </summary>
public sealed class Block_TeddyBearBox : HitPointBlock
{
    const int WithDoor = 5, WithoutDoor = 3;

    static readonly string[] shownAnew = ["Curtain_L", "Curtain_R", "Curtain_L_Shadow", "Curtain_R_Shadow", "Nose", "Scarf"];

    bool isReal = true;

    public Block_TeddyBearBox() => level = WithDoor;

    public override string BlockID => "O27";
    public override string Parameter => isReal ? "O" : "X";
    public override Block Clone() => new Block_TeddyBearBox { isReal = isReal, level = level };
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override IReadOnlyList<Int2> InitialShape => Square;
    public override bool IsLevelHideFromMapTool => true;
    public override bool IsCollectAnimationPlayable => true;
    public override Sprite? GetCollectIcon(ResourceObject? resource) => null;
    public override Template? GetCollectEffect(ResourceObject? resource) => resource?.Entity?.GetEffect("Collect");
    protected override string TouchSound => "ob_teddy_bear_box_touch";

    protected override int ReadLevel(string parameter)
    {
        isReal = parameter == "O";
        return isReal ? WithDoor : WithoutDoor;
    }

    public override void OnEnable()
    {
        base.OnEnable();
        foreach (string part in shownAnew) obj!.resourceObject?.Entity?.SetActiveOn(part);
    }

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        visual.Entity?.SetActive("Door", level > 4);
        visual.Animator?.SetNumber("Opened", WithDoor - level);
    }

    /// <summary>Reacts to a tap, but never cuts short the animation of a hit.</summary>
    public override void OnInteract()
    {
        if (obj?.resourceObject?.Animator is { } animator && animator.NormalizedTime() > 1) base.OnInteract();
    }

    /// <summary>
    /// Collects the bear. Its picture isn't centred on the block's own cell, so the end of its flight is moved to make up for that.
    /// </summary>
    public override void InvokeCrushEvent(CrushInfo? info = null) =>
        InGameManager.Instance.Collect(CollectKey, new CollectInfo(obj!, endPivot: new(-32, 22, 0)), info);

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        var (sound, effect, state) = level switch
        {
            4 => ("1", "Crush-Door", "1"),
            3 => ("2_3", "", "2(5)"),
            2 => ("2_3", "", "3(5)"),
            1 => ("4", "Crush-Rope", "4(5)"),
            _ => ("5", "Crush-All", ""),
        };
        Audio.Play($"ob_teddy_bear_box_{sound}");
        PlayEffect(effect);
        Vibrate(info);
        if (level < 1)
        {
            Leave(info);
            yield break;
        }
        PlayState(state);
        ShowShape();
    }
}
