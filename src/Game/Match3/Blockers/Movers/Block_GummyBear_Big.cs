/*
 * Turns one hit into four little bears through a board-wide converter, then removes the big bear.
 * Crush hands over to CreateSmallBlocks, which waits until the converter is ready before the bear
 * bursts. For goals the bear answers to the key of the little bears and counts as four of them.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A large jelly bear. One hit breaks it up: four pieces anywhere on the board become little bears.</summary>
public sealed class Block_GummyBear_Big : Blocker
{
    const int Cubs = 4;

    static readonly BlockKey cub = new("O44");

    public override string BlockID => "O31";
    public override Block Clone() => new Block_GummyBear_Big();
    public override string CollectKey => cub.id!;
    public override int CountFor(string collectKey) => collectKey == CollectKey ? Cubs : 0;
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override bool IsConvertable => false;
    public override IReadOnlyList<Int2> InitialShape => Square;
    public override bool IsLevelHideFromMapTool => true;
    public override bool IsHideFromMissionRegister => true;
    public override (BlockKey Key, int Count) GenerateAdvanceBlockIdInfo() => (cub, Cubs);

    /// <summary>True also after the hit, while the bear waits for enough pieces that can become little bears.</summary>
    public override bool StopsHits => true;

    public override void OnInteract()
    {
        base.OnInteract();
        Audio.Play("ob_gummy_bear_touch");
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        // Waits for the whole routine, since CreateSmallBlocks still plays states and effects on
        // the bear. Deleting it earlier would cut them off.
        yield return obj!.slot!.Run(CreateSmallBlocks());
        obj.Delete(isActivateCollect: false);
    }

    IEnumerator<Wait> CreateSmallBlocks()
    {
        // The parameter reads "4-O44": how many pieces to change, and into what.
        var made = BoardManager.Instance.CreateActivate(obj!.slot!.index, Activates.Common_BlockConvert_Normal_All, $"{Cubs}-{cub.id}");
        if (made is BlockConverterAnywhere converter)
        {
            // Shifts the start by half a SlotOffset on both axes, from the bear's own cell towards
            // the middle of its square.
            converter.SetSpawnPositionOffset(new Vector3(Global.SlotOffset, Global.SlotOffset, 0) / 2);
            converter.isWaitIfCannotCreateExactAmount = true;
            while (!converter.isReady) yield return Wait.NextFrame;
        }
        PlayState("Crush");
        Audio.Play("ob_gummy_bear_crush_big");
        Haptics.Play(Haptic.Light);
        PlayEffect("Crush");
        yield return Wait.Seconds(0.1f);
    }

    /// <summary>
    /// Draws aim to the bear only while the goal still needs little bears.
    /// </summary>
    public override void AddTargetWeight(BlockObject target)
    {
        if (InGameManager.Instance.IsMissionCountOverZero(cub)) target.targetWeight += 1;
    }
}
