using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>A level that is only tried: it says how it ended, and nobody is paid.</summary>
sealed class MaptoolTestGame : InGameManager
{
    public required Label result;

    public override void OnGameClear()
    {
        result.Text = $"Won, with {move.Count} moves left";
        base.OnGameClear();
    }

    public override void OnGameOver() => result.Text = $"Lost; still to do: {string.Join(", ", missions.Where(goal => goal.count > 0).Select(goal => $"{BlockWords.NameOf(goal.block)} {goal.count}"))}";
}

/// <summary>Helps as strongly as the game does, whoever plays.</summary>
sealed class MaptoolTestHelp : DynamicBalanceAssistant
{
    public override float DynamicBalanceRate => Velmorra.Data.OptionDataManager.DynamicValue;
}
