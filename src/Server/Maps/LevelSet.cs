using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using static Module_3Match.MaptoolManager;

namespace Velmorra.Server.Maps;

/// <summary>The files of one set of levels. Only those without a name and a time limit lie where the game takes them from.</summary>
sealed class LevelSet(string levels, string name)
{
    readonly string root = name == "" ? levels : Path.Combine(levels, "sets", name);

    string FolderOf(int type) => type == (int)MapType.Common ? root : Path.Combine(root, "timed");

    /// <summary>A file that can't be read is left out, and said.</summary>
    public List<GameJsonData> Load(int type)
    {
        var records = new Dictionary<int, GameJsonData>();
        foreach (string path in LevelFile.In(FolderOf(type)))
            if (Read(path) is { } record) records.TryAdd(record.id, record);
        return [.. records.Values];
    }

    static GameJsonData? Read(string path)
    {
        try { return LevelFile.Read(path); }
        catch (Exception error) when (error is LevelTextException or LevelFormatException)
        {
            Log.Warning($"{path}: {error.Message}");
            return null;
        }
    }

    /// <summary>What a file says already leaves it as it is. Whatever else there was for the number goes last, so that nothing is ever lost.</summary>
    public void Save(GameJsonData record)
    {
        string folder = FolderOf(record.map_type), file = LevelFile.RecordIn(folder, record.id);
        var stored = LevelFile.In(folder).Where(path => LevelFile.NumberOf(path) == record.id).Select(path => (Path: path, Record: Read(path))).ToList();
        if (stored.Find(one => one.Record != null).Record is { } before)
        {
            // The editor doesn't know these two.
            if (record.moves_b == 0) record.moves_b = before.moves_b;
            if (record.dynamic_rate == 0) record.dynamic_rate = before.dynamic_rate;
        }
        if (stored.FindIndex(one => one.Record?.ToJson() == record.ToJson()) is >= 0 and var same) stored.RemoveAt(same);
        else
        {
            LevelFile.WriteRecord(file, record);
            stored.RemoveAll(one => one.Path == file);
        }
        foreach (var (path, old) in stored)
            if (old != null) File.Delete(path);
            else SafeFile.SetAside(path);
    }
}
