using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

public partial class SpecDataManager
{
    const string SavedVersionKey = "SAVED_APP_VERSION_FOR_SPECDATA", RefusedKey = "RefusedTables";

    /// <summary>Names the program and its shipped tables, with which the downloaded tables fit together.</summary>
    static string Build =>
        $"{AppVersion.Text} {typeof(AppVersion).Module.ModuleVersionId} {SpecVersions.LoadShipped().Max(static row => (int?)row.version)}";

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
    /// Deletes the downloaded tables after an update of the program, or of the tables that ship with it, and also if the program has ended
    /// while it saved them. The game then starts with the shipped ones.
    /// </summary>
    static void DropOldDownloads()
    {
        string build = Build;
        if (Preferences.GetString(SavedVersionKey) == build || !DefaultSpecDataSaver.RemoveAllSavedSpecData()) return;
        Preferences.Delete(RefusedKey);
        Preferences.SetString(SavedVersionKey, build);
        Preferences.Flush();
    }

    static object?[] ReadTables()
    {
        object?[] read = new object?[SpecTable.All.Count];
        Parallel.For(0, read.Length, i => read[i] = SpecTable.All[i].Load());
        return read;
    }

    /// <summary>
    /// Reads all tables again after some have changed. They are used from the next loading screen on, so that a price stays as its button shows
    /// it. Only the league's next week begins at once.
    /// </summary>
    async Task Reload()
    {
        ReadKnownVersions();
        object?[] tables = await Async.OnWorker(ReadTables);
        specData.league = tables.OfType<List<SpecLeague>>().FirstOrDefault() ?? specData.league;
        Framework.SceneControlManager.Instance.DoUnseen(() => Take(tables));
    }

    void Take(object?[] tables)
    {
        cachedMapData = null;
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
