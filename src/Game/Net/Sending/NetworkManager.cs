using System.Text.Json;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Net;

/// <summary>Sends packets to the game server. Each request ends in exactly one of its two calls, in the game's thread.</summary>
public static class NetworkManager
{
    /// <summary>Seconds for one try; how often it is tried again; seconds between tries.</summary>
    public const int defaultTimeout = 30, defaultReties = 3, defaultSecondDelay = 2;

    const int UsualPatience = 8;

    /// <summary>A player who waits for an answer knows by then that there is none.</summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(UsualPatience);

    static NetworkManager() => GameLoop.OnReset(static () =>
    {
        token = auth_platform = null;
        Patience = TimeSpan.FromSeconds(UsualPatience);
    });

    /// <summary>Null before the first login.</summary>
    public static string? token { get; private set; }
    public static string? auth_platform { get; private set; }

    public static void SetNetworkInfo(string? resToken, string? resAuthPlatform)
    {
        (token, auth_platform) = (resToken, resAuthPlatform);
        Transport.Authorization = resToken == null ? null : new("Bearer", resToken);
    }

    /// <param name="endPointUrl">The path.</param>
    /// <param name="req">The packet.</param>
    /// <param name="successCallBack">Gets the answer.</param>
    /// <param name="failCallBack">For a refusal, and for silence.</param>
    /// <param name="isPlain">Not enciphered.</param>
    /// <param name="toLiveServer">Also while the game tries another one.</param>
    /// <param name="isAwaited">By the player, who has no more than <see cref="Patience"/>.</param>
    /// <param name="silenceCallBack">Takes the place of <paramref name="failCallBack"/> where nobody has answered.</param>
    /// <param name="notAllowedCallBack">And this one where the server doesn't let the player.</param>
    public static void Request<T>(
        string endPointUrl, ReqBase req, Action<T>? successCallBack, Action? failCallBack,
        bool isPlain = false, bool toLiveServer = false, bool isAwaited = false,
        Action? silenceCallBack = null, Action? notAllowedCallBack = null) =>
        Send(endPointUrl, req, successCallBack, code => (code == Response.NotAllowed ? notAllowedCallBack ?? failCallBack : failCallBack)?.Invoke(),
            silenceCallBack ?? failCallBack, !isPlain, toLiveServer, isAwaited);

    /// <summary>For replies that say nothing but yes.</summary>
    /// <param name="silenceCallBack">Of a player who waits, and has no more than <see cref="Patience"/>.</param>
    public static void Request(string endPointUrl, ReqBase req, Action? successCallBack, Action? failCallBack, Action? silenceCallBack = null) =>
        Send<NoData>(endPointUrl, req, _ => successCallBack?.Invoke(), _ => failCallBack?.Invoke(),
            silenceCallBack ?? failCallBack, isSealed: true, toLiveServer: false, isAwaited: silenceCallBack != null);

    /// <summary>For packets that have waited as text.</summary>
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
            PacketContainer.Settle(report);
            successCallBack?.Invoke(reply);
        }, Refused, Lost, isAwaited ? Patience : null).Forget();

        void Refused(int code)
        {
            PacketContainer.Settle(report);
            refused(code);
        }

        void Lost()
        {
            report?.IsUnderWay = false;
            silenceCallBack?.Invoke();
        }
    }

    /// <summary>A refusal is an answer. Lost is what got none, or none that can be read.</summary>
    static async Task Exchange<T>(string address, string json, bool isSealed, Action<T>? onSuccess, Action<int> onRefusal, Action? onLost, TimeSpan? patience)
    {
        string? session = token;
        string body = isSealed ? $$"""{"k":"{{NetworkAES128Encryption.EncryptString(json)}}"}""" : json;
        var (code, data) = await Transport.Post(address, body, patience) is { Length: > 0 } text ? await Async.OnWorker(() => Read<T>(text)) : default;
        if (code == 0) onLost?.Invoke();
        else if (code != Response.Success)
        {
            // The answer to an older session may come after the next login, of which it says nothing.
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

    /// <summary>What the server has taken is not sent again because the game stumbled over the reply.</summary>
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

    /// <summary>Code 0 for what is no reply to this request.</summary>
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
