namespace Velmorra.Data;

/// <summary>Whether the player plays league levels in place of main ones.</summary>
public static partial class PlayerDataManager
{
    /// <summary>The player has finished everything, and a league runs.</summary>
    public static bool IsLeagueEnterable() =>
        SpecDataManager.Instance.IsOverMaxLevel(Level)
        && PlayerNeeds.Calendar.VersionLeagueSeconds > 0
        && IsEveryEpisodeComplete();

    public static bool IsLeagueEnter() => IsLeagueEnterable() && PlayerNeeds.Calendar.LeagueSeconds > 0;

    /// <summary>
    /// Puts the player into a league, unless the record is in it already. The level reached in an earlier league doesn't count
    /// in a new one.
    /// </summary>
    /// <param name="league">The id of the league.</param>
    /// <param name="round">The player's next level in the league, as the server knows it.</param>
    /// <param name="isEntering">
    /// Whether the player enters the league now. If not, a record that names no league keeps its level.
    /// </param>
    public static void TakeLeagueRound(int league, int round, bool isEntering)
    {
        bool isOfAnother = Record.round_league == 0 ? isEntering : Record.round_league != league;
        Record.round_league = league;
        if (isOfAnother || LeagueLevel <= 1) SetLeagueLevel(Math.Max(1, round));
    }

    /// <summary>
    /// Whether the player has built everything in the story. Looks only at the record and the tables, since it is also called in
    /// levels, where no room is loaded.
    /// </summary>
    public static bool IsEveryEpisodeComplete()
    {
        int episode = CurrentEpisode;
        if (episode < maxEpisode) return false;
        var built = GetInstalledPropIndexList(episode);
        return SpecDataManager.Instance.GetEpisodeJobSpecList(episode).TrueForAll(job => built.Contains(job.prob_id));
    }
}
