using Velmorra.Engine;
using Velmorra.Framework;

namespace Module_3Match;

/// <summary>Checks that the numbers of the goals fit what the board holds and what falls in.</summary>
public partial class MaptoolManager
{
    public IEnumerator<Wait> CheckMapValidation()
    {
        yield return Wait.NextFrame;
        // If there is a message about the save, waits until the user has closed it.
        yield return Wait.Until(static () => !SystemDialog.IsUp);
        if (!aiTester.isPlaying && GetValidationErrors() is { Length: > 0 } errors) popupPanel.Show_ValidateChecker(errors);
    }

    /// <summary>A line for each goal whose number is wrong.</summary>
    public string GetValidationErrors()
    {
        var map = new MapData(GetGameJsonData());
        return string.Concat(blockMissionPanel.GetMissionList().Where(goal => !IsRight(goal.Block, goal.Goal, GoalSupply.Most(goal.Block, map)))
            .Select(goal => $"{goal.Block.GetType().Name} : 미션 개수가 맞지 않음\n"));
    }

    /// <summary>
    /// Whether a goal asks for exactly as many blocks as the level can give. Paint may be left over. Any number is right if the
    /// blocks come without end or can't be counted.
    /// </summary>
    static bool IsRight(Block goal, int count, int most) =>
        goal.IsCommonBlock || !goal.IsMapToolAutoTrackable || most == int.MaxValue || count == most || goal.IsSpread && count < most;
}
