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
        if (!AreHandsFree) yield break;
        if (PlayerDataManager.hasAbandonedLevel) Say("Lobby_LifeLost");
        else if (HomeSteps.IsGiftDue()) Say("Lobby_GiftToday");
    }
}
