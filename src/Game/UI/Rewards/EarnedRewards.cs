using Velmorra.Data;
using static Velmorra.Data.GameEndInfo;

namespace Velmorra.UI;

/// <summary>
/// Pays what won levels have earned. Each thing is crossed off in the frame that grants it, so it is paid once, whenever the
/// program ends.
/// </summary>
public static class EarnedRewards
{
    /// <summary>All goals of the cookie event are claimed.</summary>
    const int AllClaimed = 7;

    const int GiftSeconds = 1800;

    /// <summary>Without a show: what a closed program has left behind.</summary>
    /// <param name="toShow">The level whose earnings the player is about to see.</param>
    public static void PayLeftovers(GameEndInfo? toShow = null)
    {
        foreach (var won in Dues.Of<GameEndInfo>())
        {
            if (won == toShow || !won.isBooked) continue;
            PayCoins(won);
            PayFirstShow(won);
            // The pieces of a collection wait for the lobby, which pays its steps.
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

    /// <summary>The first level of a talent show brings a gift; nothing if this wasn't one.</summary>
    public static List<SpecReward> PayFirstShow(GameEndInfo won)
    {
        if (!won.firstEnterEvent.Remove(EventType.TalentShow)) return [];
        CrossOff(won);
        return GiveUnlimitedLives(EarnedBy.Talent);
    }

    /// <summary>Half an hour of them.</summary>
    public static List<SpecReward> GiveUnlimitedLives(EarnedBy earnedBy)
    {
        PlayerDataManager.GetSaveItem(ItemType.LifeUnlimitedSec, GiftSeconds, earnedBy, "RewardByTalent", "0");
        PlayerDataManager.SaveUserData(uploadServer: true);
        return [new() { item_id = (int)ItemType.LifeUnlimitedSec, reward_count = GiftSeconds }];
    }

    /// <summary>How many of an event's things the player really gets.</summary>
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

    /// <summary>They count from the level after the one at which the pass is introduced, and belong to no month that has ended.</summary>
    static int TakeKeys(int count)
    {
        if (PlayerDataManager.IsResetSeasonData() || !PlayerDataManager.IsSeasonPassOpen || PlayerDataManager.Level <= OptionDataManager.SeasonPassStartLevel) return 0;
        SeasonPassKeys.Gain(count);
        return count;
    }

    /// <summary>No more than the last goal asks for.</summary>
    static int TakeCookies(int count)
    {
        if (PlayerDataManager.Level <= OptionDataManager.PobbleCookieStartLevel
            || PlayerDataManager.GetRunningPobbleCookieData() is not { } cookies || cookies.status == AllClaimed) return 0;
        int top = SpecDataManager.Instance.GetPobbleCookieCollectionSpecs().Select(goal => goal.goal_value).DefaultIfEmpty().Max();
        count = Math.Clamp(top - cookies.mission_value, 0, count);
        if (count > 0) PlayerDataManager.UpdatePobbleCookieData(cookies.mission_value + count, cookies);
        return count;
    }

    /// <summary>What was paid, or taken away, leaves the list of dues.</summary>
    public static void CrossOff(GameEndInfo won)
    {
        if (won.IsPaid) Dues.Settle(won);
        else Dues.Keep(won);
    }
}
