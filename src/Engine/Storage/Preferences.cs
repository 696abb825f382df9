using System.Text.Json;
using System.Text.Json.Nodes;

namespace Velmorra.Engine.Storage;

/// <summary>Small named values that outlive the program. Changes stay in memory until <see cref="Flush"/>.</summary>
public static class Preferences
{
    static JsonObject? loaded;
    static bool changed;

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

    /// <summary>Writes what changed. Called at pause and quit, and by whoever can't wait for those.</summary>
    public static void Flush()
    {
        if (!changed)
            return;
        SafeFile.WriteText(FilePath, Json.Write(Values));
        changed = false;
    }

    /// <summary>Forgets what is in memory; the next read starts from the file.</summary>
    public static void Reset()
    {
        loaded = null;
        changed = false;
    }

    static T Get<T>(string key, T fallback) =>
        Values[key] is JsonValue value && value.TryGetValue<T>(out var result) ? result : fallback;

    static void Set<T>(string key, T value)
    {
        Values[key] = JsonValue.Create(value);
        changed = true;
    }

    static JsonObject Load()
    {
        if (!File.Exists(FilePath))
            return [];
        try
        {
            return Json.Read<JsonObject>(File.ReadAllText(FilePath)) ?? [];
        }
        catch (JsonException)
        {
            SafeFile.SetAside(FilePath);
            return [];
        }
    }
}
