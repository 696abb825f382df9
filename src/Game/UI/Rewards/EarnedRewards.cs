using Velmorra.Data;
using static Velmorra.Data.GameEndInfo;

namespace Velmorra.UI;

/// <summary>
/// Pays out what the player has earned in won levels. Each reward is paid and removed from the pending ones in the same frame, so that it
/// is paid exactly once.
/// </summary>
public static class EarnedRewards
{
    /// <summary>The status of the cookie event when all its goals are claimed.</summary>
    const int AllClaimed = 7;

    const int GiftSeconds = 1800;

    /// <summary>
    /// Pays out rewards of earlier levels that are still pending, for example because the program was closed. Nothing is shown.
    /// </summary>
    /// <param name="toShow">A level to leave out, since the player is about to see its rewards.</param>
    public static void PayLeftovers(GameEndInfo? toShow = null)
    {
        foreach (var won in Dues.Of<GameEndInfo>())
        {
            if (won == toShow || !won.isBooked) continue;
            PayCoins(won);
            PayFirstShow(won);
            // Block collections are left out. The lobby counts their pieces, and pays the rewards for them.
            foreach (var type in won.eventCoinCount.Keys.ToArray())
                if (type != EventType.BlockCollect) Pay(won, type);
        }
    }

    public static int PayCoins(GameEndInfo won)
    {
        int coins = won.coinCount;
        if (coins == 0) return 0;
        won.coinCount = 0;
        PlayerDataManager.GetSaveItem(ItemType.Coin, coins, EarnedBy.LevelClear, "RewardByClear", "RewardByClear");
        CrossOff(won);
        return coins;
    }

    /// <summary>Pays the gift for the first level of a talent show. Returns nothing if the won level wasn't the first.</summary>
    public static List<SpecReward> PayFirstShow(GameEndInfo won)
    {
        if (!won.firstEnterEvent.Remove(EventType.TalentShow)) return [];
        CrossOff(won);
        return GiveUnlimitedLives(EarnedBy.Talent);
    }

    /// <summary>Gives the player half an hour of unlimited lives.</summary>
    public static List<SpecReward> GiveUnlimitedLives(EarnedBy earnedBy)
    {
        PlayerDataManager.GetSaveItem(ItemType.LifeUnlimitedSec, GiftSeconds, earnedBy, "RewardByTalent", "0");
        PlayerDataManager.SaveUserData(uploadServer: true);
        return [new() { item_id = (int)ItemType.LifeUnlimitedSec, reward_count = GiftSeconds }];
    }

    /// <summary>
    /// Pays what a level has earned for an event. Returns how many points the player really gets. Only keys and cookies are added to the
    /// player's record here. The server counts tiaras and cups, and the caller adds the pieces of a block collection.
    /// </summary>
    public static int Pay(GameEndInfo won, EventType type)
    {
        int count = won.eventCoinCount.GetValueOrDefault(type);
        if (count == 0) return 0;
        won.eventCoinCount[type] = 0;
        if (type == EventType.SeasonPass) count = TakeKeys(count);
        else if (type == EventType.DidavezArerur) count = TakeCookies(count);
        else if (type == EventType.BlockCollect && MNTimer.HasEnded(won.collectionEnd)) count = 0;
        CrossOff(won);
        return count;
    }

    /// <summary>
    /// Adds keys to the monthly pass, and returns how many were added. None are added before the pass is introduced, or after its month has
    /// ended.
    /// </summary>
    static int TakeKeys(int count)
    {
        if (PlayerDataManager.IsResetSeasonData() || !PlayerDataManager.IsSeasonPassOpen || PlayerDataManager.Level <= OptionDataManager.SeasonPassStartLevel)
            return 0;
        SeasonPassKeys.Gain(count);
        return count;
    }

    /// <summary>Adds cookies to their event, but no more than its last goal asks for. Returns how many were added.</summary>
    static int TakeCookies(int count)
    {
        if (PlayerDataManager.Level <= OptionDataManager.PobbleCookieStartLevel
            || PlayerDataManager.GetRunningPobbleCookieData() is not { } cookies || cookies.status == AllClaimed) return 0;
        int top = SpecDataManager.Instance.GetPobbleCookieCollectionSpecs().Select(goal => goal.goal_value).DefaultIfEmpty().Max();
        count = Math.Clamp(top - cookies.mission_value, 0, count);
        if (count > 0) PlayerDataManager.UpdatePobbleCookieData(cookies.mission_value + count, cookies);
        return count;
    }

    /// <summary>
    /// Saves what a won level still has to pay. Once everything is paid, removes the level from the list of pending rewards.
    /// </summary>
    public static void CrossOff(GameEndInfo won)
    {
        if (won.IsPaid) Dues.Settle(won);
        else Dues.Keep(won);
    }
}
