using System.Text.Json.Nodes;
using Velmorra.Server.Players;
using Velmorra.Server.Requests;
using Velmorra.Server.Teams;

namespace Velmorra.Server.Chat;

/// <summary>What bots say in the chat of their team, to each other and to people.</summary>
sealed class MateTalk(Roster roster, MateLines lines)
{
    const int Remembered = 30, Day = 24 * 60 * 60, LeastWins = 3;

    /// <summary>Seconds until a bot answers a person, and until a bot continues a conversation.</summary>
    const int ShortestAnswer = 4, LongestAnswer = 15, ShortestPause = 20, LongestPause = 200;

    /// <summary>
    /// Packs two numbers into one, because a plan can hold only one number (<see cref="Plan.About"/>). The first number is multiplied by
    /// this, and the second is added.
    /// </summary>
    const long Number = 1L << 32;

    /// <summary>Plans that a bot says something to a person within seconds.</summary>
    /// <param name="number">A number that the text mentions, such as a level. For thanks, the uid of the bot that says them.</param>
    public static void Address(Call call, int team, Deed deed, int uid, int number = 0) =>
        Plan.Add(call, team, deed, call.Now + Chance.Draw(call, ShortestAnswer, LongestAnswer), number * Number + uid);

    /// <summary>
    /// Plans the greeting of a new member. Bots welcome a person. A new bot says hello itself. Drops earlier plans for the same player, so
    /// that a player who leaves and comes back at once isn't greeted twice.
    /// </summary>
    public static void Introduce(Call call, Member player, int team, long at)
    {
        Plan.Drop(call, team, player.Uid, Deed.Arrive, Deed.Welcome);
        Plan.Add(call, team, player.IsPerson ? Deed.Welcome : Deed.Arrive, at + Chance.Draw(call, ShortestAnswer, LongestAnswer), player.Uid);
        if (player.IsPerson) Plan.Add(call, team, Deed.Welcome, at + Chance.Draw(call, 2 * LongestAnswer, LongestPause), player.Uid);
    }

    /// <summary>
    /// Plans a bot's answer to a person's text. If no bot understands the text, a bot only says something friendly, and only once a day.
    /// </summary>
    public void Listen(Call call, Member member, string text)
    {
        var answer = lines.Answer(text);
        if (answer != Deed.Hear || !Said(call, member.Team, call.Now - Day).Exists(IsHearing)) Address(call, member.Team, answer, member.Uid);

        static bool IsHearing((string Term, int) said) => said.Term.StartsWith($"Mate_{Deed.Hear}_", StringComparison.Ordinal);
    }

    /// <summary>
    /// Says a planned text to a person. Returns the speaker. Null if the speaker or the other player has left the team, or if no bot is
    /// there to speak.
    /// </summary>
    public Member? Speak(Call call, Plan plan)
    {
        var (uid, number) = ((int)(plan.About % Number), (int)(plan.About / Number));
        if (TeamPlayer.TeamOf(call, uid) != plan.Team) return null;
        var person = roster.Get(call, uid);
        var speaker = plan.Deed switch
        {
            Deed.Arrive => person,
            Deed.Thank => roster.Get(call, number),
            _ => Mate(call, plan.Team, Said(call, plan.Team, plan.At - LongestPause).ConvertAll(static said => said.Uid),
                plan.Deed == Deed.Welcome ? person.Since : long.MaxValue),
        };
        if (speaker?.Team != plan.Team) return null;
        Say(call, speaker, lines.For(plan.Deed), person.Name, number, plan.At);
        return speaker;
    }

    /// <summary>Begins a conversation between bots.</summary>
    public void Begin(Call call, int team, long at)
    {
        if (Mate(call, team, []) is { } speaker) AnswerLater(call, team, Say(call, speaker, lines.Openings, "", 0, at), at);
    }

