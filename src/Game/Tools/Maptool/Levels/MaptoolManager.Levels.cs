using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Loads levels from the server, and saves them there.</summary>
public partial class MaptoolManager
{
    /// <summary>All levels of the type that is shown, by their numbers.</summary>
    public Dictionary<int, GameJsonData> allMaps { get; private set; } = [];

    /// <summary>Levels to show instead of those on the server, for previews. Null otherwise.</summary>
    public GameJsonData[]? samples;

    /// <summary>The number of the latest load. Replies to earlier ones are ignored: they bring a type that is no longer shown.</summary>
    int loads;
    int openType, openLevel = 1;

    public void LoadAllData()
    {
        int load = ++loads, type = mapTypeControl.GetValue();
        Cover(true);
        if (samples != null) Show(samples, []);
        else MapDataManager.GetAllMap(maps => MapDataManager.GetDamaged(damaged => Show(maps, damaged), type), Fail, type);

        void Show(GameJsonData[] maps, DamagedLevel[] damaged)
        {
            if (load != loads) return;
            openType = type;
            allMaps = maps.DistinctBy(map => map.id).ToDictionary(map => map.id);
            Cover(false);
            LoadMap(1);
            if (damaged.Length > 0) ReportDamaged(damaged);
        }

        void Fail()
        {
            if (load != loads) return;
            mapTypeControl.SetValue(openType);
            Report("The levels were not loaded", NetworkManager.failure);
        }
    }

    /// <summary>Shows which level files can't be read. These levels open as new ones, and saving one sets its damaged file aside.</summary>
    void ReportDamaged(DamagedLevel[] damaged)
    {
        const int most = 3;
        var reasons = damaged.Take(most).Select(one => $"{one.file}: {one.why}");
        if (damaged.Length > most) reasons = reasons.Append($"and {damaged.Length - most} more");
        Report(damaged.Length == 1 ? "A level can't be read" : $"{damaged.Length} levels can't be read", string.Join('\n', reasons));
    }

    /// <summary>Opens the level with this number, or a new, empty one if there is none.</summary>
    public void LoadMap(int id)
    {
        var record = allMaps.GetValueOrDefault(id)
            ?? new() { id = id, map_type = mapTypeControl.GetValue(), board = new() { width = 9, height = 9 }, dynamic_balance = "" };
        bool isOpen = TryFill(record, $"Level {id} can't be opened");
        if (isOpen) openLevel = id;
        levelControl.SetText(openLevel);
        if (!isOpen) return;
        kept = Work;
        if (!allMaps.ContainsKey(id)) cursor.Say($"Level {id} is new. “Copy” and “Paste” bring another one here.");
    }

    public void SaveMap()
    {
        Cover(true);
        var record = GetGameJsonData();
        string work = Work;
        MapDataManager.SaveMap(record, saved => Take(saved.notes), () => Report($"Level {record.id} was not saved", NetworkManager.failure));

        void Take(string? notes)
        {
            kept = work;
            if (record.id != 0) allMaps[record.id] = record;
            string isSaved = $"Level {record.id} is saved";
            string noClock = record.map_type == (int)MapType.Common ? "" : " The game has no levels against the clock.";
            cursor.Say($"{isSaved}.{noClock}");
            if (string.IsNullOrEmpty(notes)) Cover(false);
            else Report(isSaved, notes + noClock);
            if (record.id != 0) Run(CheckMapValidation());
        }
    }

    /// <summary>
    /// Covers the editor during a request to the server, and uncovers it after the reply. Then also closes the window if the user
    /// wanted to close it in the meantime.
    /// </summary>
    void Cover(bool isShown)
    {
        loading.Active = isShown;
        if (isShown || !isClosing) return;
        isClosing = false;
        MainThread.Post(AppSignals.CloseWindow);
    }
}
