/*
 * Turns the state of a level into pairs of key and value, from which the level reports are put
 * together. AtStart gives the figures kept from the start, while Left and Goals read what remains
 * at the moment of the call. Within the numbers of one event, a later pair replaces an earlier one
 * with the same key.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Services;

/// <summary>The values that the reports about a level have in common.</summary>
public static partial class AppEventManager
{
    /// <summary>
    /// Goals asks for indexes 0 to 3 whatever the number of goals in the level, so the keys
    /// condition1_count to condition4_count are present each time.
    /// </summary>
    const int MostGoals = 4;

    static (string, object?) Tries => ("try_count", PlayerDataManager.LevelTryCount);

    /// <summary>
    /// The number of wins in a row before this level. The number that goes with every event can't be used, since it
    /// is reset when the level starts.
    /// </summary>
    static (string, object?)[] Streak(IReportedLevel level) => level.Streak > 0 ? [("winning", level.Streak)] : [];

    static (string, object?)[] AtStart(IReportedLevel level) =>
        [("init_move", level.AtStart.Moves), ("init_ccc", level.AtStart.Pieces), ("init_ccw", level.AtStart.Weight)];

    /// <summary>
    /// left_move must stay first, since SendAppEventAddMove drops the first pair.
    /// </summary>
    static (string, object?)[] Left(IReportedLevel level) =>
    [
        ("left_move", level.Rules.move.Count), ("left_ccc", level.GetTotalRemainMissionCount()),
        ("left_ccw", level.Rules.GetRemainMissionCost(0)),
    ];

    static IEnumerable<(string, object?)> Goals(IReportedLevel level) => Enumerable.Range(0, MostGoals)
        .Select(i => ($"condition{i + 1}_count", (object?)level.GetRemainMissionCount(i)));

    static (string, object?) Round(IReportedLevel level) => ("round", level.IsLeague ? PlayerDataManager.LeagueLevel : 0);
    static (string, object?) Continues(IReportedLevel level) => ("continue_count", Counted(level, "continueCount"));
    /// <summary>
    /// Commas are taken out, so "1,0,1" is sent as "101".
    /// </summary>
    static (string, object?) StageBooster(IReportedLevel level) => ("stage_booster", level.PreBoosters.Replace(",", ""));

    static (string, object?)[] EndTexts(IReportedLevel level)
    {
        // Goals are checked before moves, so a win with the last move is "clear" and not "fail".
        // With a goal still open, 3 moves left give "exit" and 0 give "fail".
        bool isDone = level.Rules.missions.TrueForAll(mission => mission.count <= 0);
        return [.. Streak(level), ("result", isDone ? "clear" : level.Rules.move.Count > 0 ? "exit" : "fail"), StageBooster(level)];
    }

    /// <summary>
    /// The play time is cut to whole seconds, so 59.9 gives 59. Boosters are numbered by their
    /// place among the enum's values, so a new Booster.Type in the middle shifts the keys after it.
    /// </summary>
    static (string, object?)[] EndNumbers(IReportedLevel level) =>
    [
        Tries, ("play_time", (long)(PlayerNeeds.Clock.GetUtcNow().UtcDateTime - level.Started).TotalSeconds), Continues(level),
        ("state_gift_step", level.GiftStep), .. AtStart(level), .. Left(level),
        .. Enum.GetValues<Booster.Type>().Select((type, i) => ($"ingame{i + 1}_item_use", (object?)level.Uses(type))), .. Goals(level),
        ("user_create_special_block", Specials(level, "user_create")), ("auto_create_special_block", Specials(level, "nature_create")),
        ("total_use_special_block", Specials(level, "total_used")),
    ];

    /// <summary>
    /// Adds up five counters, such as user_create_sblock_1 to user_create_sblock_5.
    /// </summary>
    static int Specials(IReportedLevel level, string what) => Enumerable.Range(1, 5).Sum(i => Counted(level, $"{what}_sblock_{i}"));

    /// <summary>
    /// The level's rules must have their EventVarAssistant by now; without it this throws.
    /// </summary>
    static int Counted(IReportedLevel level, string name) => level.Rules.EventVarAssistant!.GetEventVar(name);

    static (string, object?)[] Contest(int group, double minutes, int score, int rank) =>
        [("match_group", group), ("time", Math.Round(minutes)), ("tiara_amount", score), ("ranking", rank)];
}
