using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>Greets a player who has just started the game with one line of text, unless there is something larger to see.</summary>
public sealed partial class UIManagerLobby
{
    const float GreetAfter = 0.8f;

    IEnumerator<Wait> Greet()
    {
        yield return Wait.Until(() => IsUncovered && !SceneControlManager.Instance.IsChanging);
        yield return Wait.Seconds(GreetAfter);
        // A message about a loss is always shown, but only after everything else.
        if (LossTerm() != null) yield return HandsFree;
        if (!AreHandsFree) yield break;
        if (LossTerm() is { } loss) Say(loss);
        else if (HomeSteps.IsGiftDue()) Say("Lobby_GiftToday");
    }

    /// <summary>
    /// The text about what the player has lost by leaving in the middle of a level; null if nothing was lost, or it was restored.
    /// </summary>
    static string? LossTerm() => (PlayerDataManager.HasLostLife, PlayerDataManager.hasLostStreak) switch
    {
        (true, true) => "Lobby_LifeAndStreakLost",
        (true, false) => "Lobby_LifeLost",
        (false, true) => "Lobby_StreakLost",
        _ => null,
    };
}
