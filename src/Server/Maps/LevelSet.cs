using System.Collections.Concurrent;
using Module_3Match;
using Velmorra.Engine.Storage;
using static Module_3Match.MaptoolManager;

namespace Velmorra.Server.Maps;

/// <summary>The files of one set of levels. Only those without a name and a time limit lie where the game takes them from.</summary>
/// <param name="seen">When each file was written that the editor knows.</param>
sealed class LevelSet(string levels, string name, ConcurrentDictionary<string, DateTime> seen)
{
    readonly string root = name == "" ? levels : Path.Combine(levels, "sets", name);

    string FolderOf(int type) => type == (int)MapType.Common ? root : Path.Combine(root, "timed");

    string HelpFile => Path.Combine(root, "defaults", "help.json");

    /// <summary>What its levels begin with to help players who fall behind.</summary>
    public DynamicBalanceDefault Help
    {
        get => File.Exists(HelpFile) ? Json.Read<DynamicBalanceDefault>(File.ReadAllText(HelpFile)) ?? new() : new();
        set => SafeFile.WriteText(HelpFile, Json.Write(value));
    }

    /// <summary>A file that can't be read is left out; <see cref="Damaged"/> tells of it.</summary>
    public List<GameJsonData> Load(int type)
    {
        var records = new Dictionary<int, GameJsonData>();
        foreach (string path in LevelFile.In(FolderOf(type)))
        {
            seen[path] = File.GetLastWriteTimeUtc(path);
            if (Read(path, out _) is { } record) records.TryAdd(record.id, record);
        }
        return [.. records.Values];
    }

    public List<DamagedLevel> Damaged(int type)
    {
        var damaged = new List<DamagedLevel>();
        foreach (string path in LevelFile.In(FolderOf(type)))
            if (Read(path, out string why) == null) damaged.Add(new() { file = Path.GetFileName(path), why = why });
        return damaged;
    }

    static GameJsonData? Read(string path, out string why)
    {
        why = "";
        try { return LevelFile.Read(path); }
        catch (LevelTextException error) { why = $"line {error.Line}: {error.Message}"; }
        catch (LevelFormatException error) { why = error.Message; }
        return null;
    }

    /// <summary>
    /// What a file says already leaves it as it is. What can't be read is set aside first, and whatever else there was for the
    /// number goes last, so that nothing is ever lost.
    /// </summary>
    public void Save(GameJsonData record)
    {
        string folder = FolderOf(record.map_type), file = LevelFile.RecordIn(folder, record.id);
        var stored = new List<(string Path, GameJsonData Record)>();
        foreach (string path in LevelFile.In(folder))
        {
            if (LevelFile.NumberOf(path) != record.id) continue;
            // Somebody may have gone on writing it meanwhile.
            bool isKnown = seen.TryGetValue(path, out var written) && written == File.GetLastWriteTimeUtc(path);
            if (isKnown && Read(path, out _) is { } readable) stored.Add((path, readable));
            else SafeFile.SetAside(path);
        }
        if (stored is [(_, var before), ..])
        {
            // The editor doesn't know these two.
            if (record.moves_b == 0) record.moves_b = before.moves_b;
            if (record.dynamic_rate == 0) record.dynamic_rate = before.dynamic_rate;
        }
        if (stored.FindIndex(one => one.Record.ToJson() == record.ToJson()) is >= 0 and var same) stored.RemoveAt(same);
        else
        {
            LevelFile.WriteRecord(file, record);
            seen[file] = File.GetLastWriteTimeUtc(file);
            stored.RemoveAll(one => one.Path == file);
        }
        foreach (var (path, _) in stored) File.Delete(path);
    }
}
