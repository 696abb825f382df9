using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>Updates the tables in files of earlier servers, and repairs damaged table definitions.</summary>
static class Schema
{
    const string Tables = "select name, sql from sqlite_schema where type = 'table' and typeof(sql) = 'text'";

    /// <summary>
    /// Updates the tables in the file of an earlier server. Without this, "create table if not exists" would leave old tables unchanged.
    /// </summary>
    /// <param name="file">The file. Its tables get missing columns. Indexes and triggers with an old definition are deleted.</param>
    /// <param name="tables">SQL that creates all current tables, indexes and triggers. It has to run after this.</param>
    public static void Follow(OpenFile file, string tables)
    {
        using var memory = new SqliteConnection("Data Source=:memory:");
        memory.Open();
        using var today = new Statements(memory);
        today.Execute(tables);
        var definitions = today.Read(Tables, Definition);
        if (file.Read(Tables, Definition).Exists(table => definitions.Exists(known => known.Name == table.Name && HasWrongLetter(table.Sql, known.Sql))))
            throw new SqliteException("A table isn't what it was.", SQLitePCL.raw.SQLITE_CORRUPT);

        const string columns = """
            select t.name, c.name, c.name || ' ' || c.type || iif(c."notnull", ' not null', '') || coalesce(' default ' || c.dflt_value, '') from sqlite_schema t join pragma_table_info(t.name) c where t.type = 'table'
            """;
        var known = file.Read(columns, Column).ToLookup(static column => column.Table);
        foreach (var (table, name, definition) in today.Read(columns, Column))
            if (known.Contains(table) && !known[table].Any(column => column.Name == name)) file.Execute($"alter table {table} add column {definition}");

        const string others = "select type, name, sql from sqlite_schema where type in ('index', 'trigger') and sql is not null";
        var made = today.Read(others, Other).ToLookup(static other => other.Name, static other => other.Sql);
        foreach (var (type, name, sql) in file.Read(others, Other))
            if (made.Contains(name) && !made[name].Contains(sql)) file.Execute($"drop {type} {name}");
    }

    /// <summary>
    /// Repairs table definitions in which the disk has changed a letter. Such damage hides the table, and often all tables after it.
    /// </summary>
    /// <param name="damaged">The damaged file. The repair lasts only while the file is open, because nothing is written.</param>
    /// <param name="today">A new file with the right definitions.</param>
    public static void Mend(Statements damaged, OpenFile today)
    {
        damaged.Execute("begin; delete from sqlite_schema where type in ('index', 'trigger') and sql is not null");
        var definitions = today.Read(Tables, Definition);
        foreach (var (row, sql) in damaged.Read("select rowid, sql from sqlite_schema where typeof(sql) = 'text'",
            static row => (row.GetInt64(0), row.GetString(1))))
            if (definitions.Find(known => known.Sql == sql || HasWrongLetter(sql, known.Sql)) is { Name: { } name } known)
                damaged.Execute("update sqlite_schema set type = 'table', name = @1, tbl_name = @1, sql = @2 where rowid = @0", row, name, known.Sql);
        damaged.Execute("pragma writable_schema = reset; pragma writable_schema = on");
    }

    /// <summary>
    /// Whether two definitions differ in exactly one letter. Different digits don't count, because a default value may change.
    /// </summary>
    static bool HasWrongLetter(string sql, string today) =>
        sql.Length == today.Length
            && sql.Zip(today).Count(static pair => pair.First != pair.Second && !(char.IsDigit(pair.First) && char.IsDigit(pair.Second))) == 1;

    static (string Name, string Sql) Definition(SqliteDataReader row) => (row.GetString(0), row.GetString(1));

    static (string Table, string Name, string Definition) Column(SqliteDataReader row) => (row.GetString(0), row.GetString(1), row.GetString(2));

    static (string Type, string Name, string Sql) Other(SqliteDataReader row) => (row.GetString(0), row.GetString(1), row.GetString(2));
}
