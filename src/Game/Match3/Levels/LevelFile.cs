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

    /// <summary>Work that can't ship yet lies below the levels that do.</summary>
    public static string DraftsIn(string folder) => Path.Combine(folder, "drafts");

    /// <summary>In the order of their numbers; of two for one number the record comes first.</summary>
    public static List<string> In(string folder) => [.. All(folder).Where(path => !IsReplaced(path))];

    /// <summary>With what a save that was cut short has left behind.</summary>
    public static List<string> All(string folder) => !Directory.Exists(folder) ? []
        : [.. Directory.GetFiles(folder).Where(path => Path.GetExtension(path) is Text or Record).Order(StringComparer.Ordinal)];

    /// <summary>A record takes the place of a text, and only then its draft goes: as long as both say the same, the text is over.</summary>
    static bool IsReplaced(string path)
    {
        if (Path.GetExtension(path) != Text) return false;
        string folder = Path.GetDirectoryName(path)!;
        string record = RecordIn(folder, NumberOf(path)), draft = RecordIn(DraftsIn(folder), NumberOf(path));
        return File.Exists(draft) && File.Exists(record) && File.ReadAllText(draft) == File.ReadAllText(record);
    }

    public static string RecordIn(string folder, int id) => Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{id:000}{Record}"));

    /// <summary>0 for a name that is no number.</summary>
    public static int NumberOf(string path) =>
        int.TryParse(Path.GetFileNameWithoutExtension(path), NumberStyles.None, CultureInfo.InvariantCulture, out int id) ? id : 0;

    /// <summary>Throws a <see cref="LevelTextException"/> or a <see cref="LevelFormatException"/> for what can't be read.</summary>
    public static GameJsonData Read(string path)
    {
        if (Path.GetExtension(path) == Text) return LevelTextFile.Read(path);
        var record = GameJsonData.FromJson(File.ReadAllText(path));
        return record.id > 0 && record.id == NumberOf(path) ? record
            : throw new LevelFormatException($"id: the file's name is the level's number, not {record.id}");
    }

    public static void WriteRecord(string path, GameJsonData record) => SafeFile.WriteText(path, Json.Write(record, indented));
}
