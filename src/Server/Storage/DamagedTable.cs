using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>Reads a table from both ends up to where it is damaged, and then what lies between the damages.</summary>
sealed class DamagedTable
{
    /// <summary>Each damage costs some, and there is nothing to read where all is damaged.</summary>
    const int MostTries = 5000;

    readonly SqliteConnection source;
    readonly Database target;
    readonly string table, columns, insert;
    readonly List<string> types;

    /// <summary>Rows lie in this order.</summary>
    readonly string key;
    readonly bool isCounted;

    public DamagedTable(SqliteConnection source, Database target, string table)
    {
        (this.source, this.target, this.table) = (source, target, table);
        bool hasRowid = target.Read("select 1 from pragma_table_list where name = @0 and wr = 0", static _ => 1, table).Count > 0;
        var own = target.Read("select name, lower(type), pk from pragma_table_info(@0)", static row => (Name: row.GetString(0), Type: row.GetString(1), Key: row.GetInt32(2)), table);
        var known = own.Select(static column => column.Name).Intersect(Names()).ToList();
        var first = own.Find(static column => column.Key == 1);
        (key, isCounted) = hasRowid ? ("rowid", true) : (first.Name, first.Type == "integer");
        if (hasRowid && known.Count > 0) known.Insert(0, "rowid");
        columns = string.Join(", ", known);
        types = known.ConvertAll(name => own.Find(column => column.Name == name).Type ?? "integer");
        insert = $"insert or ignore into {table} ({columns}) values ({string.Join(", ", known.Select(static (_, i) => $"@{i}"))})";
    }

    public void Rescue()
    {
        // The old file may not have it.
        if (columns == "") return;
        var gaps = new PriorityQueue<(long From, long To), long>();
        if (Copy("") is { } begin && Copy("", "desc") is { } end && isCounted) gaps.Enqueue((begin, end), 0);
        for (int tries = 0; tries < MostTries && gaps.TryDequeue(out var gap, out _); tries++)
        {
            long middle = gap.From + (gap.To - gap.From) / 2;
            foreach (var (from, to) in new[] { (gap.From, middle), (middle, gap.To) })
            {
                string within = $"where {key} > {from} and {key} <= {to}";
                if (to - from > 1 && Copy(within) is { } last && Copy(within, "desc") is { } first) gaps.Enqueue((Math.Max(from, last), Math.Min(to, first)), from - to);
            }
        }
    }

    /// <summary>Null if all could be read; else the key before the damage, seen from where it began.</summary>
    long? Copy(string which, string order = "asc")
    {
        long last = order == "asc" ? 0 : int.MaxValue;
        try
        {
            using var command = source.CreateCommand();
            command.CommandText = $"select {columns}, {key} from {table} {which} order by {key} {order}";
            using var reader = command.ExecuteReader();
            object?[] row = new object?[reader.FieldCount];
            while (reader.Read())
            {
                reader.GetValues(row!);
                if (types.Where((type, i) => !Fits(row[i], type)).Any()) continue;
                target.Execute(insert, row.AsSpan(0, row.Length - 1));
                if (isCounted) last = (long)row[^1]!;
            }
            return null;
        }
        catch (SqliteException error) when (Database.IsDamage(error))
        {
            return last;
        }
    }

    /// <summary>A damaged page may still look like one.</summary>
    static bool Fits(object? value, string type) => value is DBNull || type switch { "integer" => value is long, "text" => value is string, _ => value is byte[] };

    IEnumerable<string> Names()
    {
        using var command = source.CreateCommand();
        command.CommandText = $"select name from pragma_table_info('{table}')";
        using var reader = command.ExecuteReader();
        while (reader.Read()) yield return reader.GetString(0);
    }
}
