using System.Text.Json;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// A tool in a scene of its own, to which the game never leads: takes the server's tables as the new shipped copy and ends the
/// program, with exit code 1 if anything went wrong. Nothing is written before all has arrived and can be read.
/// </summary>
public sealed class SceneSaveLocalSpecData : Component, IStart
{
    public void Start() => Ask("spec/getSpecDataVersion", versions =>
    {
        var known = versions.Deserialize<List<PacketDataSpecDataVersion>>(Json.Options) ?? [];
        Ask("spec/getSpecAllData", tables => SaveSpecData(tables, known));
    });

    static void SaveSpecData(JsonElement reply, List<PacketDataSpecDataVersion> versions)
    {
        object?[] tables = [.. SpecTable.All.Select(table => table.ReadFrom(reply))];
        foreach (var (i, table) in SpecTable.All.Index()) table.Save(tables[i], saveInAssetsFolder: true);
        SpecVersions.Save(versions, saveInAssetsFolder: true);
        Quit();
    }

    static void Ask(string endPoint, Action<JsonElement> onSuccess)
    {
        if (SpecNeeds.Server is { IsOffline: false } server) server.Request(endPoint, null, Take, () => ErrorQuit($"{endPoint} failed"));
        else ErrorQuit("There is no connection to a game server");

        void Take(JsonElement data)
        {
            try { onSuccess(data); }
            catch (Exception error) when (error is JsonException or InvalidDataException or IOException or UnauthorizedAccessException) { ErrorQuit($"{endPoint}: {error.Message}"); }
        }
    }

    static void Quit() => AppSignals.RaiseQuit();

    static void ErrorQuit(string what)
    {
        Log.Error(what);
        Environment.ExitCode = 1;
        Quit();
    }
}
