using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>One line for a player who has just started the game, unless there is something larger to see.</summary>
public sealed partial class UIManagerLobby
{
    const float GreetAfter = 0.8f;

    IEnumerator<Wait> Greet()
    {
        yield return Wait.Until(() => IsUncovered && !SceneControlManager.Instance.IsChanging);
        yield return Wait.Seconds(GreetAfter);
        // What was lost is told however much else there is to see.
        if (LossTerm() != null) yield return HandsFree;
        if (!AreHandsFree) yield break;
        if (LossTerm() is { } loss) Say(loss);
        else if (HomeSteps.IsGiftDue()) Say("Lobby_GiftToday");
    }

    /// <summary>What it has cost to leave in the middle of a level, and is still gone; null if the player did no such thing.</summary>
    static string? LossTerm() => (PlayerDataManager.HasLostLife, PlayerDataManager.hasLostStreak) switch
    {
        (true, true) => "Lobby_LifeAndStreakLost",
        (true, false) => "Lobby_LifeLost",
        (false, true) => "Lobby_StreakLost",
        _ => null,
    };
}
