/*
 * Compares the caps in mobile_version with the levels, episodes, room files and leagues that
 * exist. Check indexes the levels by id once, and the rules for levels and for the league both use
 * that index. The league rules come last, because an empty league table ends the method.
 */
using Module_3Match;

namespace Velmorra.Data;

/// <summary>Checks that every level and room up to a version's cap exists, and that the league finds levels of each difficulty.</summary>
static class LevelRules
{
    public static void Check(ResGetSpecAllData tables, string assets, TableReport report)
    {
        // Throws if two levels share an id. ReferenceRules leaves map_data out, so it doesn't
        // report such a pair.
        var levels = tables.map_data!.ToDictionary(level => level.id);
        report.Need(tables.mobile_version!.Count > 0, tables.mobile_version, "needs a row; the last one serves every unlisted version");

        report.Each(tables.mobile_version, row =>
            ShippingCheck.FirstMissing(row.max_level, levels.ContainsKey) is { } missing ? ("max_level", $"there is no level {missing}") : null);
        report.Each(tables.mobile_version, "max_episode", row => $"there is no episode {row.max_episode}", row =>
            tables.episode!.Exists(episode => episode.id == row.max_episode));
        // D2 pads to two digits: episode 7 needs Ep07.json, episode 12 needs Ep12.json.
        report.Each(tables.mobile_version, "max_episode", row => $"there is no room {row.max_episode} in assets/skeletons", row =>
            File.Exists(Path.Combine(assets, "skeletons", $"Ep{row.max_episode:D2}.json")));

        // Rules added below this line don't run without a league.
        if (tables.league!.Count == 0) return;
        report.Each(tables.mobile_version, "league_id", row => $"there is no league {row.league_id}", row =>
            tables.league.Exists(league => league.id == row.league_id));
        report.Each(tables.mobile_version, row => LeagueRounds.MissingFrom(levels.Values, row.max_level) is { } missing
            ? ("max_level", $"the league needs a {missing} level from {LeagueRounds.FirstMap} to {row.max_level - 1}") : null);
    }
}
