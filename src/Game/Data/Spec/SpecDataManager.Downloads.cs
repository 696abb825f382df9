using System.Text.Json;
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Loads tables from the server, checks them, and saves them.</summary>
public partial class SpecDataManager
{
    /// <summary>Sends a request and returns the data of the reply; null after a failure.</summary>
    internal static Task<JsonElement?> Ask(ISpecServer server, string endPoint, string? spec_list = null)
    {
        var answer = new TaskCompletionSource<JsonElement?>();
        server.Request(endPoint, spec_list, data => answer.TrySetResult(data), () => answer.TrySetResult(null));
        return answer.Task;
    }

    /// <summary>Returns the readable tables of a reply, and what is wrong with another one; null if all are readable.</summary>
    static (List<(SpecTable Table, object Rows)> Tables, string? Fault) Read(JsonElement reply)
    {
        var received = new List<(SpecTable, object)>();
        string? fault = null;
        foreach (var table in SpecTable.All)
        {
            try
            {
                if (table.ReadFrom(reply) is { } rows) received.Add((table, rows));
            }
            catch (JsonException error) { fault = $"{table.Name}: {error.Message}"; }
        }
        return (received, fault);
    }

    /// <summary>Returns what this program couldn't use if the received tables replaced the present ones; null if there is nothing.</summary>
    static string? FaultIn(List<(SpecTable Table, object Rows)> received, ISpecServer server)
    {
        var tables = new ResGetSpecAllData { map_data = received.Select(static item => item.Rows).OfType<GameJsonData[]>().FirstOrDefault() };
        foreach (var (table, rows) in SpecTable.All.Zip(ReadTables()))
            if (rows != null) table.Set(tables, rows);
        foreach (var (table, rows) in received) table.Set(tables, rows);
        return server.FaultIn(tables);
    }

    /// <summary>
    /// Saves tables with their versions. All others keep theirs. Reads the saved list first, since a damaged table may have been removed from it.
    /// </summary>
    static bool Save(List<(SpecTable Table, object Rows)> received, List<PacketDataSpecDataVersion> current)
    {
        foreach (var (table, rows) in received) table.Save(rows, saveInAssetsFolder: false);
        SpecVersions.Save([.. SpecVersions.Load().Where(old => !current.Exists(row => row.spec_name == old.spec_name)), .. current]);
        return true;
    }

    /// <summary>
    /// Changes the downloaded tables. If that fails, or if the program ends before it is done, all of them are deleted and the shipped ones are
    /// used. Otherwise the game could mix old and new tables, and for example give the new goods for the old price.
    /// </summary>
    static async Task Rewrite(Func<bool> write)
    {
        await SaveBuild("");
        bool isWhole = await Async.OnWorker(() =>
        {
            try { return write(); }
            catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The server's tables can't be saved: {error.Message}");
                return DefaultSpecDataSaver.RemoveAllSavedSpecData();
            }
        });
        if (isWhole) await SaveBuild(Build);
    }

    static Task SaveBuild(string build)
    {
        Preferences.SetString(SavedVersionKey, build);
        Preferences.FlushInBackground();
        return Preferences.Writing;
    }

    void ReadKnownVersions()
    {
        dictVersion.Clear();
        foreach (var row in SpecVersions.Load()) dictVersion.TryAdd(row.spec_name ?? "", row);
    }
}
