using Velmorra.Server.Players;
using Velmorra.Server.Requests;
using Velmorra.Server.Teams;

namespace Velmorra.Server.Chat;

/// <summary>Lets bots ask for lives, send lives to other members and give gifts to the team.</summary>
sealed class Mates(Roster roster)
{
    const int MostRequests = 3;

    /// <summary>Seconds between two lives that bots send.</summary>
    const int ShortestHelp = 20, LongestHelp = 80;

    public void Ask(Call call, int team, long at)
    {
        var open = LifeRequest.Open(call, team);
        if (open.Count < MostRequests
            && Draw(call, team, member => LifeRequest.MayAsk(call, member.Uid, at) && !open.Exists(request => request.Uid == member.Uid)) is { } member)
            AnswerLater(call, LifeRequest.Ask(call, member, at));
    }

    /// <summary>Plans that bots send lives for a request, one after the other within minutes.</summary>
    public static void AnswerLater(Call call, LifeRequest request)
    {
        long at = request.Asked;
        for (int i = 0; i < LifeRequest.Lives; i++)
        {
            at += Chance.Draw(call, ShortestHelp, LongestHelp);
            Plan.Add(call, request.Team, Deed.Help, at, request.Time);
        }
    }

    /// <summary>Plans one more life for each open request, after a bot has joined the team.</summary>
    public static void HelpOnArrival(Call call, int team, long at)
    {
        foreach (var request in LifeRequest.Open(call, team)) Plan.Add(call, team, Deed.Help, at + Chance.Draw(call, ShortestHelp, LongestHelp), request.Time);
    }

    /// <summary>
    /// Lets a bot send a life for a request. If the request comes from another bot, the last life is left for a person to send.
    /// </summary>
    public void Help(Call call, int team, long time, long at)
    {
        if (LifeRequest.Open(call, team).Find(request => request.Time == time) is not { } request) return;
        if (request.Uid < PlayerFile.FirstUid && request.Helps(call) >= LifeRequest.Lives - 1) return;
        if (Draw(call, team, member => member.Uid != request.Uid && !request.HasHelped(call, member.Uid)) is { } member)
            LifeRequest.Help(call, member, time, at);
    }

    /// <summary>Sends a life from a bot that has just answered a request in words.</summary>
    public static void HelpAtOnce(Call call, Member mate, int uid, long at)
    {
        if (LifeRequest.Open(call, mate.Team).Find(request => request.Uid == uid) is { } request && !request.HasHelped(call, mate.Uid))
            LifeRequest.Help(call, mate, request.Time, at);
    }

    public void Give(Call call, int team)
    {
        if ((Draw(call, team, static member => member.HasPass) ?? Draw(call, team, static _ => true)) is { } member)
            PassGift.Give(call, member, roster.In(call, team), action: 1, payment: 0);
    }

    /// <summary>Chooses a random bot in the team that meets the condition. Null if there is none.</summary>
    Member? Draw(Call call, int team, Func<Member, bool> fits)
    {
        var mates = roster.In(call, team).FindAll(member => !member.IsPerson && fits(member));
        return mates.Count == 0 ? null : mates[Chance.Draw(call, 0, mates.Count)];
    }
}
