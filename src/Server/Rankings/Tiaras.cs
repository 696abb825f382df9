using Velmorra.Data;
using Velmorra.Server.Players;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Rankings;

/// <summary>The tiaras that players have won in this week's league. The tiaras of people are stored in their profiles.</summary>
static class Tiaras
{
    /// <summary>Copies a place's tiaras into the player's profile, unless the place belongs to an earlier league.</summary>
    public static void Show(Call call, Place place)
    {
        if (place.Week == Week(call)) call.Data.Execute("update profile set league = @1, tiara = @2 where uid = @0", call.Player, place.Week, place.Score);
    }

    /// <summary>
    /// Updates the tiaras in all profiles to this week's league. Called when the server starts, a new league has begun or the clock was
    /// set.
    /// </summary>
    public static void ShowAll(Call call)
    {
        call.Data.Execute($"update profile set tiara = {Profile.NoTiara} where league != @0 and tiara != {Profile.NoTiara}", Week(call));
        call.Data.Execute("""
            update profile set league = @1, tiara = score from contest_place p join contest_group g on g.id = group_id where contest = @0 and week = @1 and profile.uid = p.uid and (league, tiara) != (@1, score)
            """, (int)RankingEvent.League, Week(call));
    }

    public static Dictionary<int, int> OfPeople(Call call, int team) => call.Data.Read(
        "select uid, tiara from team_player join profile using (uid) where team = @0 and status = 2 and league = @1",
        row => KeyValuePair.Create(row.GetInt32(0), row.GetInt32(1)), team, Week(call)).ToDictionary();

    /// <summary>The tiaras of the bots that have finished all levels and therefore play in the league.</summary>
    public static Dictionary<int, int> OfRivals(Call call, RivalLevels levels)
    {
        var week = Calendar.League.At(call.Now);
        return Rivals.All.Concat(Rivals.Others).Where(levels.HasFinished)
            .Zip(Rivals.Scores(week.Number, call.Now - week.Begin), static (rival, tiaras) => KeyValuePair.Create(rival.Uid, tiaras)).ToDictionary();
    }

    static int Week(Call call) => Calendar.League.At(call.Now).Number;
}
