using System.Text.Json;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Net;

namespace Module_3Match;

/// <summary>Asks the server that keeps the levels. It is not the game's server.</summary>
public sealed class NetworkManager : SceneSingleton<NetworkManager>
{
    static NetworkManager() => GameLoop.OnReset(static () => failure = "");

    /// <summary>Why the last request that failed did so.</summary>
    public static string failure { get; private set; } = "";

    public void Request<T>(string endPointUrl, object body, Action<T> successCallBack, Action? failCallBack)
    {
        string json = Json.Write(body);
        Log.Info($"RequestBody : {json}");
        Exchange(GameSettings.Current.serverURL + endPointUrl, json, successCallBack, failCallBack).Forget();
    }

    static async Task Exchange<T>(string address, string json, Action<T> onSuccess, Action? onFail)
    {
        var reply = await Transport.Post(address, json) is { } text ? Read<T>(text) : null;
        if (reply == null)
        {
            failure = $"No answer from {GameSettings.Current.serverURL}";
            onFail?.Invoke();
            Log.Error($"Network Error : {failure}");
        }
        else if (reply.code != Response.Success || reply.data == null)
        {
            failure = reply.msg ?? "";
            Log.Warning($"Network Server Error : {reply.code}");
            onFail?.Invoke();
        }
        else onSuccess(reply.data);
    }

    /// <summary>Null for what is no reply at all.</summary>
    static Response<T>? Read<T>(string text)
    {
        try { return Json.Read<Response<T>>(text); }
        catch (JsonException) { return null; }
    }
}
