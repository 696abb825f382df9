/*
 * Shows the toaster's state and runs its two longer sequences. SpawnToast throws the slices and
 * refills the toaster; StateChange covers it for good. They share isAnimating, which makes the
 * cover wait for a throw in progress, and virtualLevel, which sets fire and effects.
 */
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

public sealed partial class Block_Toast
{
    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        if (visual.Entity is not { } parts) return;
        parts.SetActive("Fire", !isEnd && virtualLevel is (1 or 2));
        parts.SetActive("FX", !isEnd && virtualLevel == 1);
        parts.SetActive("Cover", isEnd);
    }

    public override void OnInteract()
    {
        Haptics.Play(Haptic.Rigid);
        PlayState("Interact");
        Audio.Play("ob_toaster_touch");
    }

    /// <summary>Waits until there are three pieces that can become toast, and throws the slices at them if toast is still needed.</summary>
    IEnumerator<Wait> SpawnToast()
    {
        isAnimating = true;
        var cell = obj!.slot!.index;
        var sprites = obj.resourceObject?.SpriteAssistant;
        // A lower cell is raised more: on a board 9 high, row 2 gives 7. The value is kept because
        // the same amount is subtracted at the end.
        int raised = BoardManager.Instance.map.size.Y - cell.Y;
        sprites?.AddSortingOrder(raised);
        if (BoardManager.Instance.CreateActivate(cell, Activates.Common_BlockConvert_Normal_All, $"3-{Slice}") is BlockConverterAnywhere thrower)
        {
            thrower.spawnOffset = new(0, Global.SlotOffset, 0);
            // Makes the converter hold its slices until Throw clears isNeedToWait, 0.4 seconds
            // into the animation.
            thrower.isWaitIfCannotCreateExactAmount = thrower.isAffectByDropCount = thrower.isNeedToWait = true;
            while (!thrower.isReady && !thrower.isEnd) yield return Wait.NextFrame;
            // Toast may have become unnecessary during the wait; then the converter is dropped
            // without a throw.
            if (IsUsedUp) thrower.OnDespawn();
            else yield return Wait.For(obj.Run(Throw(thrower)));
        }
        virtualLevel = Full;
        isAnimating = false;
        sprites?.AddSortingOrder(-raised);
    }

    IEnumerator<Wait> Throw(BlockConverterAnywhere thrower)
    {
        PlayState("Crush_3");
        Audio.Play("ob_toaster_2");
        Haptics.Play(Haptic.Light);
        yield return Wait.Seconds(0.4f);
        thrower.isNeedToWait = false;
        yield return Wait.Seconds(0.5f);
    }

    /// <summary>Covers the toaster with a cloth, since no more toast is needed.</summary>
    IEnumerator<Wait> StateChange()
    {
        if (isEnd) yield break;
        // Set before the wait, so a second call returns at once.
        isEnd = true;
        level = 0;
        while (isAnimating) yield return Wait.NextFrame;
        // A full toaster would ask for "Change_0", so it uses the clip for level 2.
        if (virtualLevel == Full) virtualLevel = 2;
        ShowShape();
        PlayState($"Change_{Full - virtualLevel}");
    }
}
