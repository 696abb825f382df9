using System.Text.Json;
using System.Text.Json.Nodes;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.Services;

/// <summary>The player's account on the social network.</summary>
public sealed partial class FacebookManager : SceneSingleton<FacebookManager>
{
    readonly ISocialNetwork network = new SampleNetwork();

    public static bool IsLoggedIn { get; private set; }
    public static string? CurrentAccessToken { get; private set; }
    public FB_Friends? cachedFriendsData { get; private set; }
    public bool permissionPublishActions { get; private set; }
    public bool permissionUserFriends { get; private set; }
    public string userShortName { get; private set; } = "";
    public string userFullName { get; private set; } = "";
    public string userFBID { get; private set; } = "";
    public bool IsReady => network.IsInitialized;

    static FacebookManager() => GameLoop.OnReset(static () => (IsLoggedIn, CurrentAccessToken) = (false, null));

    public void CallFBInit() => ReadAccount().Forget();

    /// <summary>
    /// Asks the player to log in at the social network. The caller then has to log in at the game server. If the player cancels or the
    /// login fails, a popup says so.
    /// </summary>
    public async Task CallFBLogin()
    {
        if (await network.LogIn()) await ReadAccount();
        else PopupManager.Instance.Open(E_Popup.PopupFacebookLogInFailed);
    }

    /// <summary>Logs the player out. The game still remembers the player's names.</summary>
    public void CallFBLogout()
    {
        network.LogOut();
        permissionPublishActions = permissionUserFriends = IsLoggedIn = false;
        CurrentAccessToken = null;
    }

    async Task ReadAccount()
    {
        IsLoggedIn = network.IsLoggedIn;
        if (!IsLoggedIn) return;
        (CurrentAccessToken, userFBID) = (network.AccessToken, network.UserId);
        string permissions = await network.Get("/me/permissions");
        permissionPublishActions = permissions.Contains("""{"permission":"publish_actions","status":"granted"}""", StringComparison.Ordinal);
        permissionUserFriends = permissions.Contains("""{"permission":"user_friends","status":"granted"}""", StringComparison.Ordinal);
        if (Parse(await network.Get("/me/friends?fields=id,name,first_name,picture&offset=0&width=50&height=50&limit=100")) is { } friends)
            cachedFriendsData = friends.Deserialize<FB_Friends>(Json.Options);
        if (Parse(await network.Get("/me?fields=id,name,short_name")) is not { } me) return;
        userShortName = (string?)me["short_name"] ?? "";
        userFullName = (string?)me["name"] ?? "";
        Preferences.SetString("FacebookName", userShortName != "" ? userShortName : userFullName);
    }

    /// <summary>Null for an error or a cancelled request.</summary>
    static JsonObject? Parse(string reply)
    {
        try
        {
            return reply != "" && JsonNode.Parse(reply) is JsonObject content
                && !content.ContainsKey("error") && !content.ContainsKey("error_code") && !content.ContainsKey("cancelled")
                ? content : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
