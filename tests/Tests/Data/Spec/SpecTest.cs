using System.Text.Json;
using Velmorra.Data;
using Velmorra.Engine.Regional;
using Velmorra.Tests.Storage;

namespace Velmorra.Tests.Data.Spec;

/// <summary>The base of tests that need design tables. Each test has folders of its own, and puts its tables there.</summary>
public abstract class SpecTest : GameTest
{
    readonly TemporaryFolders folders;

    protected SpecTest()
    {
        folders = new();
        SystemLanguage.Use("en");
    }

    protected static SpecDataManager Data => SpecDataManager.Instance;

    /// <summary>Saves a table, whose rows are given as JSON, as one that ships with the game.</summary>
    protected static void Ship(string table, string rows) => Put(table, rows, inAssets: true);

    protected static void Download(string table, string rows) => Put(table, rows, inAssets: false);

    /// <summary>Saves tables as those that ship with the game, and loads them. Each is given as its name and its rows in JSON.</summary>
    protected static void Load(params (string Table, string Rows)[] tables)
    {
        foreach (var (table, rows) in tables) Ship(table, rows);
        Data.LoadLocalSpecData();
    }

    static void Put(string name, string rows, bool inAssets)
    {
        var table = SpecTable.All.Single(table => table.Name == name);
        table.Save(table.Read(JsonElement.Parse(rows)), inAssets);
    }

    public override void Dispose()
    {
        folders.Dispose();
        base.Dispose();
    }
}
