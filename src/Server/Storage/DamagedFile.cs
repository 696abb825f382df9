using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>Repairs a damaged database file. Copies everything that is readable into a new file, and keeps the old file.</summary>
static class DamagedFile
{
    /// <summary>Endings of the repaired file: while it is being written, and once it is complete.</summary>
    const string New = ".new", Repaired = ".repaired";

    static readonly string[] parts = ["", "-wal", "-shm"];

    /// <summary>
    /// Repairs the file, and returns a message about what was saved. If the program ends during the repair, the next start repeats it.
    /// </summary>
    /// <param name="path">The damaged file.</param>
    /// <param name="open">Opens a database file, or creates it.</param>
    /// <param name="mending">SQL that restores what was lost, as far as the remaining data allows.</param>
    public static string Mend(string path, Func<string, OpenFile> open, string mending)
    {
        foreach (string part in parts) File.Delete(path + New + part);
        string found;
        using (var target = open(path + New)) found = Rescue(path, target, mending);
        File.Move(path + New, path + Repaired);
        return $"{path} was damaged and lies at {Replace(path)} now. {found}";
    }

    /// <summary>Completes a repair if the program ended while the damaged file was being replaced. Called before the file is opened.</summary>
    public static void Finish(string path)
    {
        if (File.Exists(path + Repaired)) Replace(path);
    }

    /// <summary>Puts the repaired file in the place of the damaged one. Returns the name under which the damaged file is kept.</summary>
    static string Replace(string path)
    {
        string aside = Enumerable.Range(1, int.MaxValue).Select(i => $"{path}.damaged{(i == 1 ? "" : i)}").First(static name => !File.Exists(name));
        // The database itself goes last: while it is there, the others get the same name as those that were moved before.
        foreach (string part in parts.Reverse())
            if (File.Exists(path + part)) File.Move(path + part, aside + part, overwrite: true);
        File.Move(path + Repaired, path);
        return aside;
    }

    static string Rescue(string path, OpenFile target, string mending)
    {
        using var source = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        var tables = target.Read("select name from sqlite_schema where type = 'table' and name not like 'sqlite_%'", static row => row.GetString(0));
        // Damaged records are copied too, and repaired when somebody needs them. There is no write-ahead log, because every row would be
        // written twice.
        target.Execute("pragma foreign_keys = off; pragma ignore_check_constraints = on; pragma journal_mode = delete; begin");
        // Inserting rows is faster without indexes. The indexes are created again when the file is next opened.
        foreach (string index in target.Read("select name from sqlite_schema where type = 'index' and sql like 'create index%'",
            static row => row.GetString(0)))
            target.Execute($"drop index {index}");
        bool isListed = Try(() => Open(source, target));
        string[] damaged = [.. tables.Where(name => !Try(() => new DamagedTable(source, target, name).Rescue(isListed)))];
        Try(() => KeepNumbers(source, target));
        target.Execute(mending);
        DropOrphans(target);
        var counts = tables.ConvertAll(name => (Name: name, Count: target.Read($"select count(*) from {name}", static row => row.GetInt32(0))[0]));
        target.Execute("commit");
        if (counts.TrueForAll(static table => table.Count == 0)) return "Nothing of it could be read: the server begins anew.";
        string lost = damaged.Length == 0 ? "" : $" Not all could be read of: {string.Join(", ", damaged)}.";
        return $"The server goes on with {string.Join(", ", counts.Where(static table => table.Count > 0).Select(static table => $"{table.Count} {table.Name}"))}.{lost}";
    }

    /// <summary>
    /// Runs a function that reads the damaged file. False if it meets damage. Damage can also make a table seem to be missing.
    /// </summary>
    static bool Try(Func<bool> read)
    {
        try { return read(); }
        catch (SqliteException error) when (OpenFile.IsDamage(error) || error.SqliteErrorCode == SQLitePCL.raw.SQLITE_ERROR) { return false; }
    }

    /// <summary>
    /// Opens the damaged file, and repairs its list of tables. Returns whether the list can be read. If the first try fails, a second may
    /// succeed, because SQLite continues with the tables that it has already read.
    /// </summary>
    static bool Open(SqliteConnection source, OpenFile target)
    {
        source.Open();
        using var damaged = new Statements(source);
        damaged.Execute("pragma writable_schema = on");
        if (!Try(() => IsListed(damaged)) && !Try(() => IsListed(damaged))) return false;
        Schema.Mend(damaged, target);
        return Try(() => IsListed(damaged));
    }

    static bool IsListed(Statements damaged) => damaged.Read("select count(*) from sqlite_schema", static _ => true)[0];

    /// <summary>Copies the last used id of each table, so that no id is used twice.</summary>
    static bool KeepNumbers(SqliteConnection source, OpenFile target)
    {
        using var command = source.CreateCommand();
        command.CommandText = "select name, seq from sqlite_sequence where typeof(name) = 'text' and typeof(seq) = 'integer'";
        using var given = command.ExecuteReader();
        while (given.Read())
        {
            target.Execute("delete from sqlite_sequence where name = @0", given.GetString(0));
            target.Execute("insert into sqlite_sequence values (@0, @1)", given.GetString(0), given.GetInt64(1));
        }
        return true;
    }

    /// <summary>Deletes rows that refer to a lost row.</summary>
    static void DropOrphans(OpenFile target)
    {
        var links = target.Read("""
            select t.name, f."from", f."table", p.name from sqlite_schema t join pragma_foreign_key_list(t.name) f join pragma_table_info(f."table") p on p.pk = 1 where t.type = 'table'
            """, static row => (Table: row.GetString(0), Column: row.GetString(1), Parent: row.GetString(2), Key: row.GetString(3)));
        foreach (var link in links) target.Execute($"delete from {link.Table} where {link.Column} not in (select {link.Key} from {link.Parent})");
    }
}
