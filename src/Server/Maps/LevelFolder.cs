using Module_3Match;
using Velmorra.Engine.Storage;

namespace Velmorra.Server.Maps;

/// <summary>A folder of level files. Changes that somebody makes outside the editor aren't lost when the editor saves.</summary>
/// <param name="known">The content of each file when the editor last read or wrote it.</param>
sealed class LevelFolder(string path, Dictionary<string, string> known)
{
    public HashSet<int> Numbers => [.. LevelFile.All(path).Select(LevelFile.NumberOf)];

    /// <summary>All levels that can be read, by number.</summary>
    /// <param name="isShown">
    /// Whether the levels are loaded for the editor. The editor can then overwrite these files without a copy, except those with blocks
    /// that it leaves out.
    /// </param>
    public SortedDictionary<int, GameJsonData> Load(bool isShown = false)
    {
        var levels = new SortedDictionary<int, GameJsonData>();
        foreach (string file in LevelFile.All(path))
        {
            string text = File.ReadAllText(file);
            if (Read(file, out _) is not { } level) continue;
            levels.TryAdd(level.id, level);
            if (isShown && new MaptoolLevel(level).IsWhole) known[file] = text;
        }
        return levels;
    }

    public List<DamagedLevel> Damaged
    {
        get
        {
            var damaged = new List<DamagedLevel>();
            foreach (string file in LevelFile.In(path))
                if (Read(file, out string why) == null) damaged.Add(new() { file = Path.GetFileName(file), why = why });
            return damaged;
        }
    }

    public GameJsonData? Find(int id) => FilesOf(id).Select(file => Read(file, out _)).FirstOrDefault(level => level != null);

    /// <summary>
    /// Marks a level's files as unseen if they are newer than the version in the editor. Unseen files are copied before they are
    /// overwritten.
    /// </summary>
    public void Forget(int id, DateTime since)
    {
        foreach (string file in FilesOf(id))
            if (File.GetLastWriteTimeUtc(file) > since) known.Remove(file);
    }

    /// <summary>The level's files that the editor hasn't seen. Leaves out files with the same content as the given level.</summary>
    public List<string> Unseen(GameJsonData level) =>
        FilesOf(level.id).FindAll(file => known.GetValueOrDefault(file) != File.ReadAllText(file) && !IsSame(file, level));

    /// <summary>
    /// Copies a level's unseen files before they are overwritten. Returns the names of the copies. A copy from an earlier start of the editor
    /// is used again: while a level is a draft, the game's old file stays.
    /// </summary>
    public List<string> SetAside(GameJsonData level) => Unseen(level).ConvertAll(file =>
    {
        string name = file + (Read(file, out _) == null ? ".damaged" : ".aside"), copy = name;
        byte[] content = File.ReadAllBytes(file);
        for (int i = 2; File.Exists(copy) && !File.ReadAllBytes(copy).SequenceEqual(content); i++) copy = name + i;
        SafeFile.WriteBytes(copy, content);
        known[file] = File.ReadAllText(file);
        return Path.GetFileName(copy);
    });

    /// <summary>Writes a level, and deletes other files with the same number. Keeps a file that already has the same content.</summary>
    public void Put(GameJsonData level)
    {
        var files = FilesOf(level.id);
        string? kept = files.Find(file => IsSame(file, level));
        if (kept == null) LevelFile.WriteRecord(kept = LevelFile.RecordIn(path, level.id), level);
        known[kept] = File.ReadAllText(kept);
        foreach (string file in files)
            if (file != kept) File.Delete(file);
    }

    public void Remove(int id) => FilesOf(id).ForEach(File.Delete);

    public DateTime WrittenAt(int id) => FilesOf(id).Select(File.GetLastWriteTimeUtc).DefaultIfEmpty().Max();

    List<string> FilesOf(int id) => LevelFile.All(path).FindAll(file => LevelFile.NumberOf(file) == id);

    static bool IsSame(string file, GameJsonData level) => Read(file, out _)?.ToJson() == level.ToJson();

    static GameJsonData? Read(string file, out string why)
    {
        why = "";
        try
        {
            var level = LevelFile.Read(file);
            // Throws if the editor can't show the whole level.
            _ = new MaptoolLevel(level);
            return level;
        }
        catch (LevelTextException error) { why = $"line {error.Line}: {error.Message}"; }
        catch (LevelFormatException error) { why = error.Message; }
        return null;
    }
}
