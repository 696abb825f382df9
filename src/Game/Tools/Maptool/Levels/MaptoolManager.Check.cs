using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Whether the goals fit what the board holds and what falls in.</summary>
public partial class MaptoolManager
{
    public IEnumerator<Wait> CheckMapValidation()
    {
        yield return Wait.NextFrame;
        if (!aiTester.isPlaying && GetValidationErrors() is { Length: > 0 } errors) popupPanel.Show_ValidateChecker(errors);
    }

    /// <summary>A line for each goal whose number is wrong.</summary>
    public string GetValidationErrors()
    {
        var coming = new Dictionary<string, int>();
        // What a source drops first counts against the limit of its kind.
        var most = blockGeneratorPanel.GetGlobalGenerateBlocks();
        foreach (var (key, first) in board.GetAllPresetBlocks()) most[key] = most.TryGetValue(key, out int limit) && limit < 0 ? limit : Math.Max(limit, first);
        foreach (var (key, count) in most)
            coming[key.id!] = count < 0 || coming.GetValueOrDefault(key.id!) < 0 ? Endless : coming.GetValueOrDefault(key.id!) + count;
        return string.Concat(blockMissionPanel.GetMissionList().Where(goal => !IsRight(goal.Item1, goal.Item2, coming))
            .Select(goal => $"{goal.Item1.GetType().Name} : 미션 개수가 맞지 않음\n"));
    }

    const int Endless = -1;

    bool IsRight(Block goal, int count, Dictionary<string, int> coming)
    {
        if (goal.IsCommonBlock || !goal.IsMapToolAutoTrackable) return true;
        if (goal.IsSpread) return count <= board.GetRemainCountFloorPaintInSlot();
        int more = coming.GetValueOrDefault(goal.BlockID);
        // Some blocks hold several of what a goal asks for, or give it without end.
        long given = board.GetGivenCount(goal);
        return more == Endless || given >= int.MaxValue || count == given + more;
    }
}
