using System.Runtime.CompilerServices;
using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Tests;

/// <summary>
/// Makes tests run without this checkout's own settings, which may name the server of real players. Only the keys are kept, since
/// the shipped tables are encrypted with one of them.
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
