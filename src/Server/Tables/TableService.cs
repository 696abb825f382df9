using System.Text;
using System.Text.Json.Nodes;
using Velmorra.Engine.Storage;
using Velmorra.Net;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Tables;

/// <summary>Hands out the design tables, to games that are still logging in too.</summary>
sealed class TableService(ServerOptions options) : Service
{
    readonly AesEcb cipher = new(Encoding.UTF8.GetBytes(options.Game.dataKey));
    readonly string folder = Path.Combine(options.Assets, "SpecData", "Prod");

    public override void AddTo(Routes routes)
    {
        routes.AddOpen<ReqBase>("spec/getSpecDataVersion", (_, _) => Read("version") ?? new JsonArray());
        routes.AddOpen<RequestPacket_GetSpec>("spec/getSpecData", (packet, _) => Several((packet.spec_list ?? "").Split(',')));
        routes.AddOpen<ReqBase>("spec/getSpecAllData", (_, _) => Several(Data.SpecTable.All.Select(table => table.Name)));
    }

    JsonObject Several(IEnumerable<string> names)
    {
        var known = Data.SpecTable.All.Select(table => table.Name).ToHashSet();
        var reply = new JsonObject();
        foreach (string name in names.Distinct().Where(known.Contains)) reply[name] = name == "map_data" ? Levels() : Read(name);
        return reply;
    }

    /// <summary>Each level has a file of its own.</summary>
    JsonArray Levels() =>
    [
        .. Directory.GetFiles(Path.Combine(folder, "map_data"), "*.bin")
            .Select(path => Path.GetFileNameWithoutExtension(path))
            .Where(name => int.TryParse(name, out _))
            .Select(name => Read(Path.Combine("map_data", name))),
    ];

    JsonNode? Read(string name)
    {
        string path = Path.Combine(folder, name + ".bin");
        return File.Exists(path) ? JsonNode.Parse(cipher.Decrypt(File.ReadAllBytes(path))) : null;
    }
}
