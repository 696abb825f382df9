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

    /// <summary>From the record and the design data: this is asked in the level too, where no room exists.</summary>
    public static bool IsEveryEpisodeComplete()
    {
        int episode = CurrentEpisode;
        if (episode < maxEpisode) return false;
        var built = GetInstalledPropIndexList(episode);
        return SpecDataManager.Instance.GetEpisodeJobSpecList(episode).TrueForAll(job => built.Contains(job.prob_id));
    }
}
