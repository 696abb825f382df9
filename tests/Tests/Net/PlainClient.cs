/*
 * Builds HTTP requests by hand and reads the server's JSON replies, so that a test can send
 * whatever it likes. LogIn and Save put together their packets and leave the sending to Post,
 * while Knock sends its own request and looks only at the HTTP status. The token that LogIn
 * returns goes into the later calls made for that player.
 */
using System.Net.Http.Json;
using System.Text.Json.Nodes;

namespace Velmorra.Tests.Net;

/// <summary>Sends requests to a server without a game.</summary>
static class PlainClient
{
    static readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });

    public static async Task<(string Token, JsonNode Record)> LogIn(string server, string device)
    {
        var reply = await Post(server, "user/login", new JsonObject { ["device_id"] = device, ["auth_platform"] = "guest" }.ToJsonString());
        return ((string)reply["data"]!["token"]!, reply["data"]!["user_info"]!);
    }

    public static async Task<int> Save(string server, string token, string device, int coin, int version)
    {
        var packet = new JsonObject { ["device_id"] = device, ["user_info"] = new JsonObject { ["coin"] = coin, ["sync_version"] = version } };
        // This is the code inside the JSON reply, not the HTTP status that Knock returns.
        return (int)(await Post(server, "user/save", packet.ToJsonString(), token))["code"]!;
    }

    /// <summary>Sends a request and returns the HTTP status, which tells whether the server lets the caller in.</summary>
    public static async Task<int> Knock(HttpMethod method, string address, Dictionary<string, string> headers, string body = "")
    {
        using var request = new HttpRequestMessage(method, address) { Content = body == "" ? null : new StringContent(body) };
        foreach (var (name, value) in headers) request.Headers.Add(name, value);
        using var reply = await http.SendAsync(request);
        return (int)reply.StatusCode;
    }

    /// <summary>
    /// The path is appended as it stands, so the server's address must end in a slash. The HTTP
    /// status isn't checked, so a refusal with a JSON body is returned like any other reply.
    /// </summary>
    public static async Task<JsonNode> Post(string server, string path, string body, string token = "", Dictionary<string, string>? headers = null)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, server + path)
        {
            Content = new StringContent(body), Headers = { { "Authorization", $"Bearer {token}" } },
        };
        foreach (var (name, value) in headers ?? []) request.Headers.Add(name, value);
        using var reply = await http.SendAsync(request);
        return (await reply.Content.ReadFromJsonAsync<JsonNode>())!;
    }
}
