using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Tests.Teams;

namespace Velmorra.Tests.Journey;

/// <summary>
/// Another player on the same server, who founds a team, takes the player in, gives them a role, and leaves or sends them away.
/// </summary>
sealed class Neighbour(Random chance)
{
    /// <summary>The name of the neighbour's teams, to which a number is added.</summary>
    public const string Team = "AnnsTeam";

    const float Pause = 40;

    float next = Pause;

    /// <summary>Called for each frame while there is a server.</summary>
    /// <param name="server">The server's address.</param>
    /// <param name="tell">Gets a line for each thing that the neighbour does.</param>
    public void Live(Uri server, Action<string> tell)
    {
        if (Time.UnscaledNow < next || PlayerDataManager.UserID == 0) return;
        next = Time.UnscaledNow + Pause * (0.5f + chance.NextSingle());
        int player = PlayerDataManager.UserID;
        if (Task.Run(() => Act(server.ToString(), player)).GetAwaiter().GetResult() is { } deed) tell($"    the neighbour {deed}");
    }

    async Task<string?> Act(string server, int player)
    {
        var me = await TeamClient.LogIn(server, "Ann");
        int team = await me.Team();
        if (team == 0)
        {
            bool isClosed = chance.Next(4) == 0;
            await me.Found($"{Team}{chance.Next(1000)}", isClosed);
            return $"founds a {(isClosed ? "closed" : "open")} team";
        }
        var about = new JsonObject { ["guild_id"] = team, ["uid"] = player, ["target_uid"] = player };
        var members = (await me.Ask("guild/guildInfo", about.DeepClone().AsObject()))["member_list"]!.AsArray();
        bool isLeader = members.Any(row => (int)row!["uid"]! == me.Uid && (int)row["user_level"]! == 9);
        if (!isLeader) return await me.Code("guild/leaveGuild", about) == 200 ? "leaves" : null;
        if (members.All(row => (int)row!["uid"]! != player)) return await me.Code("guild/acceptJoinUser", about) == 200 ? "takes the player in" : null;
        var (path, deed) = chance.Next(6) switch
        {
            0 => ("banGuildUser", "removes the player"),
            1 => ("setUserCoLeader", "makes the player a co-leader"),
            2 => ("leaveGuild", "leaves the player's team"),
            _ => default,
        };
        return path != null && await me.Code($"guild/{path}", about) == 200 ? deed : null;
    }
}
