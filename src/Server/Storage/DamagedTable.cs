using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>
/// Copies the readable rows of a damaged table. First reads from both ends up to the damage. Then searches for more rows in between, unless
/// the rows are ordered by a text.
/// </summary>
sealed class DamagedTable
{
    /// <summary>
    /// The maximum number of gaps to try. Each damaged place costs several tries, so a completely damaged table would take forever.
    /// </summary>
    const int MostTries = 5000;

    readonly SqliteConnection source;
    readonly OpenFile target;
    readonly string table, columns, insert;
    readonly List<(string Type, bool IsNeeded)> kinds;

    /// <summary>The column that orders the rows, and its type: integer, blob (for hashes) or text.</summary>
    readonly string key, keyType;

    bool isWhole = true;

    public DamagedTable(SqliteConnection source, OpenFile target, string table)
    {
        (this.source, this.target, this.table) = (source, target, table);
        bool hasRowid = target.Read("select 1 from pragma_table_list where name = @0 and wr = 0", static _ => 1, table).Count > 0;
        var own = target.Read("select name, lower(type), pk, \"notnull\" or pk from pragma_table_info(@0)",
            static row => (Name: row.GetString(0), Type: row.GetString(1), Key: row.GetInt32(2), IsNeeded: row.GetBoolean(3)), table);
        var known = own.Select(static column => column.Name).Intersect(Names()).ToList();
        var first = own.Find(static column => column.Key == 1);
        (key, keyType) = hasRowid ? ("rowid", "integer") : (first.Name, first.Type);
        if (hasRowid && known.Count > 0) known.Insert(0, "rowid");
        columns = string.Join(", ", known);
        kinds = known.ConvertAll(name => name == "rowid" ? ("integer", true)
            : own.Where(column => column.Name == name).Select(static column => (column.Type, column.IsNeeded)).Single());
        insert = $"insert or ignore into {table} ({columns}) values ({string.Join(", ", known.Select(static (_, i) => $"@{i}"))})";
    }

    /// <summary>Copies the rows that can still be found. False if rows were lost, or may have been lost.</summary>
    /// <param name="isListed">
    /// Whether the file's list of tables could be read. If so, a table that is missing in the list never existed, and nothing was lost.
    /// </param>
    public bool Rescue(bool isListed)
    {
        if (columns == "") return isListed;
        if (Copy("") is not { } begin) return isWhole;
        var end = Copy("", "desc");
        if (keyType == "integer" && end != null) RescueBetween(begin, end.Value);
        if (keyType == "blob") RescueHashes();
        return false;
    }

    void RescueBetween(long begin, long end)
    {
        var gaps = new PriorityQueue<(long From, long To), long>([((begin, end), 0)]);
        for (int tries = 0; tries < MostTries && gaps.TryDequeue(out var gap, out _); tries++)
        {
            long middle = gap.From + (gap.To - gap.From) / 2;
            foreach (var (from, to) in new[] { (gap.From, middle), (middle, gap.To) })
            {
                string within = $"where {key} > {from} and {key} <= {to}";
                if (to - from > 1 && Copy(within) is { } last && Copy(within, "desc") is { } first)
                    gaps.Enqueue((Math.Max(from, last), Math.Min(to, first)), from - to);
            }
        }
    }

    /// <summary>
    /// Copies rows whose keys are hashes. Reads the keys in groups with the same first byte, so that damage in one group doesn't hide the
    /// other groups.
    /// </summary>
    void RescueHashes()
    {
        for (int first = 0; first <= byte.MaxValue; first++)
        {
            string within = $"where {key} between x'{first:x2}' and x'{first:x2}ffffffff'";
            if (Copy(within) != null) Copy(within, "desc");
        }
    }

    /// <summary>
    /// Copies the matching rows up to the first damage. Returns null if all rows could be read, otherwise the last key before the damage.
    /// Keys that aren't numbers give a number without meaning.
    /// </summary>
    long? Copy(string which, string direction = "asc")
    {
        long last = direction == "asc" ? 0 : int.MaxValue;
        try
        {
            using var command = source.CreateCommand();
            command.CommandText = $"select {columns}, {key} from {table} {which} order by {key} {direction}";
            using var reader = command.ExecuteReader();
            object?[] row = new object?[reader.FieldCount];
            while (reader.Read())
            {
                reader.GetValues(row!);
                if (kinds.Where((kind, i) => !Fits(row[i], kind.Type, kind.IsNeeded)).Any()) isWhole = false;
                else target.Execute(insert, row.AsSpan(0, row.Length - 1));
                if (row[^1] is long number) last = number;
            }
            return null;
        }
        catch (SqliteException error) when (OpenFile.IsDamage(error))
        {
            return last;
        }
    }

    /// <summary>Whether a value has the type of its column. On a damaged page, SQLite may return a value of another type.</summary>
    static bool Fits(object? value, string type, bool isNeeded) =>
        value is DBNull ? !isNeeded : type switch { "integer" => value is long, "text" => value is string, _ => value is byte[] };

    IEnumerable<string> Names()
    {
        using var command = source.CreateCommand();
        command.CommandText = $"select name from pragma_table_info('{table}')";
        using var reader = command.ExecuteReader();
        while (reader.Read()) yield return reader.GetString(0);
    }
}
