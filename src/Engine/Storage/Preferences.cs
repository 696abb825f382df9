using System.Text.Json.Nodes;

namespace Velmorra.Engine.Storage;

/// <summary>
/// Small named values that are kept from one run of the program to the next. Changes stay in memory until <see cref="Flush"/>, or
/// until the game pauses or quits. The file from before the last write is kept too, in case the newest one can't be read.
/// </summary>
public static partial class Preferences
{
    static JsonObject? loaded;
    static volatile bool changed;

    static JsonObject Values => loaded ??= Load();

    /// <summary>
    /// Reads the file now instead of at first use. Throws a <see cref="HopelessException"/> if it
    /// exists and can't be opened.
    /// </summary>
    public static void Open() => _ = Values;

    public static string GetString(string key, string fallback = "") => Get(key, fallback);
    public static int GetInt(string key, int fallback = 0) => Get(key, fallback);
    public static bool GetBool(string key, bool fallback = false) => Get(key, fallback);

    public static void SetString(string key, string value) => Set(key, value);
    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetBool(string key, bool value) => Set(key, value);

    public static bool Has(string key) => Values.ContainsKey(key);

    public static void Delete(string key) => changed |= Values.Remove(key);

    /// <summary>
    /// Remembers all preferences as they are now. Calling the result restores them, for example after a login that has
    /// failed.
    /// </summary>
    public static Action Remember()
    {
        var before = Values.DeepClone().AsObject();
        return () => (loaded, changed) = (before, true);
    }

    /// <summary>
    /// Keeps a copy of several values under one key, until <see cref="BringBack"/> restores them. So each player on the
    /// device can have values of their own.
    /// </summary>
    public static void PutAside(string key, string[] names)
    {
        Values[key] = new JsonObject(names.Where(Has).Select(static name => KeyValuePair.Create(name, Values[name]?.DeepClone())));
        changed = true;
    }

    /// <summary>
    /// Restores the values that <see cref="PutAside"/> has copied, and deletes those that didn't exist then. False
    /// if there is no such copy.
    /// </summary>
    public static bool BringBack(string key, string[] names)
    {
        if (Values[key] is not JsonObject aside) return false;
        foreach (string name in names)
        {
            Values.Remove(name);
            if (aside.ContainsKey(name)) Values[name] = aside[name]?.DeepClone();
        }
        Delete(key);
        return true;
    }

    /// <summary>
    /// Looks for a missing value under a misspelt name, as in a damaged file, and corrects the name. This is for values
    /// without which the player would start from the beginning.
    /// </summary>
    public static void Recover(string key)
    {
        if (Has(key)) return;
        string? wrong = Values.Select(static value => value.Key).FirstOrDefault(name => name.Length == key.Length && WrongNames.IsLike(name, key));
        if (wrong == null) return;
        Values[key] = Values[wrong]?.DeepClone();
        Delete(wrong);
    }

    public static void DeleteAll()
    {
        changed |= Values.Count > 0;
        Values.Clear();
    }

    static T Get<T>(string key, T fallback) =>
        Values[key] is JsonValue value && value.TryGetValue<T>(out var result) ? result : fallback;

    static void Set<T>(string key, T value)
    {
        Values[key] = JsonValue.Create(value);
        changed = true;
    }
}
