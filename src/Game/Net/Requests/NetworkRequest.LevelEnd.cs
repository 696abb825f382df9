/*
 * Gathers the counts for a level's end report from the level, its rules, the event counters and
 * the board. RequestGameEnd calls EndPacket before its routine starts, so the numbers are those of
 * that moment; game_id stays 0 here and is set by SendGameEnd. Building the packet isn't free of
 * side effects: for a league level it also raises the player's tiaras.
 */
using Module_3Match;
using Velmorra.Data;

namespace Velmorra.Net;

/// <summary>Builds the report about a level's end.</summary>
public static partial class NetworkRequest
{
    /// <summary>
    /// The order is that of the numbers in use_ingame_booster_list: one hammer and two rollers give
    /// "1,0,2,0".
    /// </summary>
    static readonly Booster.Type[] boosters = [Booster.Type.Hammer, Booster.Type.Darts, Booster.Type.Roller, Booster.Type.Shuffler];
    /// <summary>
    /// The place in this array decides the field: index 0 fills left_sblock_1 and index 4 fills
    /// left_sblock_5.
    /// </summary>
    static readonly BlockKey[] specials = [new("S1", "H"), new("S1", "V"), new("S2"), new("S3"), new("S4")];

    static RequestPacket_GameEnd EndPacket(IReportedLevel level, BoardManager board, bool isLeague, bool isTalent)
    {
        var rules = level.Rules;
        var counts = rules.EventVarAssistant!;
        var packet = isLeague ? LeagueEnd(level) : new RequestPacket_GameEnd();
        packet.gid = isLeague ? level.Number : level.MapId;
        packet.is_clear = rules.isSuccess ? 1 : 0;
        packet.is_dynamic = BlockGenerator.IsDynamicActivatedLeastOnce ? 1 : 0;
        packet.continue_count = counts.GetEventVar("continueCount");
        packet.is_pay = counts.GetEventVar("payCount") > 0 ? 1 : 0;
        packet.left_move_count = rules.move.Count;
        packet.use_ingame_booster_list = string.Join(',', boosters.Select(level.Uses));
        packet.left_goal_count_list = level.GetRemainMissionCountString();
        packet.left_ccc = level.GetTotalRemainMissionCount();
        packet.left_ccw = rules.GetRemainMissionCost(0);
        packet.continue_move_count = level.ContinueMoves;
        // Otherwise both cup fields stay 0. With 5 cups won and 40 in goods, the report says 5 and
        // 45; goods itself isn't changed here.
        if (isTalent && PlayerDataManager.Level >= OptionDataManager.TalentShowStartLevel)
        {
            packet.current_cup = rules.isSuccess ? level.Cups : 0;
            packet.result_cup = packet.current_cup + (PlayerDataManager.talentEventData?.goods ?? 0);
        }
        CountPieces(packet.nblock_info, counts);
        CountSpecials(packet, counts, board);
        return packet;
    }

    /// <summary>
    /// Begins the report of a level that was played in a league. Also adds the tiaras that were won to the player's own entry in the league
    /// at once, without waiting for the server.
    /// </summary>
    static RequestPacket_LeagueGameEnd LeagueEnd(IReportedLevel level)
    {
        // An entry for another league counts as none: it isn't touched, and the sum starts from 0.
        // With 12 tiaras in the entry and 3 won, the report says 3 and 15, and the entry becomes
        // 15. A second call for the same win would add them again.
        var league = PlayerDataManager.leagueEventData is { } entry && entry.league_id == level.League ? entry : null;
        int won = level.Rules.isSuccess ? level.Tiaras : 0, sum = (league?.tiara ?? 0) + won;
        if (league != null) (league.level, league.tiara) = (PlayerDataManager.LeagueLevel, sum);
        return new() { league_id = level.League, original_gid = level.MapId, current_tiara = won, result_tiara = sum };
    }

    static void CountPieces(RequestPacket_NblockInfo info, EventVarAssistant counts)
    {
        info.total_clear_red = Gone('r');
        info.total_clear_blue = Gone('b');
        info.total_clear_green = Gone('g');
        info.total_clear_pink = Gone('p');
        info.total_clear_yellow = Gone('y');

        int Gone(char colour) => counts.GetEventVar($"total_used_nblock_n{colour}");
    }

    static void CountSpecials(RequestPacket_GameEnd packet, EventVarAssistant counts, BoardManager board)
    {
        var fields = typeof(RequestPacket_SblockInfo).GetFields();
        // The field names double as counter names, so renaming a field makes it read another
        // counter. The left_sblock fields are filled here too, but the loop below overwrites them
        // with what is on the board.
        foreach (var field in fields) field.SetValue(packet.sblock_info, counts.GetEventVar(field.Name));
        for (int i = 0; i < specials.Length; i++)
            fields.Single(field => field.Name == $"left_sblock_{i + 1}")
                .SetValue(packet.sblock_info, board.GetBlocks(specials[i], isSearchableCheck: true).Count);
        packet.total_create_sblock = Sum("total_create");
        packet.nature_create_sblock = Sum("nature_create");
        packet.user_create_sblock = Sum("user_create");
        packet.left_sblock = Sum("left");
        packet.total_used_sblock = Sum("total_used");

        // Adds up the five kinds of a group from the fields, so it must run after both loops
        // above: 2, 0, 1, 0, 0 gives 3.
        int Sum(string group) =>
            fields.Where(field => field.Name.StartsWith(group + "_sblock_", StringComparison.Ordinal))
            .Sum(field => (int)field.GetValue(packet.sblock_info)!);
    }
}
