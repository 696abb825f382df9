using System.Text.Json;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// A tool that replaces the shipped tables with those of the server, and then ends the program. No scene of the game contains it.
/// Nothing is written unless the whole reply can be read. The exit code is 1 after an error.
/// </summary>
public sealed class SceneSaveLocalSpecData : Component, IStart
{
    public void Start() => Renew().Forget();

    static async Task Renew()
    {
        try
        {
            var versions = (await Ask("spec/getSpecDataVersion")).Deserialize<List<PacketDataSpecDataVersion>>(Json.Options) ?? [];
            SaveSpecData(await Ask("spec/getSpecAllData"), versions);
        }
        catch (Exception error)
        {
            ErrorQuit(error);
            return;
        }
        Quit();
    }

    static void SaveSpecData(JsonElement reply, List<PacketDataSpecDataVersion> versions)
    {
        object?[] tables = [.. SpecTable.All.Select(table => table.ReadFrom(reply))];
        foreach (var (i, table) in SpecTable.All.Index()) table.Save(tables[i], saveInAssetsFolder: true);
        SpecVersions.Save(versions, saveInAssetsFolder: true);
    }

    static async Task<JsonElement> Ask(string endPoint) =>
        SpecNeeds.Server is { IsOffline: false } server && await SpecDataManager.Ask(server, endPoint) is { } reply
            ? reply
            : throw new IOException($"No game server answers {endPoint}");

    static void Quit() => AppSignals.RaiseQuit();

    static void ErrorQuit(Exception error)
    {
        Log.Exception(error, "design data for the shipped copy");
        Environment.ExitCode = 1;
        Quit();
    }
}
