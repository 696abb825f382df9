using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A garden house with ten sunflowers. Once it is gone, one more sunflower stands in each of its four cells.</summary>
public sealed class Block_SunFlowerBox() : CoveredBox(closedLevel: 11)
{
    const int Flowers = 10;

    static readonly BlockKey sunFlower = new(new Block_SunFlower());

    public override string BlockID => "O38";
    public override Block Clone() => new Block_SunFlowerBox { level = level };
    public override string CollectKey => sunFlower.id!;
    public override bool IsCountMissionByBoard => false;
    public override bool IsHideFromMissionRegister => true;
    protected override int Items => base.Items + Square.Length;
    protected override string TouchSound => "ob_cookie_box_touch";

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        if (visual.Entity is not { } parts) return;
        parts.SetActive("Door1", level > Flowers);
        parts.SetActive("Door2", level > Flowers);
        parts.SetActive("Sunflowers", level <= Flowers);
        for (int i = 1; i <= Flowers; i++)
        {
            if (parts[ParameterNumber.Text(i)] is not { } flower) continue;
            Tweens.KillAll(flower);
            flower.Scale = level > Flowers - i ? new(2) : Vector2.Zero;
        }
    }

    /// <summary>Reports the damage for sunflowers too: their goal includes those in the house.</summary>
    public override void OnDamaged(in CrushInfo info, int power)
    {
        base.OnDamaged(info, power);
        if (level < Flowers) InGameManager.Instance.InvokeEvent(InGameManager.EventType.OnCCWChange, new(new Block_SunFlower(), param: power));
    }

    /// <summary>Makes missiles aim at the house if the house or its sunflowers are a goal.</summary>
    public override void AddTargetWeight(BlockObject target)
    {
        if (InGameManager.Instance.IsMissionBlock(target.info!) || InGameManager.Instance.IsMissionBlock(sunFlower)) target.targetWeight += 1;
    }

    protected override void OpenCap()
    {
        PlayEffect("Crush-Door");
        PlayState("Crush");
        Audio.Play("ob_sunflower_box_1");
    }

    protected override void TakeItem()
    {
        PlayState("Crush_Roof");
        Audio.Play("ob_sunflower_box_2");
        var taken = ParameterNumber.Text(Flowers - level);
        if (obj?.resourceObject?.Entity?[taken] is { } flower)
            new Sequence().Append(flower.ScaleTo(new Vector2(1.5f, 2.5f), 0.2f)).Append(flower.ScaleTo(0, 0.4f));
        if (PlayEffectAt("Crush-Flower", $"{taken}-F") is { } effect) effect.Object.Scale = new(0.7f);
    }

    protected override void ShowEmptied()
    {
        PlayEffect("Crush-All");
        Audio.Play("ob_sunflower_box_end");
    }

    protected override void LeaveBehind()
    {
        var board = BoardManager.Instance;
        foreach (var offset in Square) board.Run(CreateSunFlower(obj!.slot!.index + offset));
    }

    /// <summary>
    /// Places a sunflower where the house stood, before anything falls there. Runs on the board: the house is gone by then.
    /// </summary>
    static IEnumerator<Wait> CreateSunFlower(Int2 pos)
    {
        var board = BoardManager.Instance;
        if (board.GetSlot(pos) is not { } cell) yield break;
        cell.SetState(SlotObject.SlotState.Transform);
        yield return Wait.Seconds(0.25f);
        cell.Blocks[Layer.Block]?.Delete(isActivateCollect: true);
        board.CreateBlock(pos, sunFlower)?.resourceObject?.Animator?.Play("Spawn");
        cell.SetState(SlotObject.SlotState.Normal);
    }
}
