/*
 * Answers three requests for design tables: their versions, some by name, or all. While a league
 * is held, the league's version and rows are worked out from the time of the call instead of being
 * taken from the shipped files, so Versions and Read have to treat that table alike.
 */
using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Rankings;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Tables;

/// <summary>Gives games the design tables, even before they have logged in.</summary>
/// <param name="league">Null if no league is held.</param>
sealed class TableService(ShippedTables tables, LeagueSeason? league) : Service
{
    const string League = "league";

    public override void AddTo(Routes routes)
    {
        routes.AddShipped<ReqBase>("spec/getSpecDataVersion", (_, call) => Versions(call.Now));
        routes.AddShipped<RequestPacket_GetSpec>("spec/getSpecData", (packet, call) => Several((packet.spec_list ?? "").Split(','), call.Now));
        routes.AddShipped<ReqBase>("spec/getSpecAllData", (_, call) => Several(SpecTable.All.Select(table => table.Name), call.Now));
    }

    List<PacketDataSpecDataVersion> Versions(long now)
    {
        // Parsed anew on each call, so the changes below don't reach later calls.
        var versions = tables.Versions;
        if (league == null || versions.Find(row => row.spec_name == League) is not { } weekly) return versions;
        // Has to come before the hash, which covers this row too and so changes with its version.
        weekly.version = LeagueSeason.Version(weekly.version, now);
        // The seed depends on the levels, too.
        weekly.content = PacketDataSpecDataVersion.HashOf(versions);
        return versions;
    }

    /// <summary>
    /// Drops unknown and repeated names: "a,a,x" gives only a if SpecTable.All lacks x.
    /// </summary>
    Dictionary<string, object?> Several(IEnumerable<string> names, long now) =>
        names.Distinct().Intersect(SpecTable.All.Select(table => table.Name)).ToDictionary(name => name, name => Read(name, now));

    object? Read(string name, long now) => name switch
    {
        "map_data" => tables.ReadLevels(),
        League when league != null => league.Rows(now),
        _ => tables.Read(name),
    };
}
