using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Server.Tables;

/// <summary>The design tables beside the program, as the game has them too.</summary>
sealed class ShippedTables(ServerOptions options)
{
    readonly AesEcb cipher = new(Encoding.UTF8.GetBytes(options.Game.dataKey));

    public string Folder { get; } = Path.Combine(options.Assets, "SpecData", "Prod");

    /// <summary>Null for a table that doesn't ship.</summary>
    public JsonNode? Read(string name)
    {
        string path = Path.Combine(Folder, name + ".bin");
        return File.Exists(path) ? JsonNode.Parse(cipher.Decrypt(File.ReadAllBytes(path))) : null;
    }

    /// <summary>Of the newest version of the game.</summary>
    public int LastLevel => Rows<SpecMobileVersion>("mobile_version").LastOrDefault()?.max_level ?? 1;

    /// <summary>A tuning value; the default where the table has none.</summary>
    public int Option(string name, int defaultValue) =>
        int.TryParse(Rows<SpecOptionData>("option").Find(row => row.option_id == name)?.option_value, CultureInfo.InvariantCulture, out int value) ? value : defaultValue;

    public List<T> Rows<T>(string name) => Read(name)?.Deserialize<List<T>>(Json.Options) ?? [];
}
