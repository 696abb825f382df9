using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>Crushing a plain line, or merging a larger shape into a special piece.</summary>
public sealed partial class MatchAssistant
{
    public void MatchSlot(Match.Result? match, SlotObject? pivot, bool isUserInput)
    {
        if (match == null) return;
        foreach (var block in match.targetBlocks) block.SetState(Transform);
        if (match.type == MatchType.Merge) BoardManager.Instance.Run(MergeBlocks(match, pivot, isUserInput));
        else CrushBlocks(match);
        InGameManager.Instance.InvokeEvent(InGameManager.EventType.Match, new(isSuccess: isUserInput, match: match));
    }

    void CrushBlocks(Match.Result match)
    {
        Audio.Play("NormalBlockCrush", CascadeStep());
        var crush = new CrushInfo(match.targetBlocks[0].info, GetSpreadBlock(match.targetSlots), Global.MergeDelay, parameter: "3Match");
        match.targetSlots = [.. match.targetSlots.OrderBy(slot => slot.index.Y).ThenBy(slot => slot.index.X)];
        foreach (var block in match.targetBlocks)
            if (block.Object.IsRunning) block.Run(block.info!.Crush(crush));
    }

    static IEnumerator<Wait> MergeBlocks(Match.Result data, SlotObject? pivot, bool isUserInput)
    {
        foreach (var slot in data.targetSlots) slot.SetState(SlotObject.SlotState.Transform);
        foreach (var block in data.targetBlocks) block.SetState(Transform);
        yield return Wait.Seconds(Global.MergeDelay);

        var place = Free(data.pivotSlot) ?? Free(pivot) ?? data.targetSlots.Find(slot => Free(slot) != null) ?? data.targetSlots[0];
        var createPos = place.Object.WorldPosition;
        foreach (var block in data.targetBlocks)
            if (block.info!.IsMergeAnimationPlayable) block.Object.MoveToWorld(createPos, Global.MergeDuration);
        foreach (var block in data.targetBlocks) block.SetState(Normal);

        // Coloured blockers beside the match react to the colour of the matched pieces. A rope may lie on top of a piece, so the
        // piece's own layer is read.
        var crush = new CrushInfo(data.targetSlots[0].Blocks[Layer.Block]?.info, GetSpreadBlock(data.targetSlots),
            Global.MergeDuration, userCrush: isUserInput);
        var newBlock = new BlockKey(data.blockID, data.blockParam).GetNewBlock();
        foreach (var block in data.targetBlocks) block.info!.OnMerge(crush);
        SpecialBlock.PlayCreateSound(newBlock);
        yield return Wait.Seconds(crush.effectDelay);

        if (BoardManager.Instance.CreateBlock(place.index, newBlock, reduceDropInfo: true, isUserInput) is { } special)
        {
            yield return Wait.Seconds(0.05f);
            special.SetState(Drop);
            SpecialBlock.GlowAt(place, special);
            Haptics.Play(Haptic.Light);
        }
        foreach (var slot in data.targetSlots) slot.SetState(SlotObject.SlotState.Normal);
    }

    /// <summary>
    /// The cell itself, if a special piece can appear there; else null. A rope keeps its piece in the cell, so there is no
    /// room.
    /// </summary>
    static SlotObject? Free(SlotObject? slot) => slot?.Blocks[Layer.Equip] == null ? slot : null;
}
