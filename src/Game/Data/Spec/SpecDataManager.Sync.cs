using System.Text.Json;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

public partial class SpecDataManager
{
    const string FromStagingKey = "SpecDataFromStaging";

    /// <summary>
    /// Updates outdated tables from the game server. The callback always runs exactly once: at once if the game is offline,
    /// otherwise after the last table.
    /// </summary>
    public void LoadSpecData(bool isLoadLocalData, Action? completeCallBack)
    {
        if (isLoadLocalData) LoadLocalSpecData();
        Sync(completeCallBack).Forget();
    }

    async Task Sync(Action? completeCallBack)
    {
        try
        {
            if (SpecNeeds.Server is { IsOffline: false, IsStaging: false } && Preferences.GetBool(FromStagingKey)) await LeaveStaging();
            ReadKnownVersions();
            if (SpecNeeds.Server is { IsOffline: false } server && await Ask(server, "spec/getSpecDataVersion") is { } reply)
                await Download(server, reply.Deserialize<List<PacketDataSpecDataVersion>>(Json.Options) ?? []);
        }
        catch (Exception error)
        {
            Log.Exception(error, "design data sync");
        }
        completeCallBack?.Invoke();
    }

    /// <summary>
    /// Deletes the tables that came from a staging server. Otherwise they might never be replaced, since the live server's tables
    /// may have lower version numbers.
    /// </summary>
    async Task LeaveStaging()
    {
        if (!DefaultSpecDataSaver.RemoveAllSavedSpecData()) return;
        Preferences.Delete(FromStagingKey);
        await LoadInBackground();
    }

    async Task Download(ISpecServer server, List<PacketDataSpecDataVersion> offered)
    {
        offered.RemoveAll(row => row?.spec_name == null);
        var stale = offered.Where(IsStale).Select(row => row.spec_name!).Distinct().ToList();
        foreach (var row in offered.Where(row => !stale.Contains(row.spec_name!))) dictVersion[row.spec_name!] = row;
        if (stale.Count == 0 || await Ask(server, "spec/getSpecData", string.Join(',', stale)) is not { } reply) return;

        if (server.IsStaging) Preferences.SetBool(FromStagingKey, true);
        var stored = await Async.OnWorker(() => Store(reply));
        foreach (var (table, rows) in stored) table.Set(specData, rows);

        var missing = SpecTable.All.Except(stored.Select(item => item.Table)).Select(table => table.Name);
        var current = stale.Except(missing).ToList();
        SaveVersions([.. offered.Where(row => current.Contains(row.spec_name!))]);
        OnCompleteLoadSpecData();
    }

    bool IsStale(PacketDataSpecDataVersion offered) =>
        !dictVersion.TryGetValue(offered.spec_name!, out var known)
        || known.version < offered.version && (offered.content == null || known.content != offered.content);

    /// <summary>
    /// Saves the readable tables of a reply. An unreadable table keeps its old version, so the next sync asks for it again.
    /// </summary>
    static List<(SpecTable Table, object Rows)> Store(JsonElement reply)
    {
        var stored = new List<(SpecTable, object)>();
        foreach (var table in SpecTable.All)
        {
            try
            {
                if (table.ReadFrom(reply) is not { } rows) continue;
                table.Save(rows, saveInAssetsFolder: false);
                stored.Add((table, rows));
            }
            catch (Exception error) when (error is JsonException or InvalidDataException or IOException or UnauthorizedAccessException)
            {
                Log.Warning($"Table {table.Name} was not taken over: {error.Message}");
            }
        }
        return stored;
    }

    void ReadKnownVersions()
    {
        dictVersion.Clear();
        foreach (var row in SpecVersions.Load()) dictVersion.TryAdd(row.spec_name ?? "", row);
    }

    /// <summary>
    /// Saves the versions of downloaded tables. All others keep theirs: a game that is newer than the server has higher ones. Reads the
    /// saved list first, since a damaged table may have been removed from it.
    /// </summary>
    void SaveVersions(List<PacketDataSpecDataVersion> downloaded)
    {
        var versions = SpecVersions.Load();
        foreach (var row in downloaded)
        {
            versions.RemoveAll(old => old.spec_name == row.spec_name);
            versions.Add(row);
            dictVersion[row.spec_name!] = row;
        }
        SpecVersions.Save(versions);
    }

    /// <summary>Sends a request and returns the data of the reply; null after a failure.</summary>
    internal static Task<JsonElement?> Ask(ISpecServer server, string endPoint, string? spec_list = null)
    {
        var answer = new TaskCompletionSource<JsonElement?>();
        server.Request(endPoint, spec_list, data => answer.TrySetResult(data), () => answer.TrySetResult(null));
        return answer.Task;
    }
}
