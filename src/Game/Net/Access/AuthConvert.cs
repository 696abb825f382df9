using System.Text.Json;
using System.Text.Json.Nodes;

namespace Velmorra.Net;

/// <summary>Writes requests to the authentication service, and reads its replies.</summary>
public static class AuthConvert
{
    /// <summary>Joins the parts of an address, with exactly one "/" between them.</summary>
    public static string CombineUri(params string?[] uriParts)
    {
        if (uriParts.Length == 0) return "";
        string uri = (uriParts[0] ?? "").TrimEnd('\\', '/');
        foreach (string? part in uriParts.Skip(1)) uri = $"{uri.TrimEnd('\\', '/')}/{(part ?? "").TrimStart('\\', '/')}";
        return uri;
    }

    public static string CreateAuthParamJson(string? token, long uid) =>
        new JsonObject { ["token"] = token, ["extra_param"] = new JsonObject { ["uid"] = uid } }.ToJsonString();

    /// <summary>Reads the service's reply. Null if the text is no such reply.</summary>
    public static AuthData? CreateAuthData(string jsonData)
    {
        try
        {
            if (JsonNode.Parse(jsonData)?["data"] is not JsonObject data || data["app_id"] is not { } app || data["jwt"] is not { } jwt) return null;
            if (data["spec_option"] is not JsonArray rows) return null;
            var options = new Dictionary<string, string>(rows.Count);
            foreach (var row in rows)
                if (row?["option_id"] is { } id && row["option_value"] is { } value) options[id.GetValue<string>()] = value.GetValue<string>();
            return new((int)app, jwt.GetValue<string>(), options);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException)
        {
            return null;
        }
    }
}
