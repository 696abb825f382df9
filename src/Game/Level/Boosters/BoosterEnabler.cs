using System.Numerics;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.UI;
using static Module_3Match.InGameManager;

namespace Velmorra.Level;

/// <summary>Holds the chosen booster until the player uses it or puts it back.</summary>
public sealed class BoosterEnabler(CorvaltonIngameManager level) : Component
{
    bool isButtonInput;
    Booster.Type currentType;
    int selectedBoosterIndex;

    internal BoosterControllerUI overlay = null!;

    /// <summary>Whether a booster is chosen and waits for its target.</summary>
    public bool isSelecting { get; private set; }

    static BoardManager Board => BoardManager.Instance;

    public bool IsBoosterUseable() => !isSelecting && !Board.isInputLock && level.state == GameState.Play
        && Board.workingActivates.Count == 0 && Board.workingBoosters.Count == 0 && Board.IsBoardStable();

    public bool IsShuffleBoosterUseable() => Board.firstSlot is { } cell && KindOf(Booster.Type.Shuffler).IsOfUseAt(cell);

    public void ShowShuffleBoosterNonUseable() => SimpleAlert.ShowAlert(overlay, Texts.Get("InGame_NoShuffle"), 0);

    /// <summary>
    /// Chooses a booster. The index is the number of its type plus one; an index below 1 chooses none. Does nothing while a booster is
    /// chosen already, or while the board is busy.
    /// </summary>
    public void Select(int index)
    {
        if (!IsBoosterUseable()) return;
        isButtonInput = false;
        if (index < 1 || index == selectedBoosterIndex)
        {
            DeSelect();
            return;
        }
        selectedBoosterIndex = index;
        currentType = GetBoosterType(index);
        AppEventManager.SendAppEventIngameItemClick(level, currentType);
        overlay.ShowBoosterUI(currentType, IsByButton, isFree: IsTaught || PlayerDataManager.CheckPreBoosterUnlockLevel(Item));
        Run(WaitClickRoutine());
    }

    public void ActiveButton() => isButtonInput = true;

    public void DeSelect()
    {
        StopRoutines();
        selectedBoosterIndex = 0;
        isSelecting = false;
        Board.inputHolders.Remove(this);
        overlay.Close();
    }

    /// <summary>Whether a cell may take the booster. In a lesson only the taught cells do, and between two steps none.</summary>
    public bool IsSelectableIfTutorial(int x, int y) => level.TutorialAssistant is not { IsActive: true } lesson
        || lesson.CurrentTutorial is { } step && (step.startSlot == (x, y) || step.touchableSlots.Contains((x, y)));

    public static Booster.Type GetBoosterType(int index) => index is >= 2 and <= 4 ? (Booster.Type)(index - 1) : Booster.Type.Hammer;

    static Booster KindOf(Booster.Type type) => Board.objects.boosters[type].Prototype.Get<Booster>()!;

    bool IsByButton => KindOf(currentType).IsActivateByButton;
    ItemType Item => EnumConverter.ToItemType(currentType);

    /// <summary>Whether a lesson gives the chosen booster, so that it is free.</summary>
    bool IsTaught => level.TutorialAssistant is { IsActive: true } || level.CurrentTutorialBoosterType.Contains(currentType);

    /// <summary>
    /// Waits for a tap on the board, or for the shuffle on its button, and uses the booster. A booster that would change nothing isn't
    /// spent, and the player can tap again. A tap beside the cells puts the booster back, except in a lesson.
    /// </summary>
    IEnumerator<Wait> WaitClickRoutine()
    {
        isSelecting = true;
        Board.inputHolders.Add(this);
        bool isUsed, isRefused;
        do
        {
            // Ignores the press that chose the booster, and presses on popups.
            do yield return Wait.NextFrame;
            while (IsByButton ? !isButtonInput : !Pointer.WentDown() || DoubleClick.IsSecond(Pointer.PressPlace) || PopupManager.Instance.IsOpendedPopup());
            var cell = IsByButton ? Board.firstSlot : (level.InputAssistant as CorvaltonInputAssistant)?.TakeTouched();
            bool isPlace = cell != null && (IsByButton || cell.info.IsBlockLocateable && IsSelectableIfTutorial(cell.index.X, cell.index.Y));
            isRefused = isPlace && !KindOf(currentType).IsOfUseAt(cell!);
            if (isRefused) cell!.SayNo();
            isUsed = isPlace && !isRefused && Use(cell!);
        }
        while (!isUsed && (isRefused || level.TutorialAssistant is { IsActive: true }));
        DeSelect();
    }

    bool Use(SlotObject cell)
    {
        bool isTaught = IsTaught;
        if (Board.CreateBooster(cell.index, currentType) == null) return false;
        level.AddBoosterUseCount(currentType);
        if (!isTaught) PlayerDataManager.ConsumeItem(Item, ConsumeBy.UseBooster);
        level.InvokeCustomEvent("useIngameBooster", "");
        AppEventManager.SendAppEventIngameItemUse(level, currentType);
        return true;
    }
}
