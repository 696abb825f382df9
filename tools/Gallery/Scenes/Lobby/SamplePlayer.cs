using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Gallery;

/// <summary>Logs in a player with any record that a scene needs, in a folder of its own: the real player's files aren't touched.</summary>
public static class SamplePlayer
{
    /// <summary>Where the player's files lie. Each process has its own folder, as several may run at the same time.</summary>
    static readonly string folder = Directory.CreateTempSubdirectory("velmorra-gallery-").FullName;

    static SamplePlayer() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => Directory.Delete(folder, recursive: true);

    /// <summary>Reads the game's design tables if they aren't there yet. The real game has done so long before any other scene.</summary>
    public static void ReadTables()
    {
        UseFolder();
        if (SpecDataManager.Instance.specData.option == null) SpecDataManager.Instance.LoadLocalSpecData();
    }

    public static void Enter(UserData record)
    {
        UseFolder();
        Preferences.SetString("UserData", Json.Write(record));
        PlayerDataManager.LoadLocalData();
    }

    static void UseFolder() => AppFolders.Use(folder);
}
