/*
 * Runs the game's team requests against a local server with canned answers, and checks both what
 * the game makes of a reply and exactly what it sends. Calls such as JoinGuild take no address, so
 * their tests first point the static GameConfig.LIVE_SERVER at a server of their own. The timeout
 * test passes the address directly, and the test of refusal texts needs no server.
 */
using Velmorra.Engine.UI;
using Velmorra.Net;
using Velmorra.Network;
using Velmorra.Teams;
using Velmorra.Tests.Net;
using Xunit;
using static Velmorra.Guild.VelmorraGuild;

namespace Velmorra.Tests.Teams;

/// <summary>What the game makes of the team service's answers.</summary>
public class TeamClientTests : GameTest
{
    const string Joined = """{"code":200,"msg":"","data":{"chat_data":{"app_id":"1","channel_id":"3","uid":7,"name":"Ada","message":"","message_type":52,"extra_param":{"memberID":7,"memberName":"Ada"}}}}""";

    /// <summary>
    /// After the player has joined a team, the game tells the chat. If that fails, the player is in the team nevertheless. If
    /// joining fails, the game must tell the chat nothing.
    /// </summary>
    [Theory]
    [InlineData(200, Joined, """{"code":200}""", true, EnumErrorCode.SUCCESS, 2)]
    [InlineData(200, Joined, """{"code":9003}""", true, EnumErrorCode.NOT_GUILD_USER, 2)]
    [InlineData(200, """{"code":9013,"msg":"","data":null}""", "", false, EnumErrorCode.BAN_GUILD_USER, 1)]
    [InlineData(409, """{"code":9005}""", "", false, EnumErrorCode.MAX_GUILD_USER_COUNT, 1)]
    [InlineData(500, "<html>", "", false, EnumErrorCode.UNKNOWN, 1)]
    public void WhetherAPlayerIsInSaysTheReply(int status, string reply, string push, bool isIn, EnumErrorCode code, int asked)
    {
        // The chat notice gets its own reply here, while other paths get the row's status and
        // reply. The number of requests then shows whether the chat was told: 2 is the join and
        // the notice, 1 the join alone.
        using var server = new Answering(status, reply) { Except = { ["/push/guildNotice"] = push } };
        GameConfig.LIVE_SERVER = server.Address;
        SetPushUrl(server.Address);

        var call = Await(JoinGuild(new(3, 7)));

        // Being in the team and the code are separate results: in the second row the join
        // succeeds, yet the code is the chat's 9003. The third row has HTTP status 200 but 9013 in
        // the body, so the body decides.
        Assert.Equal((isIn, code, asked), (call.Reply?.IsSuccess == true, call.Code, server.Asked.Count));
    }

    [Fact]
    public void RequestsKeepTheServicesOrder()
    {
        using var server = new Answering(200, """{"code":200}""");
        GameConfig.LIVE_SERVER = server.Address;
        SetJWT("Bearer me");

        // The arguments are deliberately not in the order of the expected JSON. The bodies are
        // compared as text, so a changed field order fails the test.
        Await(ModifyGuild(new(guild_id: 3, uid: 7, comment: "Hi", type: 2, minimum_level: 50, logo: 4)));
        Await(SearchGuild(new(uid: 7, search_name: "Owls")));

        Assert.Equal(
        [
            ("/guild/modifyGuild", """{"guild_id":3,"uid":7,"logo":4,"comment":"Hi","type":2,"minimum_level":50}""", "Bearer me"),
            ("/guild/searchGuild", """{"search_name":"Owls","uid":7}""", "Bearer me"),
        ], server.Asked);
    }

    [Fact]
    public void EachRefusalHasItsText()
    {
        // 9001 to 9014 and 9018 make 15 codes. As 15 distinct terms are expected, no two codes may
        // share one, and the last, for 9018, must be "error".
        var terms = Enumerable.Range(9001, 14).Append(9018).Select(GuildManager.GetGuildToastMessageKey).ToList();
        Assert.All(terms, static term => Assert.True(Texts.Has(term), term));
        Assert.Equal((15, "error"), (terms.Distinct().Count(), terms[^1]));
    }

    [Fact]
    public void ASilentServerIsNotWaitedForForever()
    {
        using var server = new Answering(200, null);

        // A wait that runs out must give an unsuccessful reply with an empty text, not an
        // exception or null.
        var reply = Await(WebRequest.Post(server.Address, "", patience: TimeSpan.FromMilliseconds(200)));

        Assert.Equal((false, ""), (reply.Success, reply.Text));
    }
}
