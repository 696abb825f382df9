using Velmorra.Data;

namespace Velmorra.UI;

/// <summary>Keeps new coins and unlimited lives out of the lobby's counters while a popup still shows them.</summary>
public sealed class HeldRewards
{
    int coins, seconds;

    /// <param name="rewards">What the popup shows. The player's record has it already.</param>
    public void Hold(List<SpecReward> rewards)
    {
        coins = rewards.Where(static reward => reward.IsCoin).Sum(static reward => reward.reward_count);
        seconds = rewards.Where(static reward => (ItemType)reward.item_id == ItemType.LifeUnlimitedSec).Sum(static reward => reward.reward_count);
        PopupNeeds.Lobby.HoldCoins(coins);
        PopupNeeds.Lobby.HoldLives(seconds);
    }

    /// <summary>Hands the rewards over to the flight that is about to begin. The flight adds them to the counters when they land.</summary>
    public void Release() => coins = seconds = 0;

    /// <summary>
    /// Adds the rewards to their counters, because the popup has closed. A reward that is still flying is added when it lands.
    /// </summary>
    public void CatchUp()
    {
        if (coins != 0)
        {
            PopupNeeds.Lobby.HoldCoins(-coins);
            PopupNeeds.Lobby.CountCoins(0);
        }
        PopupNeeds.Lobby.HoldLives(-seconds);
        Release();
    }
}
