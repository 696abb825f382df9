using System.Text.Json;
using Velmorra.Data;
using Velmorra.Engine.Regional;
using Velmorra.Tests.Storage;

namespace Velmorra.Tests.Data.Spec;

/// <summary>A game with folders of its own, in which tests ship the tables that they need.</summary>
public abstract class SpecTest : GameTest
{
    readonly TemporaryFolders folders;

    protected SpecTest()
    {
        folders = new();
        SystemLanguage.Use("en");
    }

    protected static SpecDataManager Data => SpecDataManager.Instance;

    /// <summary>Puts a table, written as JSON, into the shipped copy.</summary>
    protected static void Ship(string table, string rows) => Put(table, rows, inAssets: true);

    protected static void Download(string table, string rows) => Put(table, rows, inAssets: false);

    /// <summary>Puts tables into the shipped copy, each as its name and its rows in JSON, and loads them.</summary>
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
