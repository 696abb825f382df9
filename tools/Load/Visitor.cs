/*
 * Plays one player over HTTP and chat, and keeps count of what was confirmed, so that it can later
 * be compared with the database. Play and PlayForTrouble log in first, as that sets the token,
 * version and coins which later requests use. Requests go through Send, which times them; Ask adds
 * the device and checks the code in the reply. A visitor outlives a killed server: Play is called
 * again with the new address, and the confirmed figures stay.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;

namespace Velmorra.Load;

/// <summary>One player of the crowd. Sends what the game sends while it is played, and remembers what the server has confirmed.</summary>
sealed class Visitor(Crowd crowd, int player, Answers answers)
{
    public const string SavePath = "user/save", PlayersPath = "game/getGlobalRankingInfo", TeamsPath = "guild/getGuildGlobalRankingInfo";

    /// <summary>
    /// Shared by all visitors, so they draw on one pool of connections, and go to the server
    /// without a proxy.
    /// </summary>
    static readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });

    /// <summary>
    /// The token comes from the login and is the usual key; word comes from "auth", and opens the
    /// chat and some of the guild paths.
    /// </summary>
    string token = "", word = "";
    /// <summary>
    /// The version and coins count what was sent, which may be ahead of what was confirmed. A
    /// league of 0 means that the player is in none.
    /// </summary>
    int team, version, coin, level, league;

    public int Uid { get; } = crowd.Uid(player);

    /// <summary>
    /// What the server has confirmed: the player's coins, and the number of saves, the wins and the chat messages below. It may
    /// have stored more, as a reply can be lost.
    /// </summary>
    public int Coins { get; private set; }
    public int Saves { get; private set; }
    /// <summary>
    /// Holds the ids of the games won. Their count also moves the player on to the next level.
    /// </summary>
    public List<int> Wins { get; } = [];
    public List<(int Team, long Time)> Said { get; } = [];

    public async Task LogIn(string server)
    {
        var reply = (await Ask(server, "user/login", new() { ["auth_platform"] = "guest" }))!;
        var record = reply["user_info"]!;
        (token, team, version, coin, level) =
            ((string)reply["token"]!, (int)reply["guild_id"]!, (int)record["sync_version"]!, (int)record["coin"]!, (int)record["gid"]!);
        // More coins than confirmed are fine, fewer mean a lost save. With 1005 confirmed and a
        // sixth save unanswered, 1005 and 1006 both pass, but 1004 doesn't.
        if (coin < Coins) throw new InvalidOperationException($"{Uid} has {coin} coins after {Coins}");
    }

    /// <summary>Plays levels and saves, as a player would, until the server is gone or the time is up.</summary>
    public async Task Play(string server, CancellationToken end)
    {
        await LogIn(server);
        // Uses Send directly, so no device is added and no code is checked here.
        var auth = JsonNode.Parse(await Send(server, "auth", new() { ["token"] = token, ["extra_param"] = new JsonObject { ["uid"] = Uid } }, token))!;
        word = (string)auth["data"]!["jwt"]!;
        await EnterLobby(server);
        await using var chat = await Chat.Enter(server, word, team, Uid, answers);
        while (!end.IsCancellationRequested)
        {
            // Cancelling ends the rest with an exception, which leaves the loop at once; LoadRun
            // expects it.
            await Rest(3, 15, end);
            // A text counts as said only if the chat gives back a time for it.
            if (Random.Shared.Next(4) == 0)
                Said.AddRange(await chat.Say($"It is {DateTime.Now:T} and I have won {Wins.Count}") is { } time ? [(team, time)] : []);
            if (Random.Shared.Next(10) == 0) await chat.AskForLives();
            await PlayLevel(server, end);
            if (Random.Shared.Next(4) == 0) await LookAround(server);
        }
    }

    /// <summary>
    /// Slows the server down for the other players: saves a very large record many times a second,
    /// without waiting for replies.
    /// </summary>
    public async Task PlayForTrouble(string server, CancellationToken end)
    {
        const int longest = 90_000, milliseconds = 60;
        await LogIn(server);
        // Only this save carries the long text. Those in the loop are ordinary ones, started 60 ms
        // apart, about 16 a second at most.
        await Ask(server, SavePath, new() { ["user_info"] = new JsonObject { ["stage"] = new string('x', longest), ["sync_version"] = ++version } });
        var saves = new List<Task>();
        for (; !end.IsCancellationRequested; await Task.Delay(milliseconds)) saves.Add(Save(server));
        await Task.WhenAll(saves);
    }

    async Task EnterLobby(string server)
    {
        await Ask(server, "spec/getSpecDataVersion", []);
        await Ask(server, PlayersPath, []);
        await Ask(server, "guild/getHelpList", []);
        await Ask(server, "guild/getSendHelpList", []);
        await Ask(server, "guild/guildInfo", new() { ["guild_id"] = team }, word);
        // Crowd gives those who have finished a level of 1000, above the 110 levels, so they alone
        // ask for a league.
        if (level > Crowd.Levels) league = (int)(await Ask(server, "league/getLeagueInfo", []))!["league_info"]!["id"]!;
    }

    async Task PlayLevel(string server, CancellationToken end)
    {
        string group = league == 0 ? "game" : "league";
        // A player who logged in at level 42 and has won three games since plays level 45.
        int gid = level + Wins.Count;
        int game = (int)(await Ask(server, $"{group}/gameStart", new() { ["gid"] = gid, ["original_gid"] = 1, ["league_id"] = league }))!["game_id"]!;
        await Rest(20, 60, end);
        await Ask(server, $"{group}/gameEnd", new()
        {
            ["game_id"] = game, ["gid"] = gid, ["is_clear"] = 1,
            ["current_cup"] = 3, ["current_tiara"] = 3, ["league_id"] = league,
        });
        // Comes after the reply, so a win whose answer was lost isn't expected in the database.
        Wins.Add(game);
        await Save(server);
        await Save(server);
        await Ask(server, PlayersPath, []);
    }

    async Task LookAround(string server)
    {
        await Ask(server, TeamsPath, new() { ["guild_id"] = team });
        await Ask(server, "guild/guildList", [], word);
        await Ask(server, "guild/searchGuild", new() { ["search_name"] = "eam1" }, word);
        await Ask(server, "guild/guildInfo", new() { ["guild_id"] = team }, word);
    }

    /// <summary>Saves the player's record. Each save adds a coin, so the coins show whether one was lost.</summary>
    async Task Save(string server)
    {
        // Built before the coin is added: at 1000 coins the item's value is 1000, while the record
        // says 1001. The confirmed coins are read from the field after the reply, which fits as
        // long as each save is awaited before the next.
        var items = new JsonArray(new JsonObject { ["item_id"] = 4, ["item_value"] = coin });
        await Ask(server, SavePath, new()
        {
            ["user_info"] = new JsonObject { ["coin"] = ++coin, ["gid"] = level, ["sync_version"] = ++version, ["user_item_list"] = items },
        });
        (Coins, Saves) = (coin, Saves + 1);
    }

    /// <summary>
    /// Takes seconds, and divides by the haste: 3 to 15 s become 0.3 to 1.5 s at a haste of 10.
    /// </summary>
    Task Rest(int shortest, int longest, CancellationToken end) => Task.Delay(Random.Shared.Next(shortest * 1000, longest * 1000) / crowd.Haste, end);

    async Task<JsonNode?> Ask(string server, string path, JsonObject packet, string? key = null)
    {
        // Crowd.Fill has stored the hash of this same text for the player, which ties the device
        // to the uid.
        packet["device_id"] = Crowd.Device(player);
        var reply = JsonNode.Parse(await Send(server, path, packet, key ?? token))!;
        // The server can report an error in the body of a successful HTTP reply. While playing,
        // this exception becomes a fault in LoadRun and ends the player's round.
        return (int)reply["code"]! == 200 ? reply["data"] : throw new InvalidOperationException($"{path}: {reply["code"]} {reply["msg"]}");
    }

    async Task<byte[]> Send(string server, string path, JsonObject packet, string key)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, server + path)
        {
            Content = new StringContent(packet.ToJsonString()), Headers = { { "Authorization", $"Bearer {key}" } },
        };
        // The time runs until the whole body has been read. Replies with an error status are
        // counted too, but a broken connection throws before anything is added.
        long start = Stopwatch.GetTimestamp();
        using var reply = await http.SendAsync(request);
        byte[] content = await reply.Content.ReadAsByteArrayAsync();
        answers.Add(path, start, content.Length);
        return reply.IsSuccessStatusCode ? content : throw new InvalidOperationException($"{path}: HTTP {reply.StatusCode}");
    }
}
