/*
 * Turns named rows of the option table into typed values for the rest of the game. Each property
 * passes its table key and a default to one of two readers, which ask SpecDataManager for the
 * row's text. The whole-number reader also parses that text, while the other hands it on as it is.
 * Nothing is cached or checked against a range here, so two reads can differ if the table changes
 * between them, and callers get whatever number the table holds.
 */
using System.Globalization;

namespace Velmorra.Data;

/// <summary>
/// The tuning values of the game. Each is read from the option table at every call, so a new table takes effect at once. If the
/// table lacks a value, the default here is used.
/// </summary>
public static class OptionDataManager
{
    public static int CommonPinataStartLevel => GetOptionFromSpec_Int("COMMON_PINATA_START_LEVEL", 7);
    public static int LifeRecoverTime => GetOptionFromSpec_Int("LIFE_RECOVER_TIME", 1800);
    public static int LifeMaxCount => GetOptionFromSpec_Int("LIFE_MAX_COUNT", 5);
    /// <summary>
    /// Passed on as the table's number, not as a yes or no; without a usable row it is 0.
    /// </summary>
    public static int ABTestOn => GetOptionFromSpec_Int("ABTEST_ON", 0);
    public static string ABTestName => GetOptionFromSpec_String("ABTEST_NAME", "");
    public static int ABPoolCount => GetOptionFromSpec_Int("ABTEST_POOL_COUNT", 2);
    /// <summary>
    /// The default is an argument, so GameSettings.Current is read at each call, even when the
    /// table has a value.
    /// </summary>
    public static string CSMail => GetOptionFromSpec_String("CSMAIL", GameSettings.Current.supportMail);
    public static int ContinueCoinPrice => GetOptionFromSpec_Int("CONTINUE_COIN_PRICE", 500);
    public static int PobbleGiftStartLevel => GetOptionFromSpec_Int("POBBLE_GIFT_START_LEVEL", 31);
    public static int DefaultCoin => GetOptionFromSpec_Int("DEFAULT_COIN", 1000);
    /// <summary>
    /// Looked up apart from LifeMaxCount, so a table that changes one leaves the other as it was.
    /// Both defaults are 5.
    /// </summary>
    public static int DefaultLife => GetOptionFromSpec_Int("DEFAULT_LIFE", 5);
    public static int DefaultPrebooster => GetOptionFromSpec_Int("DEFAULT_PREBOOSTER_COUNT", 0);
    public static int DefaultInGamebooster => GetOptionFromSpec_Int("DEFAULT_INGAMEBOOSTER_COUNT", 0);
    public static int DefaultLevelClearCoin => GetOptionFromSpec_Int("LEVEL_CLEAR_DEFAULT_COIN", 5);
    public static int CollectionStartLevel => GetOptionFromSpec_Int("COLLECTION_START_LEVEL", 9);
    public static int DynamicHurdleProb => GetOptionFromSpec_Int("DYNAMIC_HURDLE_PROB", 100);
    public static int DynamicRevisitApplyLevel => GetOptionFromSpec_Int("DYNAMIC_REVISIT_APPLYLEVEL", 3);
    public static int DynamicRevisitProb => GetOptionFromSpec_Int("DYNAMIC_REVISIT_PROB", 100);
    public static int DynamicRevisitDays => GetOptionFromSpec_Int("DYNAMIC_REVISIT_DAYS", 3);
    public static int DynamicRetryCount => GetOptionFromSpec_Int("DYNAMIC_RETRY_COUNT", 5);
    public static int DynamicRetryProb => GetOptionFromSpec_Int("DYNAMIC_RETRY_PROB", 20);
    public static int DynamicDefaultProb => GetOptionFromSpec_Int("DYNAMIC_DEFAULT_PROB", 15);
    public static int DynamicEpisodeProb => GetOptionFromSpec_Int("DYNAMIC_EPISODE_PROB", 25);
    public static int DynamicEpisodeApplyLevel => GetOptionFromSpec_Int("DYNAMIC_EPISODE_APPLYLEVEL", 3);
    public static int DynamicValue => GetOptionFromSpec_Int("DYNAMIC_VALUE", 2);
    public static int RankTimer => GetOptionFromSpec_Int("RANK_TIMER", 300);
    public static int SeasonPassStartLevel => GetOptionFromSpec_Int("SEASONPASS_START_LEVEL", 36);
    public static int TalentShowStartLevel => GetOptionFromSpec_Int("TALENTSHOW_START_LEVEL", 36);
    public static int TalentShowRankSetWaitTime => GetOptionFromSpec_Int("TALENTSHOW_RANKSET_WAITTIME", 120);
    public static int PobbleCookieStartLevel => GetOptionFromSpec_Int("POBBLE_COOKIE_START_LEVEL", 29);
    public static int MaxSeasonKey => GetOptionFromSpec_Int("MAX_SEASON_KEY", 10);
    public static int MaxSeasonCoin => GetOptionFromSpec_Int("MAX_SEASON_COIN", 5000);
    public static int LeagueMoveCountDeclineProb => GetOptionFromSpec_Int("LEAGUE_MOVE_COUNT_DECLINE_PROB", 10);
    public static int Ingame_Gameend_Unskippable_Level => GetOptionFromSpec_Int("INGAME_GAMEEND_UNSKIPPABLE_LEVEL", 10);
    public static int Default_Max_Guild_User_Count => GetOptionFromSpec_Int("DEFAULT_MAX_GUILD_USER_COUNT", 10);
    /// <summary>
    /// The table key has no DEFAULT_ prefix, unlike the key of the guild's user count. A row named
    /// after the property would not be found.
    /// </summary>
    public static int Default_Guild_Create_Level => GetOptionFromSpec_Int("GUILD_CREATE_LEVEL", 21);
    public static int Default_Guild_Create_Price => GetOptionFromSpec_Int("GUILD_CREATE_PRICE", 100);
    public static int Default_PhotoAlbum_Heart => GetOptionFromSpec_Int("PHOTOALBUM_DUPLICATION_HEART_TIME", 900);
    public static int Default_Skip_Levelt => GetOptionFromSpec_Int("SKIP_LEVEL", 21);
    public static int Default_Speed_Value => GetOptionFromSpec_Int("SPEED_VALUE", 5);

    /// <summary>
    /// A missing row, text that isn't a whole number and a number too large for an int all give the
    /// default. "1800" gives 1800 and " -5 " gives -5, because surrounding spaces and a leading
    /// sign are allowed, but "1,800", "1.5" and "3000000000" fall back. The invariant culture keeps
    /// the result the same under any regional settings of the device.
    /// </summary>
    public static int GetOptionFromSpec_Int(string optionName, int defaultData) =>
        int.TryParse(SpecDataManager.Instance.GetOptionData(optionName), NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)
            ? value
            : defaultData;

    /// <summary>
    /// Only null gives the default. An empty text in the table counts as a value and is returned.
    /// </summary>
    public static string GetOptionFromSpec_String(string optionName, string defaultData) =>
        SpecDataManager.Instance.GetOptionData(optionName) ?? defaultData;
}
