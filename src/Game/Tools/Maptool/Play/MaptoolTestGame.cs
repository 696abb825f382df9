using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>A test play of a level: shows how it ended, and pays no reward.</summary>
sealed class MaptoolTestGame : InGameManager
{
    public required Label result;

    public override void OnGameClear()
    {
        result.Text = $"Won, with {move.Count} moves left";
        base.OnGameClear();
    }

    public override void OnGameOver() => result.Text =
        $"Lost; still to do: {string.Join(", ", missions.Where(goal => goal.count > 0).Select(goal => $"{BlockWords.NameOf(goal.block)} {goal.count}"))}";
}

/// <summary>Helps a player who falls behind as strongly as the game's tables say. The game itself helps only some players.</summary>
sealed class MaptoolTestHelp : DynamicBalanceAssistant
{
    public override float DynamicBalanceRate => Velmorra.Data.OptionDataManager.DynamicValue;
}
