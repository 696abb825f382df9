using System.Text.Json;
using System.Text.Json.Nodes;

namespace Velmorra.Engine.Storage;

/// <summary>
/// Small named values that outlive the program. Changes stay in memory until <see cref="Flush"/>. The file before the last
/// one is kept, for the day when that can't be read.
/// </summary>
public static class Preferences
{
    const string OldSuffix = ".old";

    static readonly Lock disk = new();
    static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };
    static JsonObject? loaded;
    static volatile bool changed, isErased;

    /// <summary>What still has to be written; newer content takes its place.</summary>
    static Content? waiting;

    sealed record Content(string Path, string Text);

    static JsonObject Values => loaded ??= Load();
    static string FilePath => Path.Combine(AppFolders.Writable, "preferences.json");

    public static string GetString(string key, string fallback = "") => Get(key, fallback);
    public static int GetInt(string key, int fallback = 0) => Get(key, fallback);
    public static bool GetBool(string key, bool fallback = false) => Get(key, fallback);

    public static void SetString(string key, string value) => Set(key, value);
    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetBool(string key, bool value) => Set(key, value);

    public static bool Has(string key) => Values.ContainsKey(key);

    public static void Delete(string key) => changed |= Values.Remove(key);

    public static void DeleteAll()
    {
        changed |= Values.Count > 0;
        Values.Clear();
    }

    /// <summary>Nothing else is left, in the older files neither, and what still changes until the program ends isn't written.</summary>
    public static void EraseAllBut(Func<string, bool> isKept)
    {
        lock (disk)
        {
            foreach (string key in Values.Select(static value => value.Key).ToArray())
                if (!isKept(key)) Values.Remove(key);
            waiting = null;
            changed = false;
            isErased = true;
            foreach (string file in Directory.GetFiles(AppFolders.Writable, Path.GetFileName(FilePath) + "*")) File.Delete(file);
            if (Values.Count > 0) SafeFile.WriteText(FilePath, Json.Write(Values));
        }
    }

    /// <summary>
    /// Writes what changed. Happens by itself at pause and quit, after all that these set off. What the disk refuses is
    /// logged and written with the next flush.
    /// </summary>
    public static void Flush()
    {
        Collect();
        WriteWaiting();
    }

    /// <summary>The same for a frame that can't wait for the disk.</summary>
    public static void FlushInBackground()
    {
        if (!changed) return;
        Collect();
        Writing = Task.Run(WriteWaiting);
    }

    /// <summary>Done once the disk has all that was flushed in the background until now.</summary>
    public static Task Writing { get; private set; } = Task.CompletedTask;

    static void Collect()
    {
        if (!changed || isErased) return;
        changed = false;
        Volatile.Write(ref waiting, new(FilePath, Json.Write(Values)));
    }

    static void WriteWaiting()
    {
        lock (disk)
        {
            if (Interlocked.Exchange(ref waiting, null) is not { } content) return;
            try
            {
                SafeFile.WriteText(content.Path, content.Text, content.Path + OldSuffix);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                changed = true;
                Log.Exception(error, "preferences");
            }
        }
    }

    /// <summary>Forgets what is in memory; the next read starts from the file. What was on its way to the disk gets there.</summary>
    public static void Reset()
    {
        WriteWaiting();
        lock (disk)
        {
            loaded = null;
            waiting = null;
            changed = isErased = false;
            Writing = Task.CompletedTask;
        }
    }

    static T Get<T>(string key, T fallback) =>
        Values[key] is JsonValue value && value.TryGetValue<T>(out var result) ? result : fallback;

    static void Set<T>(string key, T value)
    {
        Values[key] = JsonValue.Create(value);
        changed = true;
    }

    static JsonObject Load() => Read(FilePath) ?? Read(FilePath + OldSuffix) ?? [];

    /// <summary>Null without a file. One that can't be read is set aside.</summary>
    static JsonObject? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            return JsonNode.Parse(File.ReadAllText(path), documentOptions: strict) as JsonObject ?? throw new JsonException("no object");
        }
        catch (JsonException error)
        {
            SafeFile.SetAside(path);
            Log.Error($"{Path.GetFileName(path)} can't be read and was set aside: {error.Message}");
            return null;
        }
    }
}
