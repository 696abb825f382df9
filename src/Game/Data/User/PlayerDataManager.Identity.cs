using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Names and accounts.</summary>
public static partial class PlayerDataManager
{
    static string facebookUserName = "";

    public static string PushID => "";

    public static string FacebookUserName
    {
        get
        {
            if (facebookUserName == "") facebookUserName = Preferences.GetString("FacebookName", NickName);
            return facebookUserName;
        }
    }

    public static bool IsGetChangeName() => Preferences.GetBool("IsGetChangeName");

    public static void IsSetChangeName() => Preferences.SetBool("IsGetChangeName", true);

    public static bool IsUserNeverChangedNickname() => NickName is "" or "Player";

    public static void UserNicknameChangeTemporary(string nickname)
    {
        Record.nickname = nickname;
        PlayEvent(EventType.NameChanged);
    }

    /// <summary>The account is deleted. An empty record stands in its place until the program ends, and is never saved.</summary>
    public static void ForgetPlayer()
    {
        userData = new();
        isAccounrDelete = true;
    }

    static void ResetIdentity() => facebookUserName = "";
}
