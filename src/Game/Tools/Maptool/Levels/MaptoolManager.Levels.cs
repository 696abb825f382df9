using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Getting levels from the server, and giving them back.</summary>
public partial class MaptoolManager
{
    /// <summary>Of the type that is shown, by number.</summary>
    public Dictionary<int, GameJsonData> allMaps { get; private set; } = [];

    /// <summary>Shown instead of what the server has: for previews.</summary>
    public GameJsonData[]? samples;

    /// <summary>Only the newest load counts: a late answer belongs to a type that is no longer shown.</summary>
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

    /// <summary>They are opened as new levels. A save sets their files aside.</summary>
    void ReportDamaged(DamagedLevel[] damaged)
    {
        const int most = 3;
        var reasons = damaged.Take(most).Select(one => $"{one.file}: {one.why}");
        if (damaged.Length > most) reasons = reasons.Append($"and {damaged.Length - most} more");
        Report(damaged.Length == 1 ? "A level can't be read" : $"{damaged.Length} levels can't be read", string.Join('\n', reasons));
    }

    /// <summary>Opens a level; a number without one is a new level.</summary>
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

    /// <summary>While the server is asked. Whoever closes the window then waits for the answer.</summary>
    void Cover(bool isShown)
    {
        loading.Active = isShown;
        if (isShown || !isClosing) return;
        isClosing = false;
        MainThread.Post(AppSignals.CloseWindow);
    }
}
