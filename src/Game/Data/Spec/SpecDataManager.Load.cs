using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

public partial class SpecDataManager
{
    const string SavedVersionKey = "SAVED_APP_VERSION_FOR_SPECDATA";

    /// <summary>Loads the tables that are on this device.</summary>
    public void LoadLocalSpecData()
    {
        DropOldDownloads();
        Take(ReadTables());
    }

    /// <summary>
    /// Loads the tables that are on this device, without blocking the game. Some tables may be missing, but if none can be read,
    /// this throws a <see cref="HopelessException"/>.
    /// </summary>
    public async Task LoadInBackground()
    {
        DropOldDownloads();
        object?[] tables = await Async.OnWorker(ReadTables);
        if (Array.TrueForAll(tables, static table => table == null)) throw new HopelessException("Start_Damaged", SpecDataSavePath.AssetsSavePath);
        Take(tables);
    }

    /// <summary>
    /// Deletes the downloaded tables after an update of the program, or of the tables that ship with it. The game then starts with
    /// the shipped ones.
    /// </summary>
    static void DropOldDownloads()
    {
        string current = $"{AppVersion.Text} {SpecVersions.LoadShipped().Max(static row => (int?)row.version)}";
        if (Preferences.GetString(SavedVersionKey) == current || !DefaultSpecDataSaver.RemoveAllSavedSpecData()) return;
        Preferences.SetString(SavedVersionKey, current);
        Preferences.Flush();
    }

    static object?[] ReadTables()
    {
        object?[] read = new object?[SpecTable.All.Count];
        Parallel.For(0, read.Length, i => read[i] = SpecTable.All[i].Load());
        return read;
    }

    void Take(object?[] tables)
    {
        for (int i = 0; i < tables.Length; i++)
            if (tables[i] is { } table) SpecTable.All[i].Set(specData, table);
        OnCompleteLoadSpecData();
    }

    void OnCompleteLoadSpecData()
    {
        Index(dictOption, specData.option, row => row.option_id ?? "");
        Index(dicDialogLocalization, specData.dialog_localization, row => row.id);
        Index(dicDialogLocalization_ja_de, specData.dialog_localization_ja_de, row => row.id);

        leagueRounds = new(MapDataLoader.LoadDifficulties() ?? [], GetVersionSpec()?.max_level ?? 0);
    }

    static void Index<TKey, TRow>(Dictionary<TKey, TRow> index, IEnumerable<TRow>? table, Func<TRow, TKey> key) where TKey : notnull
    {
        index.Clear();
        foreach (var row in table ?? []) index.TryAdd(key(row), row);
    }
}
