/*
 * Founds the first teams, but only while the team table is empty. Found sorts the bots that may be
 * in teams by level, and gives the lowest share to beginners, the highest to experts and the rest
 * to the other lines in turn. Enter then stores each member with a role and a date that follow
 * from the place in the list.
 */
using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Server.Chat;
using Velmorra.Server.Rankings;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>The teams of a new server, from assets/texts/en/first-teams.txt, with the bots in them.</summary>
sealed class FirstTeams(Roster roster, MateLines says, string assets)
{
    const string Beginners = "beginners", Experts = "from100";
    const int ExpertLevel = 100, Day = 24 * 60 * 60, Age = 300 * Day, MostHelps = 60;

    sealed record Line(string Name, string Kind);

    public void Found(Call call)
    {
        if (call.Data.Read("select 1 from team limit 1", static _ => 1).Count > 0) return;
        var lines = Read();
        var levels = roster.Levels(call);
        var rivals = Rivals.All.Where(rival => levels.Of(rival) >= roster.LevelForTeams).OrderBy(levels.Of).ToList();
        // With 100 bots and 10 lines, 8 of them mixed, a share is 10. The 80 bots in the middle
        // are dealt out by i % 8, so each mixed team gets 10 of all levels.
        int share = rivals.Count / lines.Count;
        var mixed = lines.FindAll(static line => line.Kind is not (Beginners or Experts));
        foreach (var line in lines)
        {
            var members = line.Kind switch
            {
                Beginners => rivals[..share],
                Experts => rivals[^share..],
                _ => [.. rivals[share..^share].Where((_, i) => i % mixed.Count == mixed.IndexOf(line))],
            };
            // These are added at the end, behind the bots dealt out above, because the first two
            // places decide who leads.
            if (line.Kind == "full") members.AddRange(Rivals.Others.Take(TeamSize.Most - members.Count));
            var type = line.Kind == "closed" ? GuildTypeEnum.Type_Private : GuildTypeEnum.Type_Public;
            int team = Team.Found(call, line.Name, lines.IndexOf(line) + 1, type, line.Kind == Experts ? ExpertLevel : 0,
                says.Text($"Team_Says_{line.Name}"), call.Now - Age);
            TeamLife.Begin(call, team, call.Now - Day, grows: false);
            for (int i = 0; i < members.Count; i++) Enter(call, members[i], team, i);
        }
    }

    static void Enter(Call call, Rival rival, int team, int place)
    {
        var role = place switch { 0 => GuildMemberType.Leader, 1 => GuildMemberType.SubLeader, _ => GuildMemberType.Member };
        // Members joined a day apart: place 0 when the team was founded 300 days ago, place 29 271
        // days ago. This row has to exist before the update below.
        TeamPlayer.Set(call, rival.Uid, team, GuildJoinStatus.ACCEPT, call.Now - Age + place * Day, role);
        call.Data.Execute("update team_player set helps = @1 where uid = @0", rival.Uid, Chance.Draw(call, 0, MostHelps));
    }

    /// <summary>
    /// The name ends at the first space, and the rest is the kind. A line without a kind throws.
    /// </summary>
    List<Line> Read() =>
    [
        .. File.ReadLines(Path.Combine(assets, "texts", "en", "first-teams.txt")).Where(static line => line != "" && line[0] != '#')
            .Select(static line => line.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            .Select(static parts => new Line(parts[0], parts[1])),
    ];
}
