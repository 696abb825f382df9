/*
 * Times one load of the design tables plus 1,000 level reads, from files it writes itself into a
 * temporary folder. Measure loads the real tables first, Store swaps in generated levels and saves
 * them, and only then is Load timed. Afterwards the engine and preferences are reset and the
 * folder is deleted, even if a step throws.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Bench;

/// <summary>How long it takes to load the design tables, as at the game's start, and then to read 1,000 levels once each.</summary>
static class DataLoad
{
    const int LevelCount = 1000;

    public static void Measure()
    {
        GameLoop.Reset();
        var folder = Directory.CreateTempSubdirectory("velmorra-bench-");
        try
        {
            var tables = SpecDataManager.Instance;
            AppFolders.Use(writableFolder: folder.FullName);
            tables.LoadLocalSpecData();
            Store(tables.specData, folder.FullName);
            // Each of the 25 timed rounds is a single run, and dividing by 1000 turns microseconds
            // into milliseconds.
            Figures.Tell("data.load_ms", Figures.Microseconds(Load, rounds: 25, runs: 1, warmUp: 25) / 1000);
        }
        finally
        {
            GameLoop.Reset();
            Preferences.Reset();
            folder.Delete(recursive: true);
        }
    }

    static void Load()
    {
        SpecDataManager.Instance.LoadLocalSpecData();
        // The ids run from 1 to LevelCount, just as Store numbers them. A missing level throws,
        // since skipping it would make the figure look too good.
        for (var id = 1; id <= LevelCount; id++)
            if (MapDataLoader.Load(id) == null)
                throw new InvalidDataException($"Level {id} is missing");
    }

    static void Store(ResGetSpecAllData tables, string folder)
    {
        // Must come before the saving below, which writes to the assets folder.
        AppFolders.Use(folder, Path.Combine(folder, "assets"));
        tables.mobile_version = [new SpecMobileVersion { max_level = LevelCount }];
        tables.map_data = [.. Enumerable.Range(1, LevelCount).Select(Level)];
        foreach (var table in SpecTable.All)
            table.Save(table.Get(tables), saveInAssetsFolder: true);
    }

    static GameJsonData Level(int id) => new()
    {
        id = id,
        moves = 25,
        missions = "N:R:30,O1::12",
        dynamic_balance = "20,15,0,45,0,0,40,X",
        difficulty = id % 3,
        board = new()
        {
            width = 9,
            height = 9,
            slots = Cells("N"),
            blocks = Cells("O1:3|F1:1"),
            globalGenerates = "N:R:10:-1:1,N:G:10:-1:1,N:B:10:-1:1,N:Y:10:-1:1,N:P:10:-1:1",
            generates = string.Join(',', Enumerable.Range(0, 9).Select(x => $"{x}:8-N:R-N:G-N:B-N:Y-N:P")),
        },
    };

    /// <summary>
    /// Repeats one cell 81 times, which must match the width times height of 9 x 9 in Level.
    /// </summary>
    static string Cells(string cell) => string.Join(',', Enumerable.Repeat(cell, 81));
}
