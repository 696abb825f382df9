/*
 * Changes the coins and stars in the player's record. The balance is changed before the event is
 * raised, so that listeners that read it find the new amount. Gains and spending are also
 * reported, while the setters only replace the balance and raise the event.
 */
namespace Velmorra.Data;

/// <summary>Coins and stars. Callers check the balance before they spend.</summary>
public static partial class PlayerDataManager
{
    public static void GainCoin(int coin, EarnedBy earnedBy, string atName, string atDetailName)
    {
        Record.coin += coin;
        PlayEvent(EventType.CoinChanged);
        PlayerNeeds.Reports.CoinEarned(coin, earnedBy, atName, atDetailName);
        SaveWithFrame();
    }

    public static void ConsumeCoin(int coin, ConsumeBy consumeBy, string atName, string atDetailName)
    {
        Record.coin -= coin;
        PlayEvent(EventType.CoinChanged);
        PlayerNeeds.Reports.CoinConsumed(coin, consumeBy, atName, atDetailName);
        // Goes out with each spending, not just the first.
        PlayerNeeds.Reports.Milestone("hard_currency_spent");
        SaveWithFrame();
    }

    /// <summary>
    /// Unlike GainCoin, this doesn't call SaveWithFrame, so saving the new star is left to the
    /// caller.
    /// </summary>
    public static void GainStar(int star, EarnedBy earnedBy)
    {
        Record.star += star;
        PlayEvent(EventType.StarChanged);
        PlayerNeeds.Reports.StarEarned(star);
    }

    public static void ConsumeStar(int count)
    {
        Record.star -= count;
        PlayerNeeds.Reports.StarConsumed(count);
        PlayEvent(EventType.StarChanged);
        SaveWithFrame();
    }

    // Nothing in the game calls these yet.
    public static void SetCoin(int amount)
    {
        // Replaces the balance instead of adding to it, without a report or a save.
        Record.coin = amount;
        PlayEvent(EventType.CoinChanged);
    }

    public static void SetStar(int count)
    {
        Record.star = count;
        PlayEvent(EventType.StarChanged);
    }
}
