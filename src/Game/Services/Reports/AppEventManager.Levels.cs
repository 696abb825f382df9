/*
 * Puts together the events of a level's course from the pairs that Streak, Left, Goals and the
 * other helpers give. These read the level during the call, so a report shows the state before or
 * after a move depending on when it is sent. Every event here also carries the player's common
 * values.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Services;

/// <summary>Reports about levels: how they start, go and end.</summary>
public static partial class AppEventManager
{
    public static void SendAppEventLevelStart(string route) => Send("LEVEL_START", [("route", route)]);

    public static void SendLeagueRoundStart(int group, double minutes, int score, int rank) =>
        Send("ROUND_START", numbers: [.. Contest(group, minutes, score, rank), ("round", PlayerDataManager.LeagueLevel)]);

    /// <summary>
    /// The special blocks are counted on the board itself, while the other figures come from the
    /// level.
    /// </summary>
    public static void SendAppEventBlockMoved(IReportedLevel level, string? id1, string? id2) => Send("BLOCK_MOVED",
        [.. Streak(level), ("block_type_1", id1), ("block_type_2", id2)],
        [
            .. AtStart(level), .. Left(level), ("special_block_count", BoardManager.Instance.GetSpecialBlocks().Count), .. Goals(level), Round(level),
        ]);

    public static void SendAppEventBlockMixed(IReportedLevel level) => Send("BLOCK_MIXED", Streak(level), [Round(level)]);

    public static void SendAppEventIngameItemClick(IReportedLevel level, Booster.Type type) =>
        Send("INGAME_ITEM_CLICK", [.. Streak(level), ("type", type)], [Round(level)]);

    /// <summary>
    /// Each use is reported by itself, with an amount of 1. The booster is converted to its
    /// ItemType to look up how many the player has.
    /// </summary>
    public static void SendAppEventIngameItemUse(IReportedLevel level, Booster.Type type) => Send("INGAME_ITEM_USED",
        [.. Streak(level), ("type", type), StageBooster(level), ("at", "Ingame"), ("at_detail", "Ingame")],
        [
            Continues(level), ("state_gift_step", level.GiftStep), .. Left(level), .. Goals(level), Round(level),
            ("property", PlayerDataManager.GetItemCount(EnumConverter.ToItemType(type))), ("amount", 1),
        ]);

    /// <summary>
    /// Skipping the first pair of Left leaves out left_move and keeps left_ccc and left_ccw.
    /// </summary>
    public static void SendAppEventAddMove(IReportedLevel level) => Send("MOVE_ADD_USED", [.. Streak(level), StageBooster(level)],
        [
            Tries, Continues(level), ("stage_gift_step", level.GiftStep), .. Left(level).Skip(1), .. Goals(level), Round(level),
        ]);

    public static void SendAppEventADStart(int index) => Send("AD_START", [("at", index)]);

    public static void SendAppEventLevelEnd(IReportedLevel level) => Send("LEVEL_END", EndTexts(level), EndNumbers(level));

    /// <summary>
    /// Carries all that LEVEL_END does, with the contest's standing added. The helpers for the end
    /// of a level don't include the round, so it is added here.
    /// </summary>
    public static void SendLeagueRoundEnd(IReportedLevel level, int group, double minutes, int score, int rank) => Send("ROUND_END", EndTexts(level),
        [.. EndNumbers(level), .. Contest(group, minutes, score, rank), ("round", PlayerDataManager.LeagueLevel), ("level_id", level.MapId)]);
}