    /// <summary>Says the next line of a conversation. Another bot says the second line, and the first bot says the third.</summary>
    public void GoOn(Call call, Plan plan)
    {
        string conversation = $"Mate_{Deed.Talk}_{plan.About / Number}", term = $"{conversation}_{plan.About % Number}";
        var before = Said(call, plan.Team, plan.At - Day).FindAll(said => said.Term.StartsWith($"{conversation}_", StringComparison.Ordinal))
            .ConvertAll(static said => said.Uid);
        var speaker = before is [_, var first] ? roster.Get(call, first) : Mate(call, plan.Team, before);
        if (!lines.Has(term) || speaker?.Team != plan.Team) return;
        Say(call, speaker, [term], "", 0, plan.At);
        AnswerLater(call, plan.Team, term, plan.At);
    }

    /// <summary>Tells the team which person has won the most levels within a day. Says nothing if nobody has won at least three.</summary>
    public void Count(Call call, int team, long at)
    {
        var best = call.Data.Read("""
            select p.uid, count(*) wins from team_player p cross join attempt a on a.uid = p.uid where team = @0 and status = 2 and cleared = 1 and ended > @1 and ended <= @2 group by p.uid order by wins desc limit 1
            """, row => (Uid: row.GetInt32(0), Wins: row.GetInt32(1)), team, at - Day, at);
        if (best is [{ Wins: >= LeastWins } winner] && Mate(call, team, []) is { } speaker)
            Say(call, speaker, lines.For(Deed.Count), roster.Get(call, winner.Uid).Name, winner.Wins, at);
    }

    void AnswerLater(Call call, int team, string term, long at)
    {
        string[] parts = term.Split('_');
        int next = int.Parse(parts[^1]) + 1;
        if (lines.Has($"{term[..term.LastIndexOf('_')]}_{next}"))
            Plan.Add(call, team, Deed.Reply, at + Chance.Draw(call, ShortestPause, LongestPause), int.Parse(parts[^2]) * Number + next);
    }

    /// <summary>
    /// Says one of several lines, and returns its name. Prefers a line that wasn't said lately, or else the line that was said longest ago.
    /// </summary>
    string Say(Call call, Member speaker, IEnumerable<string> choice, string name, int count, long at)
    {
        var said = Said(call, speaker.Team, 0).ConvertAll(static said => said.Term);
        var fresh = choice.Except(said).ToList();
        string term = fresh.Count > 0 ? fresh[Chance.Draw(call, 0, fresh.Count)] : choice.MaxBy(said.IndexOf)!;
        string extra = new JsonObject { ["term"] = term, ["name"] = name, ["count"] = count }.ToJsonString();
        (ChatMessage.Said(speaker, lines.Text(term, name, count)) with { Extra = extra }).Add(call, at);
        return term;
    }

    /// <summary>The latest lines that bots have said in a team, the newest first.</summary>
    static List<(string Term, int Uid)> Said(Call call, int team, long since) => call.Data.Read(
        $"select {ChatMessage.SoundExtra} ->> 'term', uid from chat_message where team = @0 and type = 1 and time >= @1 and uid < @2 and {ChatMessage.SoundExtra} ->> 'term' is not null order by time desc limit @3",
        row => (row.GetString(0), row.GetInt32(1)), team, since * 1000, PlayerFile.FirstUid, Remembered);

    /// <summary>Chooses a bot in the team that hasn't spoken lately. If all have, chooses the bot that spoke longest ago.</summary>
    /// <param name="speakers">The uids of the bots that have spoken lately, the latest first.</param>
    /// <param name="before">Unix seconds. Only bots that joined the team earlier are chosen.</param>
    Member? Mate(Call call, int team, List<int> speakers, long before = long.MaxValue)
    {
        var mates = roster.In(call, team).FindAll(member => !member.IsPerson && member.Since < before);
        var free = mates.FindAll(member => !speakers.Contains(member.Uid));
        return free.Count == 0 ? mates.MaxBy(member => speakers.IndexOf(member.Uid)) : free[Chance.Draw(call, 0, free.Count)];
    }
}
