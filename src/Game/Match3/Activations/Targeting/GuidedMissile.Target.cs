using System.Numerics;
using Velmorra.Engine;
using static Module_3Match.InGameManager;

namespace Module_3Match;

/// <summary>Choosing a target, and letting it go when the board changes.</summary>
public sealed partial class GuidedMissile
{
    readonly List<(EventType Type, Action<EventInfo> Listener)> listening = [];

    static TargetAssistant Targets => InGameManager.Instance.TargetAssistant!;

    SlotObject? TargetCell => isTargetingBlock ? targetBlock is { IsOnBoard: true, obj.slot: var cell } ? cell : null : targetSlot;

    /// <summary>Where the target is in the world; null while the missile has none.</summary>
    public Vector3? getTargetPosition() => TargetCell?.Object.WorldPosition;

    /// <summary>Whether the missile has no target, or has lost it, and must look for another.</summary>
    public bool IsTargetMissing() => isTargetingBlock ? targetBlock is not { IsOnBoard: true, IsTransforming: false } : targetSlot == null;

    void ClearTarget()
    {
        if (targetBlock != null) Targets.RemoveFromTargetBlockList(targetBlock);
        Targets.RemoveFromTargetSlotList(targetSlot);
        (targetBlock, targetSlot) = (null, null);
    }

    /// <summary>
    /// Looks for a target. Returns whether the missile stays in the air: it has a target, or one may still come while blocks move.
    /// A missile that carries a special piece only circles at the first call, and looks from the second one on.
    /// </summary>
    bool ChooseTarget()
    {
        ClearTarget();
        if (crushAfterActivateKey != "" && !isTargetChanged) return true;
        if (!isTargetingBlock) isTargetingBlock = Targets.EndSpreadSlot(false);
        else if (crushAfterActivateKey != "") isTargetingBlock = !InGameManager.Instance.IsMissionCountOverZero(Floor_Paint.blockKey);

        if (isTargetingBlock) targetBlock = Targets.GetMissionTargetBlock(slot.index, Time.Frame, crushAfterActivateKey);
        else ChooseSlot();
        if (targetBlock == null && targetSlot == null) return !BoardManager.Instance.IsBoardStable();
        lastAngle = lastRotate = 0;
        PlanPath();
        MakeScale();
        return true;
    }

    void ChooseSlot()
    {
        targetSlot = Targets.GetMissionTargetSlot(slot.index, Time.Frame, crushAfterActivateKey);
        if (targetSlot?.ExistSpread() == true) Listen(EventType.CrushObstacleForSpreadPaint, DoTargetSlotMissing);
        if (targetSlot?.Blocks[Layer.Block] != null) Listen(EventType.GuidedMissileChangeTarget, DoTargetSlotMissing);
    }

    void Listen(EventType type, Action<EventInfo> listener)
    {
        if (listening.Exists(entry => entry.Type == type)) return;
        listening.Add((type, listener));
        InGameManager.Instance.AddEvent(type, listener);
    }

    void StopListening()
    {
        foreach (var (type, listener) in listening) InGameManager.Instance.RemoveEvent(type, listener);
        listening.Clear();
    }

    /// <summary>
    /// Lets go of the present target if it's a piece that no goal or blocker needs. Called when a cover was crushed, since a
    /// better target may have been under it.
    /// </summary>
    void DoBoardSearchableChanged(EventInfo info)
    {
        if (targetSlot != null || targetBlock is not { IsCommonBlock: true } target) return;
        var level = InGameManager.Instance;
        if (!level.IsMissionBlock(target) && level.CollectAssistant?.IsExistCollector(target.CollectKey) != true) ClearTarget();
    }

    /// <summary>
    /// Lets go of the target cell if it is painted, since another cell may need the missile more. Called when a cell was painted, or
    /// a block has gone that may have kept paint out.
    /// </summary>
    void DoTargetSlotMissing(EventInfo info)
    {
        if (targetSlot?.ExistSpread() == true) ClearTarget();
    }

    // Nothing in the game calls this yet.
    public Int2? getTargetIndex() => TargetCell?.index;
}
