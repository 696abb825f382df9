using System.Text.Json;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// A tool in a scene of its own, to which the game never leads: takes the server's tables as the new shipped copy and
/// ends the program, with exit code 1 if anything went wrong.
/// </summary>
public sealed class SceneSaveLocalSpecData : Component, IStart
{
    public void Start() => Ask("spec/getSpecDataVersion", versions =>
    {
        SpecVersions.Save(versions.Deserialize<List<PacketDataSpecDataVersion>>(Json.Options) ?? [], saveInAssetsFolder: true);
        Ask("spec/getSpecAllData", SaveSpecData);
    });

    void SaveSpecData(JsonElement tables)
    {
        foreach (var table in SpecTable.All) table.Save(table.ReadFrom(tables), saveInAssetsFolder: true);
        Quit();
    }

    void Ask(string endPoint, Action<JsonElement> onSuccess)
    {
        if (SpecNeeds.Server is { IsOffline: false } server)
            server.Request(endPoint, null, Guarded, () => ErrorQuit($"{endPoint} failed"));
        else
            ErrorQuit("There is no connection to a game server");

        void Guarded(JsonElement data)
        {
            try
            {
                onSuccess(data);
            }
            catch (Exception error)
            {
                ErrorQuit($"{endPoint}: {error.Message}");
            }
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
