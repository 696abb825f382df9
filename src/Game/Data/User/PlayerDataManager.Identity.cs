using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Names and accounts.</summary>
public static partial class PlayerDataManager
{
    public enum AppleSignInState { NotFound, Authorized }

    const string PlatformKey = "authPlatform", AppleKey = "SignWithAppleUserId", NameTutorialKey = "IsRankingNameInputTutorial";

    /// <summary>The kind of account with which the last successful login was made.</summary>
    public static string AuthPlatform => Preferences.GetString(PlatformKey, "guest");

    public static AppleSignInState cachedAppleSignInState => GetAppleUserId() == "" ? AppleSignInState.NotFound : AppleSignInState.Authorized;

    public static string PushID => "";

    /// <summary>
    /// Returns a function that tells whether the present player still plays. The server may have given that player another number since.
    /// </summary>
    public static Func<bool> WatchPlayer()
    {
        var (uid, player) = (UserID, userData);
        return () => UserID == uid || ReferenceEquals(userData, player);
    }

    /// <summary>The player's name at the social network, from the last login there. The nickname if there was none.</summary>
    public static string FacebookUserName => Preferences.GetString("FacebookName", NickName);

    public static bool IsGetChangeName() => Preferences.GetBool("IsGetChangeName");

    public static void IsSetChangeName() => Preferences.SetBool("IsGetChangeName", true);

    public static bool IsUserNeverChangedNickname() => NickName is "" or Nicknames.Unnamed;

    public static void UserNicknameChangeTemporary(string nickname)
    {
        Record.nickname = nickname;
        PlayEvent(EventType.NameChanged);
    }

    public static void SetSocialPlatform(string authPlatform) => Preferences.SetString(PlatformKey, authPlatform);

    public static string GetAppleUserId() => Preferences.GetString(AppleKey);

    /// <summary>Stores the id of the player's account; empty when the player signs out.</summary>
    public static void SetAppleUserId(string userId)
    {
        Preferences.SetString(AppleKey, userId);
        Preferences.FlushInBackground();
    }

    /// <summary>
    /// Forgets the record after its account was deleted. An empty one takes its place until the program ends, and is never saved.
    /// </summary>
    public static void ForgetPlayer()
    {
        userData = new();
        isAccounrDelete = true;
    }

    // Nothing in the game calls this yet.

    /// <summary>Whether a ranking still has to ask for the player's name.</summary>
    public static bool IsRankingNameInputTutorial
    {
        get => Preferences.GetBool(NameTutorialKey, true);
        set
        {
            Preferences.SetBool(NameTutorialKey, value);
            Preferences.Flush();
        }
    }
}
