using Velmorra.Server.Chat;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>What bots do in teams, so that nobody who plays alone is alone in a team.</summary>
sealed class TeamLife(Newcomers newcomers, Mates mates, MateTalk talk)
{
    /// <summary>How many bots can join other teams with each answered request.</summary>
    const int Portion = 4;

    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour, Month = 31 * Day;

    /// <summary>
    /// Lets bots join teams when they are due, and answer the player's requests to join. All bots that are due for the player's own team
    /// join at once. For other teams, only a few join with each request, because many may be due after a quiet time.
    /// </summary>
    public void CatchUp(Call call)
    {
        newcomers.LetIn(call, call.Player);
        if (TeamPlayer.TeamOf(call, call.Player) is not 0 and var own) Gather(call, own);
        for (int i = 0; i < Portion && Plan.Take(call, Deed.Come) is { } plan; i++) Do(call, plan);
    }

    /// <summary>
    /// Lets due bots join the team or withdraw their requests, and answers other players' requests to join. Called before somebody looks at
    /// the members.
    /// </summary>
    public void Gather(Call call, int team)
    {
        newcomers.LetInto(call, team);
        while (Plan.TakeComing(call, team) is { } plan) Do(call, plan);
    }

    /// <summary>
    /// Does everything that bots have to do in a team by now. Called while its chat is open, before a player joins, and before a player
    /// collects lives. A gift comes last, because its message gets the current time.
    /// </summary>
    public void CatchUp(Call call, int team)
    {
        newcomers.LetInto(call, team);
        Plan? gift = null;
        while (Plan.Take(call, team) is { } plan)
            if (plan.Deed == Deed.Give) gift = plan;
            else Do(call, plan);
        if (gift != null) Do(call, gift);
    }

    /// <summary>
    /// Moves plans to an earlier time if they lie too far ahead, because the clock was set back. Without this, people would wait too long
    /// for bots.
    /// </summary>
    public static void Begin(Call call)
    {
        foreach (var deed in Enum.GetValues<Deed>()) Plan.BeDoneBy(call, deed, call.Now + Waits(deed).Longest);
    }

    /// <summary>Plans what bots do in a new team.</summary>
    /// <param name="since">When the bots begin, in Unix seconds. Players who join later find the messages since then.</param>
    public static void Begin(Call call, int team, long since, bool grows)
    {
        // A bot joins soon, so that nobody is alone in a new team for long.
        if (grows) Plan.Add(call, team, Deed.Come, since + Chance.Draw(call, 15, 40));
        foreach (var deed in new[] { Deed.Talk, Deed.Ask, Deed.Count }) Plan.Add(call, team, deed, Soon(call, deed, since));
        Plan.Add(call, team, Deed.Give, since + Chance.Draw(call, Day, Month));
    }

    void Do(Call call, Plan plan)
    {
        long since = plan.At;
        switch (plan.Deed)
        {
            case Deed.Come:
                if (!newcomers.Come(call, plan.Team, plan.At)) since = call.Now;
                break;
            case Deed.Talk or Deed.Ask or Deed.Count when plan.At < call.Now - Day:
                since = call.Now - Day;
                break;
            case Deed.Talk: talk.Begin(call, plan.Team, plan.At); break;
            case Deed.Count: talk.Count(call, plan.Team, plan.At); break;
            case Deed.Ask: mates.Ask(call, plan.Team, plan.At); break;
            case Deed.Give:
                mates.Give(call, plan.Team);
                since = call.Now;
                break;
            case Deed.Withdraw: newcomers.Withdraw(call, (int)plan.About, plan.Team, plan.At); return;
            case Deed.Help: mates.Help(call, plan.Team, plan.About, plan.At); return;
            case Deed.Reply: talk.GoOn(call, plan); return;
            case Deed.Reassure:
                if (talk.Speak(call, plan) is { } mate) Mates.HelpAtOnce(call, mate, (int)plan.About, plan.At);
                return;
            default: talk.Speak(call, plan); return;
        }
        Plan.Add(call, plan.Team, plan.Deed, Soon(call, plan.Deed, since));
    }

    /// <summary>Plans when a bot withdraws a request to join, if the team doesn't answer.</summary>
    public static void PlanToWithdraw(Call call, int uid, int team, long since) => Plan.Add(call, team, Deed.Withdraw, Soon(call, Deed.Withdraw, since), uid);

    static long Soon(Call call, Deed deed, long since)
    {
        var (shortest, longest) = Waits(deed);
        return since + Chance.Draw(call, shortest, longest);
    }

    static (int Shortest, int Longest) Waits(Deed deed) => deed switch
    {
        Deed.Come => (2 * Minute, 5 * Minute),
        Deed.Talk => (2 * Hour, 10 * Hour),
        Deed.Ask => (2 * Hour, 8 * Hour),
        Deed.Give => (Month, Month + Day),
        Deed.Withdraw => (12 * Hour, 20 * Hour),
        Deed.Count => (Day - 4 * Hour, Day + 4 * Hour),
        _ => (0, 10 * Minute),
    };
}
