namespace Velmorra.Services;

/// <summary>The values about the player that go with every event as texts.</summary>
public enum AppEvent_ParamType { WINNING }

/// <summary>The values about the player that go with every event as numbers. WINNING is only sent as a text.</summary>
public enum AppEvent_ValueType
{
    USER_ID, USER_RANKING, USER_RANKING_WORLD, PAY_COUNT, PAY_AMOUNT, TOTAL_PLAY_TIME, DAILY_VISIT_COUNT, SINCE_JOIN_DATE, TOTAL_SESSION_COUNT,
    USER_LEVEL, STATE_HEART_INFINITY, WINNING, BEST_EPISODE, CURRENT_HARD_CURRENCY, USER_STAR_AMOUNT, USER_HEART_AMOUNT, USER_HAMMER_AMOUNT,
    USER_DART_AMOUNT, USER_ROLLER_AMOUNT, USER_SHUFFLE_AMOUNT, USER_ROCKET_AMOUNT, USER_TNT_AMOUNT, USER_WILD_AMOUNT, USER_PAY_TIER, GUILD_ID,
    USER_TOKEN_AMOUNT,
}
