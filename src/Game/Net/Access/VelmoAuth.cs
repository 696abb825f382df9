using Velmorra.Engine;
using Velmorra.Network;

namespace Velmorra.Net;

public delegate void AuthEventHandler(AuthData data);
public delegate void AuthClearEventHandler();
public delegate void UserIdEventHandler(long uid);

/// <summary>Keeps the player's id, and asks for the signed token that proves it to the team and chat services.</summary>
public static class VelmoAuth
{
    const int Tries = 10;
    const float SecondsBetweenTries = 5;

    static AuthEventHandler? _onAuth;
    static long _lastRequestAuthUID;
    static Task lastRequest = Task.CompletedTask;

    /// <summary>The player for whom the present token was signed; 0 if the next login has to ask for a new token.</summary>
    static long signedUID;

    static VelmoAuth() => GameLoop.OnReset(ReloadDomain);

    public static long UID { get; set; }
    public static EnumServer Server { get; set; } = EnumServer.PRODUCTION;
    public static AuthData? AuthData { get; private set; }
    public static string? Token => AuthAsset.GetAsset()?._token;

    /// <summary>Where the token comes from: the server that the player is logged in at, unless the settings name another.</summary>
    public static string? _URL => AuthAsset.GetAsset() is not { } asset ? null : asset.GetUrl(Server) is [_, ..] named ? named : GameConfig.gameServerURL;
    public static bool _EnableServerAuth => AuthAsset.GetAsset()?._enableServerAuth == true;

    public static event AuthClearEventHandler? OnAuthClear;
    public static event UserIdEventHandler? OnUID;

    /// <summary>Raised when a new token has come. A handler that is added later is called at once with the present one.</summary>
    public static event AuthEventHandler OnAuth
    {
        add
        {
            _onAuth += value;
            if (AuthData is { } known) value(known);
        }
        remove => _onAuth -= value;
    }

    public static void SetServer(EnumServer server) => Server = server;

    public static void SetUID(long uid)
    {
        if (UID == uid) return;
        UID = uid;
        // The former player's token must not speak for this one until the new token comes.
        if (uid != 0) ClearAuth();
        OnUID?.Invoke(uid);
        if (uid == 0) ClearAuth();
        else if (_EnableServerAuth) Auth(uid);
    }

    public static void ClearAuth()
    {
        if (AuthData == null) return;
        AuthData = null;
        OnAuthClear?.Invoke();
    }

    public static void Auth(long uid)
    {
        if (_lastRequestAuthUID == uid && !lastRequest.IsCompleted) return;
        _lastRequestAuthUID = uid;
        lastRequest = Ask(uid);
        lastRequest.Forget();
    }

    /// <summary>Makes the next login ask for a new token. The server may have lost the key that signed the present one.</summary>
    public static void DoubtSignature() => signedUID = 0;

    /// <summary>
    /// Asks for a token after a login, unless the player has a valid one. Needed after an offline start: the player's id is
    /// already known then, so <see cref="SetUID"/> doesn't ask.
    /// </summary>
    public static void AuthOnLogin()
    {
        if (UID != 0 && _EnableServerAuth && (AuthData == null || signedUID != UID)) Auth(UID);
    }

    public static bool SetAuthJson(string? json)
    {
        if (string.IsNullOrEmpty(json)) return false;
        AuthData = AuthConvert.CreateAuthData(json);
        if (AuthData == null) return false;
        _onAuth?.Invoke(AuthData);
        return true;
    }

    public static void ReloadDomain()
    {
        (UID, _lastRequestAuthUID, signedUID, Server) = (0, 0, 0, EnumServer.PRODUCTION);
        lastRequest = Task.CompletedTask;
        AuthData = null;
        _onAuth = null;
        OnAuthClear = null;
        OnUID = null;
    }

    /// <summary>
    /// Asks for the signed token, with a few tries at most. The game server also gets the login's token, as proof that the player
    /// is logged in. No other server gets it.
    /// </summary>
    static async Task Ask(long uid)
    {
        for (int i = 0; i < Tries; i++)
        {
            string address = AuthConvert.CombineUri(_URL, "auth");
            bool isOwn = address == AuthConvert.CombineUri(GameConfig.gameServerURL, "auth");
            if (isOwn && NetworkManager.token == null || !Uri.TryCreate(address, UriKind.Absolute, out _)) return;
            var headers = isOwn ? new Dictionary<string, string?> { ["Authorization"] = $"Bearer {NetworkManager.token}" } : null;
            var reply = await WebRequest.Post(address, AuthConvert.CreateAuthParamJson(Token, uid), headers, NetworkManager.Patience);
            if (_lastRequestAuthUID != uid) return;
            if (reply.Success)
            {
                signedUID = uid;
                SetAuthJson(reply.Text);
                return;
            }
            if (isOwn && reply.ResponseCode == Response.LoginNeeded) BackgroundSyncManager.LogInAgain();
            await Async.RealSeconds(SecondsBetweenTries);
        }
    }
}
