/*
 * Holds the tables of the weekly collections, pass, league, rankings, attendance calendars and
 * album to their rules. Check runs CheckCollections first and then goes through the other tables.
 * Both write into the report they are given and return nothing. A condition says what must hold,
 * so a false one becomes a fault.
 */
using System.Globalization;

namespace Velmorra.Data;

/// <summary>Rules for the weekly collections, the pass, calendars, rankings and the album.</summary>
static class EventRules
{
    public static void Check(ResGetSpecAllData tables, TableReport report)
    {
        CheckCollections(tables, report);
        // An empty table needs this rule of its own, because an empty list of ids equals Range(0,
        // 0) and would pass the next one.
        report.Need(tables.season_pass!.Count > 0, tables.season_pass, "needs the row of level 0");
        report.Need(tables.season_pass!.Select(row => row.id).SequenceEqual(Enumerable.Range(0, tables.season_pass!.Count)), tables.season_pass,
            "counts its levels from 0 without a gap");
        // Both comparisons bind tighter than ==, so they must agree: id 0 with goal 0 passes,
        // while id 3 with goal 0 and id 0 with goal 5 fail.
        report.Each(tables.season_pass, "goal_value", "level 0 costs no keys, every other level some", row => row.goal_value > 0 == row.id > 0);

        report.Each(tables.league, "end_datetime", "is not after the start", row => row.start_datetime < row.end_datetime);
        report.Each(tables.ranking_event_reward, "event_type", row => $"{row.event_type} has no ranking", row =>
            Enum.GetNames<RankingEvent>().Contains(row.event_type));

        report.Each(tables.attendance_reward, "end", "is not after begin", row => row.begin < row.end);
        // Sorting lets the days stand in any order: 2, 1, 3 passes for a day_count of 3, but 1, 1,
        // 3 fails. A null list counts as empty.
        report.Each(tables.attendance_reward, "reward_extra", row => $"needs each day from 1 to {row.day_count} once", row =>
            (row.reward_extra ?? []).Select(entry => entry.day).Order().SequenceEqual(Enumerable.Range(1, row.day_count)));
        // ReferenceRules sees only the fields of the row itself, so groups nested in reward_extra
        // are looked up here. Unlike there, 0 is not exempt.
        report.Each(tables.attendance_reward, row => row.reward_extra?.Find(day => !HasRow(day.reward_group_id)) is { } day
            ? ("reward_extra", $"reward group {day.reward_group_id} has no row")
            : null);

        report.Each(tables.collect_album, "id", "photos count from 1 without a gap", row => row.id == tables.collect_album!.IndexOf(row) + 1);
        // Counts only the entries that IsNumber accepts: "5,10,5" gives 3, but "5, 10" gives 1
        // because of the blank.
        report.Each(tables.collect_album, "probability", row => $"needs a weight for each of the {row.max_piece_count} pieces", row =>
            (row.probability ?? "").Split(',').Count(IsNumber) == row.max_piece_count);

        bool HasRow(int group) => tables.reward!.Exists(reward => reward.group_id == group);
    }

    static void CheckCollections(ResGetSpecAllData tables, TableReport report)
    {
        report.Need(tables.collection_event!.Select(row => row.collection_group_id).SequenceEqual([1, 2]), tables.collection_event,
            "needs exactly two rows, group 1 and then group 2");
        report.Each(tables.collection_event, "end_weekday", "the window can't run over the end of the week", row =>
            row.start_weekday <= row.end_weekday);
        // The windows must cover the week without gap or overlap. With 1-4 and 4-7, day 4 has two
        // rows; with 1-3 and 5-7 it has none.
        for (int day = 1; day <= 7; day++)
            report.Need(tables.collection_event!.Count(row => row.start_weekday <= day && day <= row.end_weekday) == 1, tables.collection_event,
                $"weekday {day} needs one collection");

        report.Need(tables.collection_pobbles!.Count > 0, tables.collection_pobbles, "needs a row");
        report.Each(tables.collection_pobbles, "start_weekday", "weekdays are 1 to 7", row =>
            row is { start_weekday: >= 1 and <= 7, end_weekday: >= 1 and <= 7 });
        // Null from ReadCounts fails as well, since null is not equal to 3.
        report.Each(tables.collection_pobbles, "diffculty_reward_count", "write the cookies for the three difficulties, such as [1,2,3]", row =>
            SpecDataManager.ReadCounts(row.diffculty_reward_count)?.Length == 3);

        report.Need(tables.collection!.Count(row => row.group_id == 3) == 3, tables.collection, "needs exactly three goals of group 3, the cookies");
        report.Each(tables.collection, "goal_value", "a goal of group 1 to 3 has a value and a reward", row =>
            row.group_id is >= 1 and <= 3 && row.goal_value > 0 && row.reward_group_id != 0);
        for (int group = 1; group <= 3; group++)
            report.Need(tables.collection!.Exists(row => row.group_id == group), tables.collection, $"needs goals of group {group}");
        // Comparing each pair of rows both ways forbids two things within one group and one thing
        // shared by two groups.
        report.Each(tables.collection, "mission_item", "each group collects one thing of its own", row =>
            tables.collection!.TrueForAll(other => (other.mission_item == row.mission_item) == (other.group_id == row.group_id)));
    }

    /// <summary>
    /// NumberStyles.None takes digits only, so a sign, a blank or an empty entry is no number.
    /// </summary>
    static bool IsNumber(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out _);
}
