using System.Text.Json;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Records that are kept as text under a preference.</summary>
static class SavedRecord
{
    /// <summary>Reads a player's record, and notes in it what couldn't be read.</summary>
    public static UserData ReadPlayer(string key)
    {
        var player = Read<UserData>(key, out var leftOut);
        UnreadParts.Note(player, leftOut);
        return player;
    }

    public static T Read<T>(string key) where T : new() => Read<T>(key, out _);

    /// <summary>
    /// Reads a record; a new one if nothing is stored. If the text is damaged, the readable parts are used, and the whole text is
    /// kept under another key.
    /// </summary>
    static T Read<T>(string key, out List<string> leftOut) where T : new()
    {
        leftOut = [];
        string text = Preferences.GetString(key);
        if (text == "") return new();
        try
        {
            var record = DamagedJson.ReadTorn<T>(text, out leftOut, out bool isDamaged);
            if (isDamaged) SetAside(key, text, leftOut.Count > 0 ? string.Join(", ", leftOut) : "names");
            return record ?? new();
        }
        catch (JsonException error)
        {
            SetAside(key, text, error.Message);
            return new();
        }
    }

    static void SetAside(string key, string text, string damage)
    {
        Preferences.SetString(key + ".damaged", text);
        Log.Error($"The saved {key} is damaged and was set aside: {damage}");
    }
}
