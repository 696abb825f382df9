using Module_3Match;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// Checks the tables of a server by the rules that the build applies to its own. The server may be newer than this program, and its tables may
/// need blocks, rooms, items or texts that the program lacks.
/// </summary>
public static class ServerTables
{
    /// <summary>Returns what this program can't use; null if it can use all tables. Levels that aren't given are read from their files.</summary>
    public static string? FaultIn(ResGetSpecAllData tables)
    {
        var report = new TableReport();
        try
        {
            LeaveOutUnseen(tables);
            foreach (var level in tables.map_data!) ShippingCheck.Run(level);
            RuleBook.Check(tables, AppFolders.Assets, report);
        }
        // The rules were written for tables of this version. What they stumble over, the game would stumble over too.
        catch (Exception error) { return error.Message; }
        return report.Faults.FirstOrDefault();
    }

    /// <summary>Removes the levels and rooms that the table of versions keeps from players of this version.</summary>
    static void LeaveOutUnseen(ResGetSpecAllData tables)
    {
        var version = SpecDataManager.VersionIn(tables)!;
        tables.mobile_version = [version];
        tables.map_data = tables.map_data == null
            ? [.. Enumerable.Range(1, version.max_level).Select(MapDataLoader.Load).TakeWhile(static level => level != null)!]
            : Array.FindAll(tables.map_data, level => level.id <= version.max_level);
        tables.episode = tables.episode!.FindAll(row => row.id <= version.max_episode);
        tables.job = tables.job!.FindAll(row => row.episode_id <= version.max_episode);
        tables.job_build = tables.job_build!.FindAll(row => row.episode_id <= version.max_episode);
        tables.dialog = tables.dialog!.FindAll(row => row.group_id <= version.max_episode);
        tables.interaction = tables.interaction!.FindAll(row => row.group_id <= version.max_episode);
    }
}
