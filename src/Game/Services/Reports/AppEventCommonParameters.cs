/*
 * Fills two dictionaries for an event, one with texts and one with numbers. AddAllCommonParameter
 * takes all enum members, while the two Set methods take a choice of them. The names are built
 * once, when the class is first used, and found by the member's number; the values are read anew
 * from PlayerDataManager and AppEventDataManager at each call.
 */
using System.Globalization;
using Velmorra.Data;

namespace Velmorra.Services;

/// <summary>
/// The values about the player that go with every event, as they are at that moment. Each is sent under its name in the enum, in small
/// letters.
/// </summary>
public static class AppEventCommonParameters
{
    static readonly AppEvent_ParamType[] texts = Enum.GetValues<AppEvent_ParamType>();
    static readonly AppEvent_ValueType[] values = Enum.GetValues<AppEvent_ValueType>();
    /// <summary>
    /// Static fields are set in the order they are written, so these must stay below the arrays
    /// they read. The position in the array serves as the key, which holds only while the enums
    /// count up from 0 without gaps or duplicates.
    /// </summary>
    static readonly string[] textKeys = [.. texts.Select(type => type.ToString().ToLowerInvariant())],
        valueKeys = [.. values.Select(type => type.ToString().ToLowerInvariant())];

    /// <summary>
    /// Entries that already have one of these names are overwritten, so an event's own value for
    /// such a name has to be added afterwards.
    /// </summary>
    public static void AddAllCommonParameter(Dictionary<string, string> parameters, Dictionary<string, object?> numbers)
    {
        SetCommonParamList(parameters, texts);
        SetCommonValueList(numbers, values);
    }

    /// <summary>
    /// Each chosen type gets the same text from Winning: "3" after three wins in a row, "-2" when
    /// there is no streak and the level was started twice. A new member with another meaning needs
    /// a case of its own.
    /// </summary>
    public static void SetCommonParamList(Dictionary<string, string> parameters, params ReadOnlySpan<AppEvent_ParamType> chosen)
    {
        foreach (var type in chosen) parameters[textKeys[(int)type]] = Winning().ToString(CultureInfo.InvariantCulture);
    }

    public static void SetCommonValueList(Dictionary<string, object?> numbers, params ReadOnlySpan<AppEvent_ValueType> chosen)
    {
        // A type without a value adds no entry, and an entry of that name that is there already
        // stays as it was.
        foreach (var type in chosen)
            if (Read(type) is { } value) numbers[valueKeys[(int)type]] = value;
    }

    /// <summary>
    /// A new member of the enum is left out of events until it gets an arm here, since the default
    /// is null. Both rankings send the same number. The names of items differ from the game's own:
    /// the dart amount counts BoosterHBomb, and the rocket amount PreBoosterHBomb.
    /// </summary>
    static object? Read(AppEvent_ValueType type) => type switch
    {
        AppEvent_ValueType.USER_ID => PlayerDataManager.UserID,
        AppEvent_ValueType.USER_RANKING or AppEvent_ValueType.USER_RANKING_WORLD => PlayerDataManager.myRankIdx,
        AppEvent_ValueType.PAY_COUNT => AppEventDataManager.appEventUserData.pay_count,
        AppEvent_ValueType.PAY_AMOUNT => AppEventDataManager.appEventUserData.pay_amount,
        AppEvent_ValueType.TOTAL_PLAY_TIME => AppEventDataManager.appEventUserData.total_play_time,
        AppEvent_ValueType.DAILY_VISIT_COUNT => AppEventDataManager.appEventUserData.daily_visit_count,
        AppEvent_ValueType.SINCE_JOIN_DATE => AppEventDataManager.GetSinceJoinDate(),
        AppEvent_ValueType.TOTAL_SESSION_COUNT => AppEventDataManager.appEventUserData.total_session_count,
        AppEvent_ValueType.USER_LEVEL => PlayerDataManager.Level,
        AppEvent_ValueType.STATE_HEART_INFINITY => PlayerDataManager.RemainUnlimitedLifeSecond > 0 ? 1 : 0,
        AppEvent_ValueType.BEST_EPISODE => PlayerDataManager.CurrentEpisode,
        AppEvent_ValueType.CURRENT_HARD_CURRENCY => PlayerDataManager.Coin,
        AppEvent_ValueType.USER_STAR_AMOUNT => PlayerDataManager.Star,
        AppEvent_ValueType.USER_HEART_AMOUNT => PlayerDataManager.Life,
        AppEvent_ValueType.USER_HAMMER_AMOUNT => Count(ItemType.BoosterHammer),
        AppEvent_ValueType.USER_DART_AMOUNT => Count(ItemType.BoosterHBomb),
        AppEvent_ValueType.USER_ROLLER_AMOUNT => Count(ItemType.BoosterVBomb),
        AppEvent_ValueType.USER_SHUFFLE_AMOUNT => Count(ItemType.BoosterShuffle),
        AppEvent_ValueType.USER_ROCKET_AMOUNT => Count(ItemType.PreBoosterHBomb),
        AppEvent_ValueType.USER_TNT_AMOUNT => Count(ItemType.PreBoosterSimpleBomb),
        AppEvent_ValueType.USER_WILD_AMOUNT => Count(ItemType.PreBoosterRainbow),
        AppEvent_ValueType.USER_PAY_TIER => PlayerDataManager.user_pu_tier,
        AppEvent_ValueType.GUILD_ID => PlayerDataManager.guild_id,
        AppEvent_ValueType.USER_TOKEN_AMOUNT => Count(ItemType.photo_album_ticket),
        _ => null,
    };

    /// <summary>
    /// How many levels the player has won in a row. After a loss: how often the present level was started, as a negative number.
    /// </summary>
    static int Winning() => PlayerDataManager.LevelSuccessCount > 0 ? PlayerDataManager.LevelSuccessCount : -Math.Max(0, PlayerDataManager.LevelTryCount);

    static long Count(ItemType item) => PlayerDataManager.GetItemCount(item);

    // Nothing in the game calls this yet.
    public static string GetPlatformName() => "Mobile Android";
}
