using Velmorra.Data;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Rankings;

/// <summary>What players have won in this week's league.</summary>
static class Tiaras
{
    public static Dictionary<int, int> OfPeople(Call call) => call.Data.Read(
        "select uid, score from contest_place join contest_group g on g.id = group_id where contest = @0 and week = @1", row => KeyValuePair.Create(row.GetInt32(0), row.GetInt32(1)),
        (int)RankingEvent.League, Calendar.League.At(call.Now).Number).ToDictionary();

    /// <summary>Those who have finished everything play the league.</summary>
    public static Dictionary<int, int> OfRivals(Call call, RivalLevels levels)
    {
        var week = Calendar.League.At(call.Now);
        return Rivals.All.Concat(Rivals.Others).Where(levels.HasFinished)
            .Zip(Rivals.Scores(week.Number, call.Now - week.Begin), static (rival, tiaras) => KeyValuePair.Create(rival.Uid, tiaras)).ToDictionary();
    }
}
