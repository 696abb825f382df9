using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Saves the player's record on this device.</summary>
public static partial class PlayerDataManager
{
    const string SaveKey = "UserData";

    static int savedStamp;
    static bool isUploadDue;
    static Task writing = Task.CompletedTask;

    /// <summary>Whether the login step is over, online or offline. Nothing is saved before that.</summary>
    public static bool isLoginSuccess { get; set; }

    /// <summary>Whether the player has deleted the account. Then nothing is saved until the next start.</summary>
    public static bool isAccounrDelete;

    static bool CanSave => isLoginSuccess && !isAccounrDelete && !IsStrayStagingRecord;

    /// <summary>Whether the record belongs to a staging server, while the game talks to the live one.</summary>
    static bool IsStrayStagingRecord => Record.stage == UserData.Staging && !PlayerNeeds.Server.IsStaging;

    /// <summary>Saves the record and writes it to the disk before this returns. Does nothing before the login step is over.</summary>
    public static void SaveUserData(bool uploadServer)
    {
        if (!CanSave) return;
        if (uploadServer) PrepareUpload();
        Store();
        Preferences.Flush();
        SendUpload();
    }

    /// <summary>
    /// Saves and uploads the record at the end of this frame. This way a price and the goods bought
    /// for it are always saved together.
    /// </summary>
    public static void SaveWithFrame() => isUploadDue = true;

    /// <summary>
    /// Saves the record if this frame has changed it. The record is compared with the saved one, since the story and the events
    /// edit its entries directly.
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
