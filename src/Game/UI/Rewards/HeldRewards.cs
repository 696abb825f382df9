using Velmorra.Data;

namespace Velmorra.UI;

/// <summary>Coins and unlimited lives that a popup shows before they fly home: their counters wait for them.</summary>
public sealed class HeldRewards
{
    int coins, seconds;

    /// <param name="rewards">In the player's record already.</param>
    public void Hold(List<SpecReward> rewards)
    {
        coins = rewards.Where(static reward => reward.IsCoin).Sum(static reward => reward.reward_count);
        seconds = rewards.Where(static reward => (ItemType)reward.item_id == ItemType.LifeUnlimitedSec).Sum(static reward => reward.reward_count);
        PopupNeeds.Lobby.HoldCoins(coins);
        PopupNeeds.Lobby.HoldLives(seconds);
    }

    /// <summary>They are about to fly.</summary>
    public void Release() => coins = seconds = 0;

    /// <summary>The popup was swept away, and nothing will fly.</summary>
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
