using System.Globalization;
using Velmorra.Data;

namespace Velmorra.Services;

/// <summary>What every event tells of the player at its moment.</summary>
public static class AppEventCommonParameters
{
    static readonly (string Key, Func<object> Read)[] values =
    [
        ("user_id", () => PlayerDataManager.UserID),
        ("user_ranking", () => PlayerDataManager.myRankIdx),
        ("user_ranking_world", () => PlayerDataManager.myRankIdx),
        ("pay_count", () => AppEventDataManager.appEventUserData.pay_count),
        ("pay_amount", () => AppEventDataManager.appEventUserData.pay_amount),
        ("total_play_time", () => AppEventDataManager.appEventUserData.total_play_time),
        ("daily_visit_count", () => AppEventDataManager.appEventUserData.daily_visit_count),
        ("since_join_date", () => AppEventDataManager.GetSinceJoinDate()),
        ("total_session_count", () => AppEventDataManager.appEventUserData.total_session_count),
        ("user_level", () => PlayerDataManager.Level),
        ("state_heart_infinity", () => PlayerDataManager.RemainUnlimitedLifeSecond > 0 ? 1 : 0),
        ("best_episode", () => PlayerDataManager.CurrentEpisode),
        ("current_hard_currency", () => PlayerDataManager.Coin),
        ("user_star_amount", () => PlayerDataManager.Star),
        ("user_heart_amount", () => PlayerDataManager.Life),
        ("user_hammer_amount", () => Count(ItemType.BoosterHammer)),
        ("user_dart_amount", () => Count(ItemType.BoosterHBomb)),
        ("user_roller_amount", () => Count(ItemType.BoosterVBomb)),
        ("user_shuffle_amount", () => Count(ItemType.BoosterShuffle)),
        ("user_rocket_amount", () => Count(ItemType.PreBoosterHBomb)),
        ("user_tnt_amount", () => Count(ItemType.PreBoosterSimpleBomb)),
        ("user_wild_amount", () => Count(ItemType.PreBoosterRainbow)),
        ("user_pay_tier", () => PlayerDataManager.user_pu_tier),
        ("guild_id", () => PlayerDataManager.guild_id),
        ("user_token_amount", () => Count(ItemType.photo_album_ticket)),
    ];

    public static void AddAllCommonParameter(Dictionary<string, string> parameters, Dictionary<string, object?> numbers)
    {
        parameters["winning"] = Winning().ToString(CultureInfo.InvariantCulture);
        foreach (var (key, read) in values) numbers[key] = read();
    }

    /// <summary>Wins in a row; below 0, losses at the present level.</summary>
    static int Winning() => PlayerDataManager.LevelSuccessCount > 0 ? PlayerDataManager.LevelSuccessCount : -Math.Max(0, PlayerDataManager.LevelTryCount);

    static long Count(ItemType item) => PlayerDataManager.GetItemCount(item);
}
