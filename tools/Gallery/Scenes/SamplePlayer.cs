using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Gallery;

/// <summary>Plays somebody whose record is as a scene needs it, in a folder away from the player's own.</summary>
public static class SamplePlayer
{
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

    static void UseFolder() => AppFolders.Use(Path.Combine(Path.GetTempPath(), "velmorra-gallery"));
}
