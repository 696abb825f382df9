using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>"If not exists" leaves what the file of an earlier server has as it is. Here it learns what has changed since.</summary>
static class Schema
{
    /// <param name="file">Whose tables get the columns that they lack, and lose the indexes and triggers that are made otherwise today.</param>
    /// <param name="tables">SQL that makes all of them, which is to be run afterwards.</param>
    public static void Follow(OpenFile file, string tables)
    {
        using var memory = new SqliteConnection("Data Source=:memory:");
        memory.Open();
        using var today = new Statements(memory);
        today.Execute(tables);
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

    static (string Table, string Name, string Definition) Column(SqliteDataReader row) => (row.GetString(0), row.GetString(1), row.GetString(2));

    static (string Type, string Name, string Sql) Other(SqliteDataReader row) => (row.GetString(0), row.GetString(1), row.GetString(2));
}
