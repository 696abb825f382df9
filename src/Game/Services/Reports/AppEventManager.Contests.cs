/*
 * Builds the events about contests, the pass and collections and hands them to Send, which puts
 * the player's common values in first and then the pairs given here. The first array holds texts
 * and the second numbers, so the array a value stands in decides how it is sent. Pass events go
 * through SendPass, which drops them in the test scene; the other events here are sent there too.
 */
using Velmorra.Data;

namespace Velmorra.Services;

/// <summary>Reports about the league, the talent show, the pass and collections.</summary>
public static partial class AppEventManager
{
    public static void SendLeagueMatch(int group) => Send("LEAGUE_MATCH", numbers: [("match_group", group)]);

    public static void SendTalentShowMatch(int group) => Send("TALENT_SHOW_MATCH", numbers: [("match_group", group)]);

    /// <summary>
    /// Math.Round takes a half to the nearest even number, so 2.5 minutes are sent as 2 and 3.5 as
    /// 4.
    /// </summary>
    public static void SendCompetitionInfo(PlayerEvent.EventType kind, int group, double minutes, int score, int rank) => Send("COMPETITION_INFO",
        Kind(kind), [("match_group", group), ("time", Math.Round(minutes)), ("currency_amount", score), ("ranking", rank)]);

    public static void SendCompetitionEnd(PlayerEvent.EventType kind, int group, int score, int rank) => Send("COMPETITION_END",
        Kind(kind), [("match_group", group), ("currency_amount", score), ("ranking", rank)]);

    /// <summary>
    /// Another kind gives no pair, so its event still goes out but without a "type".
    /// </summary>
    static (string, object?)[] Kind(PlayerEvent.EventType kind) => kind switch
    {
        PlayerEvent.EventType.TalentShow => [("type", "talentshow")],
        PlayerEvent.EventType.League => [("type", "league")],
        _ => [],
    };

    public static void SendAppEventSeasonPassOpen(string type, double time, int state, int level) =>
        SendPass("PASS_POPUP_OPEN", type, time, ("state", state), level);
    public static void SendAppEventSeasonPassLevelUp(string type, double time, int state, int level) =>
        SendPass("PASS_LEVEL_UP", type, time, ("state", state), level);
    public static void SendAppEventSeasonPassActive(string type, double time, string at, int level) => SendPass("PASS_ACTIVE", type, time, ("at", at), level);

    /// <summary>
    /// The detail is the one pair that differs between the pass events: a state number or the place
    /// where the pass was activated. Time and level stand among the texts here.
    /// </summary>
    static void SendPass(string name, string type, double time, (string, object?) detail, int level)
    {
        if (!IsTest) Send(name, [("type", type), ("time", Math.Round(time)), detail, ("pass_level", level)]);
    }

    public static void SendAppEventPieceEared(string at) => Send("PIECE_EARNED", [("at", at)]);
    public static void SendAppEventPieceFinish(string at) => Send("PHOTO_FINISH", [("at", at)]);

    public static void SendAppEventCollectionEarn(int step, int kind, int amount, int level) => Send("COLLECTION_ITEM_EARNED",
        [("at", "Level Clear"), ("at_detail", level), ("type", Collected(kind)), ("collection_step", step)], [("amount", amount)]);

    public static void SendAppEventCollectionCompleted(int step, int timeLimit, int kind) =>
        Send("COLLECTION_COMPLETE", [("mission_type", Collected(kind))], [("time_limit", timeLimit), ("step", step)]);

    /// <summary>
    /// Only 1 is told apart, so a third kind would also be reported as "Boomerang".
    /// </summary>
    static string Collected(int kind) => kind == 1 ? "Red Block" : "Boomerang";
}
