using System.Text.Json;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Net;

namespace Module_3Match;

/// <summary>Sends the editor's requests to the server that keeps the levels, which is not the game's server.</summary>
public sealed class NetworkManager : SceneSingleton<NetworkManager>
{
    static NetworkManager() => GameLoop.OnReset(static () => (DeviceId, failure) = (null, ""));

    /// <summary>The name by which the server may know this editor, or null. It is no secret: requests are logged with it.</summary>
    public static string? DeviceId { get; private set; }

    /// <summary>Why the latest failed request went wrong.</summary>
    public static string failure { get; private set; } = "";

    /// <summary>Sends a request as JSON. The reply holds data, which the callback gets.</summary>
    public void Request<T>(string endPointUrl, object body, Action<T> successCallBack, Action? failCallBack)
    {
        string json = Json.Write(body);
        Log.Info($"RequestBody : {json}");
        Exchange<Response<T>>(endPointUrl, json, isForm: false, reply => successCallBack(reply.data!), failCallBack).Forget();
    }

    public void Request(string endPointUrl, object body, Action successCallBack, Action? failCallBack) =>
        Exchange<Response>(endPointUrl, Json.Write(body), isForm: false, _ => successCallBack(), failCallBack).Forget();

    public void Request(string endPointUrl, Action successCallBack, Action? failCallBack) => Request(endPointUrl, new ReqBase(), successCallBack, failCallBack);

    /// <summary>Sends a request as the fields of a form, to which the platform and the device's name are added.</summary>
    public void Request<T>(string endPointUrl, Dictionary<string, string?> dictBody, Action<T> successCallBack, Action? failCallBack) =>
        Exchange<Response<T>>(endPointUrl, ToForm(dictBody), isForm: true, reply => successCallBack(reply.data!), failCallBack).Forget();

    public void Request(string endPointUrl, Dictionary<string, string?> dictBody, Action successCallBack, Action? failCallBack) =>
        Exchange<Response>(endPointUrl, ToForm(dictBody), isForm: true, _ => successCallBack(), failCallBack).Forget();

    static string ToForm(Dictionary<string, string?> fields)
    {
        var sender = new ReqBase();
        (fields["platform"], fields["device_id"]) = (sender.platform, sender.device_id);
        return string.Join('&', fields.Select(field => $"{Uri.EscapeDataString(field.Key)}={Uri.EscapeDataString(field.Value ?? "")}"));
    }

    static async Task Exchange<T>(string endPointUrl, string body, bool isForm, Action<T> onSuccess, Action? onFail) where T : Response
    {
        string address = GameSettings.Current.serverURL + endPointUrl;
        var reply = await Transport.Post(address, body, type: isForm ? "application/x-www-form-urlencoded" : "application/json")
            is { } text ? Read<T>(text) : null;
        if (reply == null)
        {
            failure = $"No answer from {GameSettings.Current.serverURL}";
            onFail?.Invoke();
            Log.Error($"Network Error : {failure}");
        }
        else if (!reply.IsSuccess)
        {
            failure = reply.msg ?? "";
            Log.Warning($"Network Server Error : {reply.code}");
            onFail?.Invoke();
        }
        else onSuccess(reply);
    }

    /// <summary>Reads a reply. Null if the text isn't valid.</summary>
    static T? Read<T>(string text) where T : Response
    {
        try { return Json.Read<T>(text); }
        catch (JsonException) { return null; }
    }

    // Nothing in the game calls this yet.
    public static void SetDeviceId(string deviceId) => DeviceId = deviceId;
}
