using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Gallery;

/// <summary>Plays somebody whose record is as a scene needs it, in a folder away from the player's own.</summary>
public static class SamplePlayer
{
    /// <summary>Of this process alone: tests and pictures are made beside each other.</summary>
    static readonly string folder = Directory.CreateTempSubdirectory("velmorra-gallery-").FullName;

    static SamplePlayer() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => Directory.Delete(folder, recursive: true);

    /// <summary>As the start does long before any other scene.</summary>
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
