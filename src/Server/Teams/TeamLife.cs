using Velmorra.Server.Chat;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Teams;

/// <summary>What the computer's players do in teams, so that nobody who plays alone is alone in a team.</summary>
sealed class TeamLife(Newcomers newcomers, Mates mates)
{
    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>Comings are seen by everybody: what has fallen due of them in any team happens before each answer that depends on it.</summary>
    public void CatchUp(Call call)
    {
        newcomers.LetIn(call);
        while (Plan.Take(call, Deed.Come) is { } plan) Do(call, plan);
    }

    /// <summary>What is said and given waits until somebody looks.</summary>
    public void CatchUp(Call call, int team)
    {
        CatchUp(call);
        while (Plan.Take(call, team) is { } plan) Do(call, plan);
    }

    /// <param name="since">Unix seconds. Whoever comes later finds what was said from then on.</param>
    public static void Begin(Call call, int team, long since, bool grows)
    {
        if (grows) Plan.Add(call, team, Deed.Come, Soon(call, Deed.Come, since));
        foreach (var deed in new[] { Deed.Talk, Deed.Ask, Deed.Give }) Plan.Add(call, team, deed, Soon(call, deed, since));
    }

    void Do(Call call, Plan plan)
    {
        bool isForgotten = plan.At < call.Now - Day;
        switch (plan.Deed)
        {
            case Deed.Come:
                // Where nobody can come, it is tried again from now on.
                Plan.Add(call, plan.Team, plan.Deed, Soon(call, plan.Deed, newcomers.Come(call, plan.Team, plan.At) ? plan.At : call.Now));
                break;
            case Deed.Talk or Deed.Ask when isForgotten:
                Plan.Add(call, plan.Team, plan.Deed, Soon(call, plan.Deed, call.Now - Day));
                break;
            case Deed.Talk:
                mates.Talk(call, plan.Team, plan.At);
                Plan.Add(call, plan.Team, plan.Deed, Soon(call, plan.Deed, plan.At));
                break;
            case Deed.Ask:
                mates.Ask(call, plan.Team, plan.At);
                Plan.Add(call, plan.Team, plan.Deed, Soon(call, plan.Deed, plan.At));
                break;
            case Deed.Give:
                mates.Give(call, plan.Team);
                Plan.Add(call, plan.Team, plan.Deed, call.Now + 31 * Day);
                break;
            case Deed.Greet: mates.Greet(call, plan.Team); break;
            case Deed.Help: mates.Help(call, plan.Team, plan.About); break;
        }
    }

    static long Soon(Call call, Deed deed, long since)
    {
        var (shortest, longest) = deed switch
        {
            Deed.Come => (2 * Minute, 5 * Minute),
            Deed.Talk => (2 * Hour, 10 * Hour),
            Deed.Ask => (2 * Hour, 8 * Hour),
            _ => (Day, 20 * Day),
        };
        return since + Chance.Draw(call, shortest, longest);
    }
}
