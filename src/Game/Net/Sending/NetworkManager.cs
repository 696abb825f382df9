using System.Text.Json;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Net;

/// <summary>
/// Sends packets to the game server. For each request one callback is called, on the game's thread. Only if the callback for a
/// success throws an exception, the one for a failure is called as well.
/// </summary>
public static class NetworkManager
{
    /// <summary>Seconds for one try; how often it is tried again; seconds between tries.</summary>
    public const int defaultTimeout = 30, defaultReties = 3, defaultSecondDelay = 2;

    const int UsualPatience = 8;

    /// <summary>How long a player waits for an answer at most, with all tries together.</summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(UsualPatience);

    static NetworkManager() => GameLoop.OnReset(static () =>
    {
        token = auth_platform = null;
        Patience = TimeSpan.FromSeconds(UsualPatience);
    });

    /// <summary>The token of the last login, which tells the server who sends a request. Null before the first login.</summary>
    public static string? token { get; private set; }
    public static string? auth_platform { get; private set; }

    public static void SetNetworkInfo(string? resToken, string? resAuthPlatform)
    {
        (token, auth_platform) = (resToken, resAuthPlatform);
        Transport.Authorization = resToken == null ? null : new("Bearer", resToken);
    }

    /// <param name="endPointUrl">The path on the server.</param>
    /// <param name="req">The packet.</param>
    /// <param name="successCallBack">Gets the answer.</param>
    /// <param name="failCallBack">Called if the server refuses, or if no answer comes.</param>
    /// <param name="isPlain">Whether the packet is sent without encryption.</param>
    /// <param name="toLiveServer">Whether it goes to the live server even while the game uses a staging server.</param>
    /// <param name="isAwaited">Whether the player waits for the answer, and so for no longer than <see cref="Patience"/>.</param>
    /// <param name="silenceCallBack">
    /// Called instead of <paramref name="failCallBack"/> if no answer comes, or if the player has to log in again first.
    /// </param>
    /// <param name="notAllowedCallBack">
    /// Called instead of <paramref name="failCallBack"/> if the player has no right to what the packet asks for.
    /// </param>
    public static void Request<T>(
        string endPointUrl, ReqBase req, Action<T>? successCallBack, Action? failCallBack,
        bool isPlain = false, bool toLiveServer = false, bool isAwaited = false,
        Action? silenceCallBack = null, Action? notAllowedCallBack = null) =>
        Send(endPointUrl, req, successCallBack, code => (code switch
        {
            Response.NotAllowed => notAllowedCallBack,
            // The server hasn't looked at the packet.
            Response.LoginNeeded => silenceCallBack,
            _ => null,
        } ?? failCallBack)?.Invoke(), silenceCallBack ?? failCallBack, !isPlain, toLiveServer, isAwaited);

    /// <summary>Sends a packet whose reply holds no data, only whether the server has accepted it.</summary>
    /// <param name="silenceCallBack">
    /// Called if no answer comes. Give it only if the player waits for the answer: the request then ends after <see cref="Patience"/>.
    /// </param>
    public static void Request(string endPointUrl, ReqBase req, Action? successCallBack, Action? failCallBack, Action? silenceCallBack = null) =>
        Send<NoData>(endPointUrl, req, _ => successCallBack?.Invoke(), _ => failCallBack?.Invoke(),
            silenceCallBack ?? failCallBack, isSealed: true, toLiveServer: false, isAwaited: silenceCallBack != null);

    /// <summary>Sends a packet that was stored as text.</summary>
    public static void RequestJsonString<T>(string endPointUrl, string jsonString, Action<T>? successCallBack, Action? failCallBack, bool isSealed)
    {
        if (PacketContainer.IsStaging) failCallBack?.Invoke();
        else Exchange(GameConfig.gameServerURL + endPointUrl, jsonString, isSealed, successCallBack,
            _ => failCallBack?.Invoke(), failCallBack, patience: null).Forget();
    }

    static void Send<T>(string endPointUrl, ReqBase req, Action<T>? successCallBack, Action<int> refused,
        Action? silenceCallBack, bool isSealed, bool toLiveServer, bool isAwaited)
    {
        string json = Json.Write(req);
        string server = toLiveServer ? GameConfig.LIVE_SERVER : GameConfig.gameServerURL;
        var report = PacketContainer.Keep(endPointUrl, json, isSealed);
        Exchange<T>(server + endPointUrl, json, isSealed, reply =>
        {
            // Another player has logged in meanwhile. The report is sent again when its own player is back, who then gets the reply.
            if (report != null && !PacketContainer.IsOwn(report))
            {
                Lost();
                return;
            }
            PacketContainer.Settle(report);
            successCallBack?.Invoke(reply);
        }, Refused, Lost, isAwaited ? Patience : null).Forget();

        void Refused(int code)
        {
            // The server hasn't looked at the report: it is sent again after the next login.
            if (code == Response.LoginNeeded && report != null)
            {
                Lost();
                return;
            }
            PacketContainer.Settle(report);
            refused(code);
        }

        void Lost()
        {
            report?.IsUnderWay = false;
            silenceCallBack?.Invoke();
        }
    }

    /// <summary>
    /// Sends a packet and reads the reply. If the server refuses, <paramref name="onRefusal"/> gets its code; if no readable reply comes,
    /// <paramref name="onLost"/> is called.
    /// </summary>
    static async Task Exchange<T>(string address, string json, bool isSealed, Action<T>? onSuccess, Action<int> onRefusal, Action? onLost, TimeSpan? patience)
    {
        string? session = token;
        string body = isSealed ? $$"""{"k":"{{NetworkAES128Encryption.EncryptString(json)}}"}""" : json;
        var (code, data) = await Transport.Post(address, body, patience) is { Length: > 0 } text ? await Async.OnWorker(() => Read<T>(text)) : default;
        if (code == 0) onLost?.Invoke();
        else if (code != Response.Success)
        {
            // This may be the answer to a request from before the last login: then it says nothing about the present session.
            if (session == token) FollowRefusal(code);
            onRefusal(code);
        }
        else Deliver(data!, onSuccess, onRefusal);
    }

    static void FollowRefusal(int code)
    {
        if (code == Response.Outdated) PlayerDataManager.FallBehind();
        if (code is Response.LoginNeeded or Response.Outdated) BackgroundSyncManager.LogInAgain();
    }

    /// <summary>
    /// Passes the reply's data on. If the game fails to handle it, that counts as a refusal: the server has taken the packet, so it mustn't
    /// be sent again.
    /// </summary>
    static void Deliver<T>(T data, Action<T>? onSuccess, Action<int> onFail)
    {
        try
        {
            onSuccess?.Invoke(data);
        }
        catch (Exception error)
        {
            Log.Exception(error, "server reply");
            onFail(Response.Success);
        }
    }

    /// <summary>Reads the code and the data of a reply. The code is 0 if the text is no reply to this request.</summary>
    static (int Code, T? Data) Read<T>(string text)
    {
        try
        {
            if (Json.Read<Response>(text) is not { } reply) return default;
            if (reply.code != Response.Success || typeof(T) == typeof(NoData)) return (reply.code, default);
            return reply.data.Deserialize<T>(Json.Options) is { } data ? (reply.code, data) : default;
        }
        catch (Exception error)
        {
            if (error is not (JsonException or InvalidOperationException)) Log.Exception(error, "reading a reply");
            return default;
        }
    }

    struct NoData;
}
