using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Server.Tables;

/// <summary>
/// The design tables that ship with the server. Games load from it what is newer than theirs. All files are read when the server starts: a build
/// may replace them while it runs, and a mixture of old and new tables would stay in the games.
/// </summary>
sealed class ShippedTables(ServerOptions options)
{
    const string Folder = "SpecData";

    readonly AesEcb cipher = new(Encoding.UTF8.GetBytes(options.Game.dataKey));
    readonly Dictionary<string, byte[]> files = ReadFiles(Path.Combine(options.Assets, Folder, "Prod"));

    /// <summary>
    /// Throws if the files aren't all from one build, because a build is just replacing them or was interrupted. Games would keep such a mixture.
    /// </summary>
    public void NeedWhole()
    {
        try
        {
            if (Versions is [_, ..] versions && versions.TrueForAll(IsWhole) && Difficulties.Count > 0) return;
        }
        catch (Exception error) when (error is CryptographicException or JsonException) { }
        string folder = Path.Combine(options.Assets, Folder);
        throw new InvalidDataException($"The tables in {folder} are incomplete. Delete this folder, build or publish the server again, and then start it.");
    }

    public List<PacketDataSpecDataVersion> Versions => Rows<PacketDataSpecDataVersion>("version");

    /// <summary>Reads a table. Null if the table doesn't ship with the program.</summary>
    public JsonNode? Read(string name) => Bytes(name) is { } table ? JsonNode.Parse(table) : null;

    /// <summary>Reads all levels, in their order. Each has a file of its own, which is named by its number.</summary>
    public JsonArray ReadLevels() =>
    [
        .. files.Keys.Where(static name => int.TryParse(Path.GetFileName(name), out _))
            .OrderBy(static name => int.Parse(Path.GetFileName(name), CultureInfo.InvariantCulture)).Select(Read),
    ];

    /// <summary>The last level in the newest version of the game.</summary>
    public int LastLevel => Rows<SpecMobileVersion>("mobile_version").LastOrDefault()?.max_level ?? 1;

    /// <summary>The difficulty of each level that the league may use, by the number of the level.</summary>
    public Dictionary<int, int> Difficulties =>
        Bytes(Path.Combine("map_data", "difficulties")) is { } table ? Json.Read<Dictionary<int, int>>(table) ?? [] : [];

    /// <summary>A number from the table of options, or the default if the table doesn't contain it.</summary>
    public int Option(string name, int defaultValue) =>
        int.TryParse(Option(name, ""), CultureInfo.InvariantCulture, out int value) ? value : defaultValue;

    public string Option(string name, string defaultValue) => Rows<SpecOptionData>("option").Find(row => row.option_id == name)?.option_value ?? defaultValue;

    public List<T> Rows<T>(string name) => Bytes(name) is { } table ? Json.Read<List<T>>(table) ?? [] : [];

    /// <summary>Whether a table has the rows for which the list of versions was written.</summary>
    bool IsWhole(PacketDataSpecDataVersion row)
    {
        if (row.content == null) return true;
        if (row.spec_name != "map_data") return PacketDataSpecDataVersion.HashOf(Read(row.spec_name!)) == row.content;
        var levels = ReadLevels();
        // If an earlier build had more levels, the last ones stay in the folder to which the server is published.
        while (levels.Count > 0 && PacketDataSpecDataVersion.HashOf(levels) != row.content) levels.RemoveAt(levels.Count - 1);
        return levels.Count > 0;
    }

    byte[]? Bytes(string name) => files.TryGetValue(name, out byte[]? file) ? cipher.Decrypt(file) : null;

    /// <summary>Reads all files, or none beside the level editor: it ships without tables.</summary>
    static Dictionary<string, byte[]> ReadFiles(string folder) => !Directory.Exists(folder) ? [] : Directory
        .GetFiles(folder, "*.bin", SearchOption.AllDirectories)
        .ToDictionary(path => Path.ChangeExtension(Path.GetRelativePath(folder, path), null), File.ReadAllBytes);
}
