using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A frog that changes places with a piece beside it after each of the player's moves. Without such a piece it melts.</summary>
public sealed class Block_ChocolateFrog : NudgedBlock
{
    /// <summary>The event that a frog has left the board. If it was the last one, the pond sends another.</summary>
    public const string DespawnEvent = "chocoFrogDespawn";

    static readonly InGameManager.EventType[] moves = [InGameManager.EventType.Swap, InGameManager.EventType.Click];

    /// <summary>Whether the frog still has to leap after a move of the player. It leaps once the pieces beside it are at rest.</summary>
    bool isSwapping;

    /// <summary>Whether the frog is in the air, between two cells.</summary>
    public bool IsLeaping { get; private set; }

    public override string BlockID => "O29";
    public override Block Clone() => new Block_ChocolateFrog();

    public override void OnEnable()
    {
        base.OnEnable();
        isSwapping = IsLeaping = false;
        foreach (var move in moves) InGameManager.Instance.AddEvent(move, OnMove);
    }

    public override void OnHide(CrushInfo info)
    {
        PlayEffect("Crush");
        base.OnHide(info);
        StopListening();
    }

    public override void OnDespawn()
    {
        base.OnDespawn();
        StopListening();
        InGameManager.Instance.InvokeCustomEvent(DespawnEvent, "");
    }

    void StopListening()
    {
        BoardManager.Instance.leapers.Remove(this);
        foreach (var move in moves) InGameManager.Instance.RemoveEvent(move, OnMove);
    }

    void OnMove(EventInfo info)
    {
        if (info.isSuccess && IsOnBoard) obj!.Run(FrogMoveRoutine());
    }

    IEnumerator<Wait> FrogMoveRoutine()
    {
        if (isSwapping) yield break;
        isSwapping = true;
        BoardManager.Instance.leapers.Add(this);
        // The frog waits until no special piece is at work and the pieces beside it are at rest. Until then it can still be hit.
        do yield return Wait.NextFrame;
        while (IsOnBoard && (BoardManager.Instance.workingActivates.Count > 0 || !CanLeap()));
        if (!IsOnBoard || level < 1) yield break;

        var cell = obj!.slot!;
        var near = cell.connectedSlots.Cardinals.FindAll(IsPiece);
        KTRandom.UniversalShuffle(near);
        var swaps = InGameManager.Instance.SwapAssistant;
        isSwapping = false;
        if (near.Count == 0) obj.Run(Crush(new(null, nearCrush: false)));
        else if (swaps != null)
        {
            IsLeaping = true;
            yield return swaps.Run(swaps.SwapByForce(cell, near[0]));
            IsLeaping = false;
        }
        // If the player has moved again during the leap, the frog leaps once more.
        if (!isSwapping) BoardManager.Instance.leapers.Remove(this);
    }

    /// <summary>Whether the frog can leap now. It waits while pieces beside it are falling, or may still fall there.</summary>
    bool CanLeap()
    {
        var cell = obj!.slot!;
        bool any = false;
        foreach (var way in Directions.Cardinal)
        {
            if (cell.connectedSlots[way] is not { } next || !IsPiece(next)) continue;
            if (!next.IsStable()) return false;
            any = true;
        }
        return any ? cell.IsStable() : BoardManager.Instance.IsBoardStable();
    }

    static bool IsPiece(SlotObject cell) => cell.Blocks[Layer.Block]?.info?.IsCommonBlock == true;
}
