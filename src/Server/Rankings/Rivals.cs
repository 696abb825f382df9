using Velmorra.Data;
using Velmorra.Engine.Randomness;

namespace Velmorra.Server.Rankings;

/// <summary>A bot: a player who is played by the computer.</summary>
sealed record Rival(int Uid, string Name)
{
    const int ForEachPass = 4;

    public bool HasPass => Uid % ForEachPass == 0;

    public RankInfo Row(int score) => new(Uid, HasPass, null, Name, 0, score, 0, "", 0, 0, 0);
}

/// <summary>
/// All bots. They keep people company in rankings and teams. Only their actions in teams are stored. Everything else is calculated from
/// their uids and the time, so everybody sees the same.
/// </summary>
static class Rivals
{
    const double Day = 24 * 60 * 60, BestPerDay = 30, NextIsWeaker = 6 / 7.0, Luck = 0.07, Weakest = 0.3, Strongest = 1.25;

    /// <summary>The bots that are always in the ranking of all players. Their uids begin at 1, far below the uids of people.</summary>
    public static IReadOnlyList<Rival> All { get; } = [.. RivalNames.Players.Select(static (name, i) => new Rival(i + 1, name))];

    /// <summary>More bots, who appear only when they join a team.</summary>
    public static IReadOnlyList<Rival> Others { get; } =
        [.. Enumerable.Range(0, RivalNames.Firsts.Length * RivalNames.Seconds.Length).Select(static i => new Rival(All.Count + i + 1, RivalNames.Pair(i)))];

    /// <summary>The bot with this uid. Null for people.</summary>
    public static Rival? Find(int uid) => uid <= All.Count ? All[uid - 1] : Others.ElementAtOrDefault(uid - All.Count - 1);

    /// <summary>
    /// The ranking rows of the bots in a contest's group after some seconds, the strongest bot first. Some groups are stronger than others:
    /// a person who wins two levels a day gets a prize in one of three groups.
    /// </summary>
    public static IEnumerable<RankInfo> InGroup(int group, long seconds)
    {
        var random = new SubtractiveRandom(group);
        var drawn = All.Select(rival => (rival, Place: random.Next())).OrderBy(static drawn => drawn.Place).ToList();
        double luck = random.NextDouble(), strength = Weakest + (Strongest - Weakest) * luck * luck;
        return drawn.Zip(Scores(group, seconds, strength), static (drawn, score) => drawn.rival.Row(score));
    }

    /// <summary>
    /// The scores of the bots after some seconds, the strongest bot first. Luck is never enough to overtake a stronger bot.
    /// </summary>
    public static IEnumerable<int> Scores(int seed, long seconds, double strength = 1)
    {
        var random = new SubtractiveRandom(seed);
        for (double perDay = BestPerDay * strength; ; perDay *= NextIsWeaker)
            yield return (int)(perDay * (1 - Luck + 2 * Luck * random.NextDouble()) * seconds / Day);
    }
}
