/*
 * Picks the colour to collect, then marks its pieces until a search finds no more.
 * SetFindAndTransformBlock decides what to find and what to make of it. FindBlockLoopRoutine locks
 * one matching cell at a time and starts a ConvertBlockRoutine for it, so several can overlap.
 * convertingCount holds the loop open until they are done, and blockList and effList then hold
 * what ActivateRoutine crushes.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>How the colour bomb chooses a colour and marks the pieces of it one after another.</summary>
public sealed partial class BlockConverter
{
    void SetFindAndTransformBlock(string param)
    {
        // With "N" first, the parameter names the colour and nothing is converted. Otherwise, as
        // with "S3", it names the piece to make, and the colour is chosen from the board.
        bool named = param.StartsWith('N');
        findBlock = named ? BlockKey.Parse(param) : GetMostNormalBlock();
        transformBlock = named ? new() : BlockKey.Parse(param);
        if (!findBlock.IsEmpty) TargetingBlockKey.Add(findBlock);
    }

    /// <summary>The commonest colour on the board that no other colour bomb is collecting at the moment.</summary>
    public static BlockKey GetMostNormalBlock()
    {
        var counts = new OrderedDictionary<string, int>();
        foreach (var cell in BoardManager.Instance.slotList)
            if (cell.IsSearchable() && cell.Blocks[Layer.Block]?.info is Block_Normal piece)
                counts[piece.Parameter] = counts.GetValueOrDefault(piece.Parameter) + 1;
        foreach (var taken in TargetingBlockKey) counts.Remove(taken.parameter ?? "");
        // On a tie the colour met first in slotList wins, since the dictionary keeps insertion
        // order and MaxBy returns the first maximum.
        return counts.Count == 0 ? new() : new("N", counts.MaxBy(pair => pair.Value).Key);
    }

    IEnumerator<Wait> FindBlockLoopRoutine()
    {
        if (findBlock.GetNewBlock() is not { } wanted) yield break;
        var rays = Run(PlayConvertSound());
        while (GetContainsSlot(wanted) is { } cell)
        {
            // Listing the cell before the wait keeps the next search from finding it again;
            // ActivateRoutine later unlocks the listed cells.
            slotList.Add(cell);
            cell.SetState(SlotObject.SlotState.Transform);
            yield return Wait.Seconds(MarkDelay);
            Run(ConvertBlockRoutine(cell, wanted));
        }
        while (convertingCount > 0) yield return Wait.NextFrame;
        rays.Stop();
    }

    IEnumerator<Wait> PlayConvertSound()
    {
        for (int step = 0; !isEnd; step++)
        {
            Audio.Play("rainbow_ray", step);
            yield return Wait.Seconds(0.1f);
        }
    }

    SlotObject? GetContainsSlot(Block info) => BoardManager.Instance.slotList.Find(cell =>
        cell.Blocks[info.Layer] is { info: { } there } piece && info.IsEqualBlock(there) && piece.State != Transform
        && cell.IsSearchable() && !cell.IsAnyTransforming() && !slotList.Contains(cell));

    IEnumerator<Wait> ConvertBlockRoutine(SlotObject findSlot, Block wanted)
    {
        // The piece may have changed since the search. This exit comes before the count goes up,
        // so nothing needs undoing.
        if (findSlot.Blocks[Layer.Block] is not { info: { } piece } obj || !wanted.IsEqualBlock(piece)) yield break;
        convertingCount++;
        var ray = BoardManager.Instance.CreateEffect(slot.index, "5x1-Throw") as Effect_TrailTarget;
        ray?.SetTarget(obj.Object);
        if (effectDelay > 0) yield return Wait.Seconds(effectDelay);
        // The piece can vanish during the delay. The count must drop on this exit too, or the
        // marking loop would never end.
        if (!piece.IsOnBoard || piece.level == 0)
        {
            convertingCount--;
            yield break;
        }
        Haptics.Play(Haptic.Light);
        findSlot.Run(findSlot.info.Spread(new(null, slot.AnySpreadBlock(), specialCrush: true)));

        var marked = piece;
        if (IsNormalConvert || !findSlot.IsConvertable())
        {
            obj.resourceObject?.Animator?.Play("wild");
            ray?.DoScaleAnimation();
        }
        else
        {
            obj.Delete(isActivateCollect: true);
            // A rocket is created without a direction in its key, so each one gets a random direction.
            var special = BoardManager.Instance.CreateBlock(findSlot.index, transformBlock.id == "S1" ? new("S1") : transformBlock);
            ray?.SetTarget(special?.Object);
            special?.SetState(Transform);
            marked = special?.info;
        }
        if (marked != null)
        {
            // The ray is stored under the block that will be crushed, so that Crush can find and
            // despawn it.
            if (ray != null) effList.TryAdd(marked, ray);
            blockList.Add(marked);
        }
        convertingCount--;
    }
}
