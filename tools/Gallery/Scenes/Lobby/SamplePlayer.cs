using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Gallery;

/// <summary>
/// Starts the game's data for a player with any record that a scene needs. Uses a folder of its own, so the files of the real player
/// aren't touched.
/// </summary>
public static class SamplePlayer
{
    /// <summary>Where the player's files lie. Each process has its own folder, as several may run at the same time.</summary>
    static readonly string folder = Directory.CreateTempSubdirectory("velmorra-gallery-").FullName;

    static SamplePlayer() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Reads the game's design tables if they aren't there yet. The real game does so at its start, long before any other scene.
    /// </summary>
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
