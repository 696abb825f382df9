using System.Globalization;
using System.Text.Json;
using Velmorra.Engine.Storage;

namespace Module_3Match;

/// <summary>
/// One level, one file, named by its number: a picture in text, "017.txt", or, where that can't say everything, the record
/// itself, "017.json".
/// </summary>
public static class LevelFile
{
    const string Text = ".txt", Record = ".json";

    static readonly JsonSerializerOptions indented = new(Json.Options) { WriteIndented = true };

    /// <summary>The folder for levels that can't ship yet. It lies inside the given folder, which holds the levels that ship.</summary>
    public static string DraftsIn(string folder) => Path.Combine(folder, "drafts");

    /// <summary>
    /// The level files in a folder, sorted by level number. Leaves out text files that a newer JSON file has replaced. If a level still
    /// has both, the JSON file comes first.
    /// </summary>
    public static List<string> In(string folder) => [.. All(folder).Where(path => !IsReplaced(path))];

    /// <summary>All level files in a folder, including outdated texts that an interrupted save left behind.</summary>
    public static List<string> All(string folder) => !Directory.Exists(folder) ? []
        : [.. Directory.GetFiles(folder).Where(path => Path.GetExtension(path) is Text or Record).Order(StringComparer.Ordinal)];

    /// <summary>
    /// Whether a text is outdated. A save writes the new record, then deletes the text, and then the draft. If the draft still
    /// exists and equals the record, the save was interrupted before it could delete both.
    /// </summary>
    static bool IsReplaced(string path)
    {
        if (Path.GetExtension(path) != Text) return false;
        string folder = Path.GetDirectoryName(path)!;
        string record = RecordIn(folder, NumberOf(path)), draft = RecordIn(DraftsIn(folder), NumberOf(path));
        return File.Exists(draft) && File.Exists(record) && File.ReadAllText(draft) == File.ReadAllText(record);
    }

    public static string RecordIn(string folder, int id) => Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{id:000}{Record}"));

    /// <summary>The level's number, from the name of its file; 0 if the name is no number.</summary>
    public static int NumberOf(string path) =>
        int.TryParse(Path.GetFileNameWithoutExtension(path), NumberStyles.None, CultureInfo.InvariantCulture, out int id) ? id : 0;

    /// <summary>Reads a text or a record.</summary>
    /// <exception cref="LevelTextException">The text can't be read.</exception>
    /// <exception cref="LevelFormatException">The record can't be read.</exception>
    public static GameJsonData Read(string path)
    {
        if (Path.GetExtension(path) == Text) return LevelTextFile.Read(path);
        var record = GameJsonData.FromJson(File.ReadAllText(path));
        return record.id > 0 && record.id == NumberOf(path) ? record
            : throw new LevelFormatException($"id: the file's name is the level's number, not {record.id}");
    }

    public static void WriteRecord(string path, GameJsonData record) => SafeFile.WriteText(path, Json.Write(record, indented));
}
