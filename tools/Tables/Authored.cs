/*
 * Builds the game's tables from the assets folder and checks them by reflection against the row
 * types. Read takes the levels from Levels and each other table through ReadTable, which has
 * IsReadable and FaultOf look at every row and field first. Faults in the JSON go to the report
 * instead of being thrown, so one run can show those of many tables. A table with a fault stays
 * unset in the result.
 */
using System.Reflection;
using System.Text.Json;
using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Tables;

/// <summary>Reads the tables as designers write them: a JSON file each, more strictly than the game would.</summary>
static class Authored
{
    public static ResGetSpecAllData Read(string assets, TableReport report)
    {
        var tables = new ResGetSpecAllData { map_data = Levels.Read(assets, report) };
        // The levels are left out, as they have been read above and have no file among the tables.
        var expected = SpecTable.All.Where(table => table.Name != nameof(tables.map_data)).ToDictionary(table => $"tables/{table.Name}.json");

        foreach (var (file, table) in expected)
            if (ReadTable(Path.Combine(assets, file), file, table, report) is { } rows) table.Set(tables, rows);

        // Finds files that no table claims, such as one with a misspelt name, which would
        // otherwise go unnoticed.
        foreach (string path in Directory.GetFiles(Path.Combine(assets, "tables"), "*.json"))
            if (Path.GetFileName(path) is var name && !expected.ContainsKey($"tables/{name}"))
                report.Add($"tables/{name}", "there is no such table");
        // Needs both the versions and the levels, so it comes after all tables have been set.
        OfferEveryLevel(tables);
        return tables;
    }

    /// <summary>Lets each version without a level cap offer all levels.</summary>
    static void OfferEveryLevel(ResGetSpecAllData tables)
    {
        // A cap of 0 stands for none. With levels 1 to 110 it becomes 110; without levels it stays
        // 0. A version table that couldn't be read is null and is passed over.
        foreach (var version in tables.mobile_version?.Where(version => version.max_level == 0) ?? [])
            version.max_level = tables.map_data!.Select(level => level.id).DefaultIfEmpty().Max();
    }

    /// <summary>
    /// Returns null only after a fault has been reported; an empty list is a valid table.
    /// </summary>
    static object? ReadTable(string path, string file, SpecTable table, TableReport report)
    {
        if (!File.Exists(path))
        {
            report.Add(file, "the table is missing; write [] for an empty one");
            return null;
        }
        try
        {
            using var json = JsonDocument.Parse(File.ReadAllText(path));
            if (json.RootElement.ValueKind != JsonValueKind.Array)
            {
                report.Add(file, "a table is a list of rows");
                return null;
            }
            var rows = json.RootElement.EnumerateArray().ToList();
            bool isReadable = true;
            // The &= still calls IsReadable after a bad row, so the report names the faults of all
            // rows. Rows are numbered from 1.
            for (int i = 0; i < rows.Count; i++) isReadable &= IsReadable(rows[i], i + 1, file, table.RowType, report);
            return isReadable ? table.Read(json.RootElement) : null;
        }
        catch (JsonException error)
        {
            report.Add(file, error.Message);
            return null;
        }
    }

    static bool IsReadable(JsonElement row, int number, string file, Type type, TableReport report)
    {
        if (row.ValueKind != JsonValueKind.Object)
        {
            report.Add(file, $"row {number} is no row");
            return false;
        }
        // Looks only at the fields that are written in the row; one left out is no fault.
        var faults = row.EnumerateObject().Select(entry => (entry.Name, What: FaultOf(entry, type))).Where(fault => fault.What != null).ToList();
        foreach (var (field, what) in faults) report.Add(file, TableReport.RowText(number, field, what!));
        return faults.Count == 0;
    }

    static string? FaultOf(JsonProperty entry, Type row)
    {
        // The name must match a public field exactly, including upper and lower case.
        if (row.GetField(entry.Name, BindingFlags.Public | BindingFlags.Instance) is not { } field)
            return "there is no such field";
        // This also refuses null, which deserializing to a string would accept.
        if (field.FieldType == typeof(string) && entry.Value.ValueKind != JsonValueKind.String)
            return "a text stands in quotation marks";
        try
        {
            // The game would read an unknown enum name as 0, without an error.
            if (field.FieldType.IsEnum && entry.Value.ValueKind == JsonValueKind.String && !Enum.IsDefined(field.FieldType, entry.Value.GetString()!))
                return $"{entry.Value} is none of {string.Join(", ", Enum.GetNames(field.FieldType))}";
            // The value is read only to see whether that throws, and is then dropped. An enum
            // written as a number passes without a check.
            if (!field.FieldType.IsEnum) entry.Value.Deserialize(field.FieldType, Json.Options);
            return null;
        }
        catch (JsonException)
        {
            // The raw text keeps its quotation marks: "x" in an int field gives: "x" is no Int32.
            return $"{entry.Value.GetRawText()} is no {field.FieldType.Name}";
        }
    }
}
