/*
 * Checks a table of ten team calls against six kinds of callers and compares the status codes. For
 * each cell, Try builds a closed team with members of different rank, a rival team and a player
 * without one, then sends the call with the token of the role under test. The six roles of a row
 * run at the same time on one server, so each player's name ends with the role to keep the teams'
 * people apart.
 */
using System.Text.Json.Nodes;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Teams;

/// <summary>
/// Who may do what in a team. Each request claims to come from the leader, and may be about somebody else's team: only the token
/// counts.
/// </summary>
public sealed class ServerRightsTests : ServerTest
{
    /// <summary>
    /// The order is that of the columns below. The empty role stands for the leader with a broken
    /// token.
    /// </summary>
    static readonly string[] roles = ["Leader", "Helper", "Member", "Rival", "Nobody", ""];

    /// <summary>
    /// In these rows 9001 answers the broken token, 9014 a caller who already has a team, 9003 one
    /// who isn't in this team, and 9004 a member whose rank is too low.
    /// </summary>
    [Theory]
    [InlineData("guildList", 200, 200, 200, 200, 200, 9001)]
    [InlineData("createGuild", 9014, 9014, 9014, 9014, 200, 9001)]
    [InlineData("joinGuild", 9014, 9014, 9014, 9014, 200, 9001)]
    [InlineData("leaveGuild", 200, 200, 200, 9003, 9003, 9001)]
    [InlineData("modifyGuild", 200, 200, 9004, 9003, 9003, 9001)]
    [InlineData("acceptJoinUser", 200, 200, 9004, 9003, 9003, 9001)]
    [InlineData("rejectJoinUser", 200, 200, 9004, 9003, 9003, 9001)]
    [InlineData("banGuildUser", 200, 200, 9004, 9003, 9003, 9001)]
    [InlineData("setUserCoLeader", 200, 9004, 9004, 9003, 9003, 9001)]
    [InlineData("setUserNormal", 200, 9004, 9004, 9003, 9003, 9001)]
    public async Task TheTokenSaysWhoAsks(string call, params int[] expected)
    {
        string address = StartServer().ToString();
        // WhenAll returns the codes in the order of the roles, whichever finishes first.
        Assert.Equal(expected, await Task.WhenAll(roles.Select(role => Try(address, call, role))));
    }

    /// <summary>Lets a player of this role send a request, in a team of its own. Returns the code of the reply.</summary>
    static async Task<int> Try(string address, string call, string role)
    {
        var people = new Dictionary<string, TeamClient>();
        foreach (string name in (string[])["Leader", "Helper", "Member", "Target", "Asking", "Rival", "Nobody"])
            people[name] = await TeamClient.LogIn(address, $"{name}{role}");
        // The team is closed, so whoever joins has to be accepted. Asking never is and remains an
        // open request for the accept and reject calls.
        int team = await people["Leader"].Found("Mine", isClosed: true);
        foreach (string name in (string[])["Helper", "Member", "Target", "Asking"])
        {
            await people[name].Ask("guild/joinGuild", new() { ["guild_id"] = team });
            if (name != "Asking") await people["Leader"].Ask("guild/acceptJoinUser", new() { ["guild_id"] = team, ["target_uid"] = people[name].Uid });
        }
        await people["Leader"].Ask("guild/setUserCoLeader", new() { ["guild_id"] = team, ["target_uid"] = people["Helper"].Uid });
        await people["Rival"].Found("Other");

        // One body serves all calls. Its uid is the leader's, except for a ban, where it names the
        // player to be removed.
        var body = new JsonObject
        {
            ["guild_id"] = team, ["uid"] = people[call == "banGuildUser" ? "Target" : "Leader"].Uid,
            ["target_uid"] = people[call.EndsWith("JoinUser") ? "Asking" : "Target"].Uid,
            ["name"] = "Third", ["comment"] = "", ["logo"] = 2, ["type"] = 2, ["minimum_level"] = 0,
        };
        int code = await (role == "" ? people["Leader"] with { TeamToken = "x.y.z" } : people[role]).Code($"guild/{call}", body);
        // The body names the leader, but only the caller may leave, so the leader must still be in
        // the team.
        if (call == "leaveGuild" && role != "Leader") Assert.Contains($"Leader{role} 9", await people["Rival"].Members(team));
        return code;
    }
}
