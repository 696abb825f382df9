using Module_3Match;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Level;

/// <summary>What happens while the level is played.</summary>
public sealed partial class CorvaltonIngameManager
{
    /// <summary>The number of moves left at which the girl begins to worry, and the lower number after a paid continue.</summary>
    const int Few = 5, FewAfterContinue = 3;

    public override void OnMoveChanged()
    {
        base.OnMoveChanged();
        if (state != GameState.Play) return;
        bool isWorried = move.Count <= (continueCnt > 0 ? FewAfterContinue : Few);
        charRig?.StateChange(isWorried ? InGameUICharacterRig.State.Under5 : InGameUICharacterRig.State.Idle);
    }

    public override void ReduceMoves(EventInfo info)
    {
        AppEventManager.SendAppEventBlockMoved(this,
            info.swapInfo is { slotB: not null } swap ? IdAt(swap.slotA) : info.block?.BlockID, IdAt(info.swapInfo?.slotB));
        base.ReduceMoves(info);
    }

    static string? IdAt(SlotObject? cell) => cell?.Blocks[Layer.Block]?.info?.BlockID;

    /// <summary>Whether the level may end now. It never does behind an open popup.</summary>
    public override bool IsGameStoppable() => !PopupManager.Instance.IsOpendedPopup() && base.IsGameStoppable();

    /// <summary>Adds moves, and goes on with the level in this very frame.</summary>
    public void GoOn(int moves)
    {
        continue_move_cnt += moves;
        move.count += moves;
        (ModePanel as IngameMoveCountPanel)?.CountUp(moves);
        EventVarAssistant!.UpdateEventVarWithAdder("continueCount", 1);
        AppEventManager.SendAppEventAddMove(this);
        SetState(GameState.Play);
        OnMoveChanged();
    }
}
