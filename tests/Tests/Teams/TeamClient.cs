using System.Text.Json.Nodes;
using Velmorra.Tests.Net;

namespace Velmorra.Tests.Teams;

/// <summary>A player who talks to the team service without a game.</summary>
sealed record TeamClient(string Address, string Name, int Uid, string Session, string Word)
{
    public static async Task<TeamClient> LogIn(string address, string name, int level = 30)
    {
        string packet = new JsonObject { ["device_id"] = name, ["auth_platform"] = "guest", ["nickname"] = name }.ToJsonString();
        var login = (await PlainClient.Post(address, "user/login", packet))["data"]!;
        int uid = (int)login["user_info"]!["uid"]!;
        string session = (string)login["token"]!;
        var record = new JsonObject { ["gid"] = level, ["sync_version"] = (int)login["user_info"]!["sync_version"]! + 1 };
        await PlainClient.Post(address, "user/save", new JsonObject { ["device_id"] = name, ["user_info"] = record }.ToJsonString(), session);
        var word = await PlainClient.Post(address, "auth", new JsonObject { ["extra_param"] = new JsonObject { ["uid"] = uid } }.ToJsonString(), session);
        return new(address, name, uid, session, (string)word["data"]!["jwt"]!);
    }

    /// <summary>The team that the next login names.</summary>
    public async Task<int> Team() => (int)(await PlainClient.Post(Address, "user/login", $$"""{"device_id":"{{Name}}","auth_platform":"guest"}"""))["data"]!["guild_id"]!;

    public async Task<int> Found(string name, bool isClosed = false) =>
        (int)(await Ask("guild/createGuild", new() { ["name"] = name, ["logo"] = 1, ["type"] = isClosed ? 2 : 1, ["comment"] = "Hello" }))["guild_id"]!;

    public async Task<int> Code(string path, JsonObject body) => (int)(await PlainClient.Post(Address, path, body.ToJsonString(), Word))["code"]!;
    public async Task<JsonNode> Ask(string path, JsonObject body) => (await PlainClient.Post(Address, path, body.ToJsonString(), Word))["data"]!;

    /// <summary>With the login's token.</summary>
    public async Task<JsonNode> AskPlain(string path, string body = "{}") => (await PlainClient.Post(Address, path, body, Session))["data"]!;

    /// <summary>"Ann 9" for a leader, in the order of the list.</summary>
    public async Task<string[]> Members(int team) =>
        [.. (await Ask("guild/guildInfo", new() { ["guild_id"] = team }))["member_list"]!.AsArray().Select(static row => $"{row!["nickname"]} {row["user_level"]}")];
}
