using System.Text.Json;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// Follows the tables of the game server. A table that the server has changed since this program was built replaces the shipped one, also if the
/// server goes back to an earlier change. Otherwise the shipped table is used.
/// </summary>
public partial class SpecDataManager
{
    const string League = nameof(ResGetSpecAllData.league), Versions = "spec/getSpecDataVersion";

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
            ReadKnownVersions();
            if (SpecNeeds.Server is { IsOffline: false } server && await Ask(server, Versions) is { } versions) await Follow(server, versions);
        }
        catch (Exception error)
        {
            Log.Exception(error, "design data sync");
        }
        completeCallBack?.Invoke();
    }

    async Task Follow(ISpecServer server, JsonElement versions)
    {
        var offered = versions.Deserialize<List<PacketDataSpecDataVersion>>(Json.Options) ?? [];
        offered.RemoveAll(row => row?.spec_name == null);
        var shipped = SpecVersions.LoadShipped();
        var newer = offered.FindAll(row => row.IsNewerThan(Shipped(row)));
        if (offered.Except(newer).Any(row => Used(row) is { } used && !used.IsSameAs(Shipped(row)!)))
        {
            await Rewrite(DefaultSpecDataSaver.RemoveAllSavedSpecData);
            await Reload();
        }
        var stale = newer.FindAll(row => Used(row)?.IsSameAs(row) != true);
        foreach (var row in offered.Except(stale)) dictVersion[row.spec_name!] = row;
        if (NameOf(stale) == Preferences.GetString(RefusedKey)) stale.RemoveAll(IsDesigned);
        string names = string.Join(',', stale.Select(row => row.spec_name).Distinct());
        if (names == "" || await Ask(server, "spec/getSpecData", names) is not { } reply) return;
        // If the server was restarted with other tables in between, the reply may need some that weren't asked for. The next sync loads them all.
        if (await Ask(server, Versions) is { } present && JsonElement.DeepEquals(versions, present)) await TakeOver(server, reply, stale);

        PacketDataSpecDataVersion? Shipped(PacketDataSpecDataVersion row) => shipped.Find(own => own.spec_name == row.spec_name);
        PacketDataSpecDataVersion? Used(PacketDataSpecDataVersion row) => dictVersion.GetValueOrDefault(row.spec_name!);
    }

    /// <summary>
    /// Takes over the tables of a reply if this program can use all of them, and remembers otherwise that it can't. The league's next week is
    /// taken in any case: the server has made it itself.
    /// </summary>
    async Task TakeOver(ISpecServer server, JsonElement reply, List<PacketDataSpecDataVersion> offered)
    {
        var (received, unreadable) = await Async.OnWorker(() => Read(reply));
        if (offered.Exists(IsDesigned) && (unreadable ?? await Async.OnWorker(() => FaultIn(received, server))) is { } fault)
        {
            Log.Warning($"The server's tables need another version of the game: {fault}");
            Preferences.SetString(RefusedKey, NameOf(offered));
            offered.RemoveAll(IsDesigned);
            received.RemoveAll(item => item.Table.Name != League);
        }
        if (received.Count == 0) return;
        // A table that this program doesn't know is noted too, so that it isn't asked for again.
        offered.RemoveAll(row => SpecTable.All.Any(table => table.Name == row.spec_name) && !received.Exists(item => item.Table.Name == row.spec_name));
        await Rewrite(() => Save(received, offered));
        await Reload();
    }

    static bool IsDesigned(PacketDataSpecDataVersion row) => row.spec_name != League;

    static string NameOf(List<PacketDataSpecDataVersion> tables) =>
        string.Join(' ', tables.Where(IsDesigned).Select(row => $"{row.spec_name}:{row.version}"));
}
