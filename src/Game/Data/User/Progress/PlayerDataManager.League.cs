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

    /// <summary>The player is in this league, also if the program ended on the way into it. Of the last one no round is left.</summary>
    /// <param name="league">Its id.</param>
    /// <param name="round">The next one, as the server has it.</param>
    /// <param name="isEntering">Right now. Else a record that doesn't name its league belongs to this one.</param>
    public static void TakeLeagueRound(int league, int round, bool isEntering)
    {
        bool isOfAnother = Record.round_league == 0 ? isEntering : Record.round_league != league;
        Record.round_league = league;
        if (isOfAnother || LeagueLevel <= 1) SetLeagueLevel(Math.Max(1, round));
    }

    /// <summary>From the record and the design data: this is asked in the level too, where no room exists.</summary>
    public static bool IsEveryEpisodeComplete()
    {
        int episode = CurrentEpisode;
        if (episode < maxEpisode) return false;
        var built = GetInstalledPropIndexList(episode);
        return SpecDataManager.Instance.GetEpisodeJobSpecList(episode).TrueForAll(job => built.Contains(job.prob_id));
    }
}
