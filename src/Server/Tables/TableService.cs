using System.Text.Json.Nodes;
using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Tables;

/// <summary>Hands out the design tables, to games that are still logging in too.</summary>
sealed class TableService(ServerOptions options) : Service
{
    readonly ShippedTables tables = new(options);

    public override void AddTo(Routes routes)
    {
        routes.AddOpen<ReqBase>("spec/getSpecDataVersion", (_, _) => tables.Read("version") ?? new JsonArray());
        routes.AddOpen<RequestPacket_GetSpec>("spec/getSpecData", (packet, _) => Several((packet.spec_list ?? "").Split(',')));
        routes.AddOpen<ReqBase>("spec/getSpecAllData", (_, _) => Several(Data.SpecTable.All.Select(table => table.Name)));
    }

    JsonObject Several(IEnumerable<string> names)
    {
        var known = Data.SpecTable.All.Select(table => table.Name).ToHashSet();
        var reply = new JsonObject();
        foreach (string name in names.Distinct().Where(known.Contains)) reply[name] = name == "map_data" ? Levels() : tables.Read(name);
        return reply;
    }

    /// <summary>Each level has a file of its own.</summary>
    JsonArray Levels() =>
    [
        .. Directory.GetFiles(Path.Combine(tables.Folder, "map_data"), "*.bin")
            .Select(path => Path.GetFileNameWithoutExtension(path))
            .Where(name => int.TryParse(name, out _))
            .Select(name => tables.Read(Path.Combine("map_data", name))),
    ];
}
