using System.Text.Json;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Records that are kept as text under a preference.</summary>
static class SavedRecord
{
    /// <summary>A new record when there is none. One that can't be read is kept under another key.</summary>
    public static T Read<T>(string key) where T : new()
    {
        string text = Preferences.GetString(key);
        if (text == "") return new();
        try
        {
            return Json.Read<T>(text) ?? new();
        }
        catch (JsonException error)
        {
            Preferences.SetString(key + ".damaged", text);
            Log.Error($"The saved {key} can't be read and was set aside: {error.Message}");
            return new();
        }
    }
}
