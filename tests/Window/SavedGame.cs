using System.Text.Json;
using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Services;

namespace Velmorra.Window;

/// <summary>What the game has written to the player's folder so far.</summary>
sealed class SavedGame(string folder)
{
    JsonNode? file;

    public UserData Player => Read<UserData>("UserData");
    public AppEventUserData Counts => Read<AppEventUserData>("AppEventUserData");

    /// <summary>The last level whose taught moves were made.</summary>
    public int LearnedLevel => Refresh()?["LearnedLevel"]?.GetValue<int>() ?? 0;

    /// <summary>When the game was saved last.</summary>
    public DateTime Time => File.GetLastWriteTimeUtc(Path.Combine(folder, "preferences.json"));

    T Read<T>(string key) where T : new() => Refresh()?[key]?.GetValue<string>() is { } text ? Json.Read<T>(text)! : new();

    /// <summary>Reads the file again. If it is just being written, what was read last holds.</summary>
    JsonNode? Refresh()
    {
        try { return file = JsonNode.Parse(File.ReadAllText(Path.Combine(folder, "preferences.json"))); }
        catch (Exception error) when (error is IOException or JsonException) { return file; }
    }
}
