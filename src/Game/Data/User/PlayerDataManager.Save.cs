using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>The local save.</summary>
public static partial class PlayerDataManager
{
    const string SaveKey = "UserData";

    static int savedStamp;
    static bool isUploadDue;
    static Task writing = Task.CompletedTask;

    /// <summary>The login step is over, online or offline. Nothing is saved before.</summary>
    public static bool isLoginSuccess { get; set; }

    /// <summary>The account is being deleted: nothing is saved any more.</summary>
    public static bool isAccounrDelete;

    static bool CanSave => isLoginSuccess && !isAccounrDelete && !IsStrayStagingRecord;

    /// <summary>A record of the staging server in a build for players.</summary>
    static bool IsStrayStagingRecord => Record.stage == UserData.Staging && !PlayerNeeds.Server.IsStaging;

    /// <summary>When this returns, the record is on the disk.</summary>
    public static void SaveUserData(bool uploadServer)
    {
        if (!CanSave) return;
        if (uploadServer) PrepareUpload();
        Store();
        Preferences.Flush();
        SendUpload();
    }

    /// <summary>
    /// Saves and uploads at the end of this frame: a price and what was bought for it reach the disk together, whenever
    /// the program dies.
    /// </summary>
    public static void SaveWithFrame() => isUploadDue = true;

    /// <summary>
    /// Saves what this frame changed. The record is compared, not marked: the story and the events edit the entries
    /// that they were given.
    /// </summary>
    static void OnFrameEnd()
    {
        if (userData == null || !CanSave) return;
        if (writing.IsCompleted) SendUpload();
        if (!isUploadDue && !Dues.IsChanged && userData.Stamp() == savedStamp) return;
        if (isUploadDue) PrepareUpload();
        Store();
        Preferences.FlushInBackground();
        writing = Preferences.Writing;
    }

    static void Store()
    {
        savedStamp = Record.Stamp();
        Preferences.SetString(SaveKey, Json.Write(Record));
        Dues.IsChanged = false;
        PlayerNeeds.Reports.Save();
    }

    static void ClearStageLocalData()
    {
        if (!IsStrayStagingRecord) return;
        userData = OtherPlayers.TakeLive(Record);
        SetDefaultValue();
    }

    static void ResetSaving()
    {
        savedStamp = 0;
        writing = Task.CompletedTask;
        isUploadDue = isLoginSuccess = isAccounrDelete = isHooked = false;
    }
}
