using Velmorra.Data;

namespace Velmorra.UI;

/// <summary>Coins that a popup shows before they fly home: the counter waits for them.</summary>
public sealed class HeldCoins
{
    int count;

    /// <param name="rewards">In the player's record already.</param>
    public void Hold(List<SpecReward> rewards)
    {
        count = rewards.Where(static reward => reward.IsCoin).Sum(static reward => reward.reward_count);
        PopupNeeds.Lobby.HoldCoins(count);
    }

    /// <summary>They are about to fly.</summary>
    public void Release() => count = 0;

    /// <summary>The popup was swept away, and nothing will fly.</summary>
    public void CatchUp()
    {
        if (count == 0) return;
        PopupNeeds.Lobby.HoldCoins(-count);
        PopupNeeds.Lobby.CountCoins(count = 0);
    }
}
