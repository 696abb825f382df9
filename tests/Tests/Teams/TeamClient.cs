using System.Text.Json.Nodes;
using Velmorra.Tests.Net;

namespace Velmorra.Tests.Teams;

/// <summary>A player who talks to the team service without a game.</summary>
sealed record TeamClient(string Address, string Name, int Uid, string LoginToken, string TeamToken)
{
    public static async Task<TeamClient> LogIn(string address, string name, int level = 30)
    {
        string packet = new JsonObject { ["device_id"] = name, ["auth_platform"] = "guest", ["nickname"] = name }.ToJsonString();
        var login = (await PlainClient.Post(address, "user/login", packet))["data"]!;
        int uid = (int)login["user_info"]!["uid"]!;
        string session = (string)login["token"]!;
        var player = new TeamClient(address, name, uid, session, "");
        await player.Save("gid", level);
        var auth = await PlainClient.Post(address, "auth", new JsonObject { ["extra_param"] = new JsonObject { ["uid"] = uid } }.ToJsonString(), session);
        return player with { TeamToken = (string)auth["data"]!["jwt"]! };
    }

    public async Task Save(string field, int value)
    {
        int version = (int)(await PlainClient.LogIn(Address, Name)).Record["sync_version"]!;
        var record = new JsonObject { [field] = value, ["sync_version"] = version + 1 };
        await PlainClient.Post(Address, "user/save", new JsonObject { ["device_id"] = Name, ["user_info"] = record }.ToJsonString(), LoginToken);
    }

    /// <summary>Logs in, and returns the team that the reply names.</summary>
    public async Task<int> Team() =>
        (int)(await PlainClient.Post(Address, "user/login", $$"""{"device_id":"{{Name}}","auth_platform":"guest"}"""))["data"]!["guild_id"]!;

    public async Task<int> Found(string name, bool isClosed = false) =>
        (int)(await Ask("guild/createGuild", new() { ["name"] = name, ["logo"] = 1, ["type"] = isClosed ? 2 : 1, ["comment"] = "Hello" }))["guild_id"]!;

    public async Task<int> Code(string path, JsonObject body) => (int)(await PlainClient.Post(Address, path, body.ToJsonString(), TeamToken))["code"]!;
    public async Task<JsonNode> Ask(string path, JsonObject body) => (await PlainClient.Post(Address, path, body.ToJsonString(), TeamToken))["data"]!;

    /// <summary>Sends a request with the token of the login, not the one for teams.</summary>
    public async Task<JsonNode> AskPlain(string path, string body = "{}") => (await PlainClient.Post(Address, path, body, LoginToken))["data"]!;

    /// <summary>The members in the order of the list, each with a role: "Ann 9" is a leader.</summary>
    public async Task<string[]> Members(int team) =>
        [.. (await Ask("guild/guildInfo", new() { ["guild_id"] = team }))["member_list"]!.AsArray()
            .Select(static row => $"{row!["nickname"]} {row["user_level"]}")];
}
