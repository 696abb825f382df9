using System.Collections;
using System.Reflection;
using System.Text.Json;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>One table of the design data: its name, its type and how it is stored.</summary>
public sealed class SpecTable
{
    public static readonly IReadOnlyList<SpecTable> All =
        [.. typeof(ResGetSpecAllData).GetFields().OrderBy(field => field.MetadataToken).Select(field => new SpecTable(field))];

    readonly FieldInfo member;
    readonly ISpecDataSaver? saver;
    readonly bool staysInFiles;

    SpecTable(FieldInfo field)
    {
        member = field;
        saver = field.GetCustomAttribute<CustomSaveAttribute>()?.saver;
        staysInFiles = field.IsDefined(typeof(DeallocSpecDataAttribute));
    }

    public string Name => member.Name;
    public Type Type => member.FieldType;
    public Type RowType => Type.GetElementType() ?? Type.GetGenericArguments()[0];

    string FileName => Name + ".bin";

    /// <summary>The table that a file of the design data belongs to.</summary>
    internal static string NameOf(string fileName) => fileName.Split('/', '\\', '.')[0];

    public object? Get(ResGetSpecAllData tables) => member.GetValue(tables);

    /// <summary>Replaces a table in memory. Does nothing for a table that is only kept in files.</summary>
    public void Set(ResGetSpecAllData tables, object table)
    {
        if (!staysInFiles) member.SetValue(tables, table);
    }

    public object? Load() => staysInFiles ? null : DefaultSpecDataLoader.Load(Type, FileName);

    public void Save(object? table, bool saveInAssetsFolder)
    {
        if (saver != null) saver.Save(table, saveInAssetsFolder, FileName);
        else DefaultSpecDataSaver.Save(table, saveInAssetsFolder, FileName);
    }

    /// <summary>Reads this table from a reply that holds many tables; null if this one is missing.</summary>
    public object? ReadFrom(JsonElement reply) =>
        reply.TryGetProperty(Name, out var json) && json.ValueKind != JsonValueKind.Null ? Read(json) : null;

    /// <summary>Reads a table of a reply. Throws <see cref="JsonException"/> when any row is unreadable.</summary>
    public object Read(JsonElement json)
    {
        var table = json.Deserialize(Type, Json.Options) as IList ?? throw new JsonException($"{Name} is no table");
        return table.Contains(null) ? throw new JsonException($"{Name} has an empty row") : table;
    }
}
