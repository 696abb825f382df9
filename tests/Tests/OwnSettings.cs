using System.Runtime.CompilerServices;
using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Tests;

/// <summary>
/// Takes this checkout's own settings away from the tests, since they may name the server of real players. Only the keys stay,
/// which fit the tables.
/// </summary>
static class OwnSettings
{
    [ModuleInitializer]
    internal static void Forget()
    {
        string file = Path.Combine(AppFolders.Assets, "settings.json");
        if (!File.Exists(file)) return;
        string keys = Json.Write(new Dictionary<string, string>
        {
            [nameof(GameSettings.dataKey)] = GameSettings.Current.dataKey,
            [nameof(GameSettings.packetPassword)] = GameSettings.Current.packetPassword,
        });
        if (File.ReadAllText(file) != keys) SafeFile.WriteText(file, keys);
        GameSettings.Reset();
    }
}
