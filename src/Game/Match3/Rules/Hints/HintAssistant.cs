using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Shows a move to a player who has been idle for a while.</summary>
public sealed class HintAssistant : Component
{
    const float NudgeDelay = 0.667f;
    static readonly Direction[] ways = [Direction.Up, Direction.Right];

    public float hintTime;
    public HintList hintList = new();

    /// <summary>Whether <see cref="hintList"/> holds the moves of the board as it is now.</summary>
    public bool findFlag;
    public bool isHintOn = true;

    public void Initialize()
    {
        Clear();
        StopRoutines();
        Run(HintRoutine());
    }

    public void InitializeEvent() => InGameManager.Instance.AddEvent(InGameManager.EventType.DeSpawn, _ => Clear());

    public void Clear()
    {
        findFlag = false;
        hintTime = 0;
        hintList.Clear();
    }

    /// <summary>
    /// Whether something else keeps the player from moving, such as a booster that waits for its cell. No hint is shown then.
    /// </summary>
    static bool IsHeld => BoardManager.Instance.inputHolders.Count > 0;
    bool IsOver => !hintList.IsHintExist || IsHeld;

    public bool IsCurrentHintExist() => findFlag && hintList.IsHintExist;

    /// <summary>
    /// Finds all moves that make a match or a combination, in random order. Moves that make a special piece are also listed apart,
    /// the best first. Uses the board's own random numbers.
    /// </summary>
    public HintList GetHintList()
    {
        var result = new HintList();
        foreach (var cell in BoardManager.Instance.slotList)
            foreach (var hint in GetHint(cell)) result.Add(hint);
        result.hints = Util.Shuffle(result.hints);
        result.specialHints = [.. Util.Shuffle(result.specialHints).OrderBy(hint => hint.match.priority)];
        findFlag = true;
        return result;
    }

    /// <summary>The moves between a cell and its upper and right neighbours.</summary>
    public List<Hint> GetHint(SlotObject slotA)
    {
        var found = new List<Hint>();
        if (!slotA.IsSearchable() || !slotA.IsStable()) return found;
        foreach (var way in ways)
        {
            if (slotA.connectedSlots[way] is not { } b || !b.IsStable()) continue;
            if (InGameManager.Instance.SwapAssistant!.GetSwapInfoWithFakeSwap(slotA, b) is not { } info) continue;
            if (info.mixType != null)
                found.Add(new(slotA, b, new() { targetBlocks = [slotA.Blocks[Layer.Block]!, b.Blocks[Layer.Block]!] }, info.mixType));
            else if (info.matchA != null) found.Add(Moved(b, slotA, info.matchA));
            else if (info.matchB != null) found.Add(Moved(slotA, b, info.matchB));
        }
        return found;
    }

    /// <summary>
    /// Makes the hint for a move that makes a match. In the list of matched blocks, the piece that moves in replaces the
    /// piece that moves away.
    /// </summary>
    static Hint Moved(SlotObject from, SlotObject to, Match.Result match)
    {
        if (to.Blocks[Layer.Block] is { } leaving) match.targetBlocks.Remove(leaving);
        if (from.Blocks[Layer.Block] is { } arriving) match.targetBlocks.Add(arriving);
        return new(from, to, match);
    }

    IEnumerator<Wait> HintRoutine()
    {
        while (true)
        {
            var level = InGameManager.Instance;
            if (level.state != InGameManager.GameState.Pause && level.TutorialAssistant is not { IsActive: true } && isHintOn && !IsHeld)
            {
                bool idle = hintTime >= Global.HintDealy;
                if (idle && !findFlag && !BoardManager.Instance.isInputLock && BoardManager.Instance.IsBoardStable()) hintList = GetHintList();
                if (idle && hintList.IsHintExist)
                {
                    yield return Run(ShowHint());
                    hintTime = 0;
                }
                hintTime += Time.Delta;
            }
            yield return Wait.NextFrame;
        }
    }

    IEnumerator<Wait> ShowHint()
    {
        if (InGameManager.Instance.state == InGameManager.GameState.Stop || hintList.Get() is not { } hint) yield break;
        var from = hint.fromSlot.Blocks[Layer.Block];
        var nudge = (hint.toSlot.index - hint.fromSlot.index).ToVector() * (Global.SlotOffset * 0.2f);
        from?.ShowHintMovementAnimation(new Vector3(nudge, 0), NudgeDelay * 0.5f);
        BlockObject[] glowing = [.. hint.match.targetBlocks];
        foreach (var block in glowing) block.ShowHintGlowAnimation();
        Effect[] lit = hint.match.targetSlots.Count > 3 ? LightUp(hint) : [];

        for (float shown = 0; shown < NudgeDelay * 3 && !IsOver; shown += Time.Delta) yield return Wait.NextFrame;

        from?.StopHintMovementAnimation();
        from?.StopHintGlowAnimation();
        foreach (var block in glowing) block.StopHintGlowAnimation();
        if (!IsOver) yield break;
        foreach (var glow in lit) glow.OnDespawn();
    }

    /// <summary>Lights up the cells in which the pieces for a special piece will lie after the move.</summary>
    static Effect[] LightUp(Hint hint) =>
    [
        .. hint.match.targetSlots.Where(slot => slot != hint.fromSlot).Append(hint.toSlot).Distinct()
            .Select(cell => BoardManager.Instance.CreateEffect(cell.index, "HintSlot", "", NudgeDelay * 4)).OfType<Effect>(),
    ];
}
