using System.Text.Json.Nodes;

namespace Velmorra.Data;

/// <summary>
/// Uploads the changes that the server lacks, but only after they are on the disk. Otherwise a crash could make the device forget
/// that a reward was paid, and pay it again.
/// </summary>
public static partial class PlayerDataManager
{
    static readonly UnansweredParts unanswered = new();
    static int lastUpload, lastAnswer;

    /// <summary>
    /// Whether another device has saved since the last login, or the server has lost saves. Then nothing is uploaded until the next login.
    /// Otherwise this device's older record might replace the newer one, or the server would lack what it has lost.
    /// </summary>
    public static bool IsBehind { get; private set; }

    /// <summary>
    /// Sends the next upload, once the record is on the disk; null if there is none. A newer upload replaces an older one, since
    /// it contains the same changes and more.
    /// </summary>
    static Action? upload;

    /// <summary>
    /// The record as it was when its version last rose, and what sends that upload again. Null if the next upload is a new one in any case.
    /// </summary>
    static (UserData Record, Action? Upload)? counted;

    /// <summary>
    /// Whether the server may lack something that was to be sent, because the connection was lost or the answer is still under way.
    /// </summary>
    public static bool IsUploadUnanswered => !unanswered.IsEmpty;

    /// <summary>
    /// The record as the server is known to have it. Null before the login step, and an empty record after a start without the
    /// server.
    /// </summary>
    public static UserData? lastServerData { get; private set; }

    /// <summary>
    /// The entries of the new list that are missing from the old list or differ there. Removed entries aren't included.
    /// </summary>
    public static List<T> GetChangedList<T>(List<T> oldList, List<T> newList) where T : ListedUserData
    {
        var old = new Dictionary<object, T>();
        foreach (var entry in oldList) old[entry.GetDictionaryKeyValue()] = entry;
        return newList.FindAll(entry => !entry.Equals(old.GetValueOrDefault(entry.GetDictionaryKeyValue())));
    }

    public static void UploadUserData() => SaveUserData(uploadServer: true);

    /// <summary>
    /// Prepares the upload of what the server lacks. The record's version rises offline too, so that this device's changes win
    /// the next login. If nothing has changed since the last upload, that one is repeated: waiting for the server must not make a record
    /// newer than one that was played meanwhile.
    /// </summary>
    static void PrepareUpload()
    {
        isUploadDue = false;
        if (UserID == 0 || IsBehind || FindDifference() is not { } difference) return;
        if (counted is var (last, repeat) && UserDifference.Find(last, Record, new()) == null)
        {
            upload = repeat;
            return;
        }
        Record.sync_version++;
        int number = ++lastUpload;
        var sent = CloneUserData(Record);
        unanswered.Add(difference.Parts, number);
        upload = () => PlayerNeeds.Server.Save(difference.Tree, () => TakeAnswer(number, sent));
        counted = (sent, upload);
    }

    /// <summary>Called when the server refuses a save because its record isn't the one that this game has changed.</summary>
    public static void FallBehind() => IsBehind = true;

    static void SendUpload()
    {
        var ready = upload;
        upload = null;
        ready?.Invoke();
    }

    static UserDifference? FindDifference() =>
        lastServerData == null ? null : UserDifference.Find(lastServerData, Record, unanswered);

    /// <summary>
    /// Handles the answer to an upload: the server has what was sent, not what has changed since. Answers may come late, twice or never.
    /// </summary>
    static void TakeAnswer(int number, UserData sent)
    {
        if (number <= lastAnswer) return;
        lastAnswer = number;
        lastServerData = sent;
        unanswered.RemoveUpTo(number);
    }

    /// <summary>Stores the server's record from a login; null without one. It is newer than any answer to an earlier upload.</summary>
    static void TakeServerCopy(UserData? server)
    {
        lastServerData = CloneUserData(server);
        if (server != null) counted = null;
        lastAnswer = lastUpload;
        unanswered.RemoveUpTo(lastUpload);
        upload = null;
        IsBehind = false;
    }

    /// <summary>
    /// Makes the next upload replace the server's lists, if they have entries that this record lacks. Such entries come from an
    /// older record, and a normal upload never removes any.
    /// </summary>
    static void TellWholeLists()
    {
        if (UserDifference.HasMore(lastServerData!, Record)) unanswered.Add([UserData.Whole], lastUpload + 1);
    }

    static void ResetSync()
    {
        isLoginSuccess = false;
        loginServerUserData = lastServerData = null;
        lastAnswer = lastUpload;
        unanswered.RemoveUpTo(lastUpload);
        upload = null;
        counted = null;
        IsBehind = false;
    }

    // Nothing in the game calls this yet.

    /// <summary>What the server doesn't have; null if it has all.</summary>
    public static JsonObject? GetChangedUserdata() => FindDifference()?.Tree;
}
