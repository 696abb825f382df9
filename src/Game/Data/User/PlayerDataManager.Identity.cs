using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Names and accounts.</summary>
public static partial class PlayerDataManager
{
    public enum AppleSignInState { NotFound, Authorized }

    static string facebookUserName = "";

    public static string AuthPlatform { get; private set; } = "guest";
    public static AppleSignInState cachedAppleSignInState { get; private set; }

    public static string PushID => "";

    public static string FacebookUserName
    {
        get
        {
            if (facebookUserName == "") facebookUserName = Preferences.GetString("FacebookName", NickName);
            return facebookUserName;
        }
    }

    /// <summary>Whether a ranking still has to ask for the player's name.</summary>
    public static bool IsRankingNameInputTutorial
    {
        get => Preferences.GetBool("IsRankingNameInputTutorial", true);
        set
        {
            Preferences.SetBool("IsRankingNameInputTutorial", value);
            Preferences.Flush();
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

    public static void SetSocialPlatform(string authPlatform)
    {
        AuthPlatform = authPlatform;
        Preferences.SetString("authPlatform", authPlatform);
    }

    public static string GetAppleUserId() => Preferences.GetString("SignWithAppleUserId");

    public static void SetAppleUserId(string userId)
    {
        Preferences.SetString("SignWithAppleUserId", userId);
        cachedAppleSignInState = AppleSignInState.Authorized;
    }

    static void ResetIdentity()
    {
        facebookUserName = "";
        AuthPlatform = "guest";
        cachedAppleSignInState = AppleSignInState.NotFound;
    }
}
