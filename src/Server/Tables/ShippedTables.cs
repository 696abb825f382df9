using System.Globalization;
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
    readonly AesEcb cipher = new(Encoding.UTF8.GetBytes(options.Game.dataKey));
    readonly Dictionary<string, byte[]> files = ReadFiles(Path.Combine(options.Assets, "SpecData", "Prod"));

    /// <summary>Reads a table. Null if the table doesn't ship with the program.</summary>
    public JsonNode? Read(string name) => Bytes(name) is { } table ? JsonNode.Parse(table) : null;

    /// <summary>Reads all levels. Each has a file of its own, which is named by its number.</summary>
    public JsonArray ReadLevels() => [.. files.Keys.Where(static name => int.TryParse(Path.GetFileName(name), out _)).Select(Read)];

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

    byte[]? Bytes(string name) => files.TryGetValue(name, out byte[]? file) ? cipher.Decrypt(file) : null;

    static Dictionary<string, byte[]> ReadFiles(string folder) => Directory.GetFiles(folder, "*.bin", SearchOption.AllDirectories)
        .ToDictionary(path => Path.ChangeExtension(Path.GetRelativePath(folder, path), null), File.ReadAllBytes);
}
