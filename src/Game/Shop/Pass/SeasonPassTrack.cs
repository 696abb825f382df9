using System.Globalization;
using Velmorra.Data;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>The gifts along the month's track: at each level one for everybody, and a better one for owners of the pass.</summary>
public static class SeasonPassTrack
{
    const string PaidFor = "PurchaseByPass";
    const int LivesOfPass = 8;

    /// <summary>The state of a gift on the track. A newly reached level only counts once the track has shown it.</summary>
    public static PassGift StateOf(int level, bool isNomal)
    {
        if (level > PlayerDataManager.currentSeasonLevel) return PassGift.Ahead;
        if (!isNomal && !PlayerDataManager.IsSeasonPass) return PassGift.Locked;
        int column = Column(isNomal);
        if (PlayerDataManager.GetSeasonPassData(level).Find(entry => entry.is_season_pass == column) is not { } gift) return PassGift.None;
        if (gift.is_reward == 1) return PassGift.Claimed;
        return PlayerDataManager.isResetSeasonPass ? PassGift.None : PassGift.Claimable;
    }

    /// <summary>The gifts that an owner of the pass can take at once: those of all reached levels, except gifts already taken.</summary>
    public static List<SpecReward> Waiting() =>
    [
        .. Enumerable.Range(1, Math.Max(0, PlayerDataManager.SeasonPass))
            .Where(static level => PlayerDataManager.GetSeasonPassData(level).Exists(static gift => gift is { is_season_pass: 1, is_reward: 0 }))
            .SelectMany(GiftsOfOwner),
    ];

    /// <summary>What an owner of the pass gets at a level. Nothing for a level after the last one.</summary>
    public static List<SpecReward> GiftsOfOwner(int level) =>
        SeasonPassKeys.Steps.ElementAtOrDefault(level) is { } step ? SpecDataManager.Instance.GetRewardDataList(step.pass_reward_group_id) : [];

    /// <summary>Gives the player a gift and returns what it held; nothing if it can't be taken.</summary>
    public static List<SpecReward> Claim(int level, bool isNomal)
    {
        // If the month has just ended, its remaining gifts are paid out all together.
        if (PlayerDataManager.IsResetSeasonData() || StateOf(level, isNomal) != PassGift.Claimable) return [];
        var row = SeasonPassKeys.Steps[level];
        var rewards = SpecDataManager.Instance.GetRewardDataList(isNomal ? row.reward_group_id : row.pass_reward_group_id);
        PlayerDataManager.GetSaveItems(rewards, EarnedBy.SeasonPass, isNomal ? "RewardByPass" : PaidFor, level.ToString(CultureInfo.InvariantCulture));
        PlayerDataManager.UpdateSeasonPassData(level, Column(isNomal), 1);
        PlayerDataManager.SaveUserData(uploadServer: true);
        return rewards;
    }

    /// <summary>Gives the player the pass, which lasts until the month ends, and fills up the lives.</summary>
    /// <param name="extras">What the purchase brings besides the pass. Only unlimited lives are given here.</param>
    internal static void Activate(List<SpecReward> extras)
    {
        // These lives are the pass's gift for the first level, so that gift is marked as taken.
        PlayerDataManager.UpdateSeasonPassData(0, Column(isNomal: false), 1);
        PlayerDataManager.SetSeasonPass(1);
        PlayerDataManager.GainLife(LivesOfPass, canOver: false, EarnedBy.SeasonPass, PaidFor, "0");
        foreach (var extra in extras.FindAll(static extra => extra.item_id == (int)ItemType.LifeUnlimitedSec))
            PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, extra.reward_count, EarnedBy.SeasonPass, PaidFor, "0");
        PlayerDataManager.isBuySeasonPass = true;
        HomeNeeds.Team.GiveGifts();
    }

    static int Column(bool isNomal) => isNomal ? 0 : 1;
}
