using Velmorra.Data;

namespace Velmorra.UI;

/// <summary>Keeps coins and unlimited lives out of the lobby's counters as long as a popup shows them, before they fly there.</summary>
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

    /// <summary>Leaves it to the flights, which are about to begin, to put the rewards back into the counters.</summary>
    public void Release() => coins = seconds = 0;

    /// <summary>
    /// Puts the rewards back into the counters, since the popup has closed. If a reward is flying to its counter now, the flight itself
    /// leaves it out until it lands.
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
