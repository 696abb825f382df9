using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>How far the player has come with the room of the current episode.</summary>
public sealed class EpisodeJobManager : SceneSingleton<EpisodeJobManager>
{
    const int StartRecord = -1;

    public static int MaxEpisode { get; private set; }

    static EpisodeJobManager() => GameLoop.OnReset(static () => MaxEpisode = 0);

    /// <summary>In the order in which they are built.</summary>
    public List<SpecEpisodeJobData> listCurrentEpisodeJob { get; private set; } = [];

    /// <summary>The record's own entries of this episode; the first one marks that it was entered.</summary>
    public List<UserEpisodeData> listProbInfodData { get; private set; } = [];
    public int maxProbCount { get; private set; }

    int Built => Math.Max(0, listProbInfodData.Count - 1);

    public void Init()
    {
        MaxEpisode = PlayerDataManager.maxEpisode;
        GetJobData();
    }

    public void GetJobData()
    {
        listCurrentEpisodeJob = SpecDataManager.Instance.GetEpisodeJobSpecList(PlayerDataManager.CurrentEpisode);
        maxProbCount = listCurrentEpisodeJob.DistinctBy(job => job.prob_id).Count();
    }

    public void LoadRecords(List<UserEpisodeData> all)
    {
        int episode = PlayerDataManager.CurrentEpisode;
        if (all.Count == 0) all.Add(new() { episode_id = episode, prop_id = StartRecord, build_state = 1, build_gid = PlayerDataManager.Level });
        listProbInfodData = all.FindAll(prop => prop.episode_id == episode);
    }

    public bool IsCheckCompleteEpisode() => listProbInfodData.Count > maxProbCount;

    public bool IsCompleteAllEpisode() => PlayerDataManager.CurrentEpisode >= MaxEpisode && IsCheckCompleteEpisode();

    /// <summary>The jobs whose props to build first are there.</summary>
    public List<SpecEpisodeJobData> SearchNextBuildIndex()
    {
        var built = listProbInfodData.Select(prop => prop.prop_id).ToHashSet();
        return listCurrentEpisodeJob.FindAll(job => !built.Contains(job.prob_id) && (job.precede_build_id ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).All(prop => built.Contains(int.Parse(prop, CultureInfo.InvariantCulture))));
    }

    /// <summary>How many of them the stars pay for; one that is too dear leaves the stars to the next.</summary>
    public int CheckNoti()
    {
        int stars = PlayerDataManager.Star, count = 0;
        foreach (var job in SearchNextBuildIndex())
        {
            if (job.star > stars) continue;
            stars -= job.star;
            count++;
        }
        return count;
    }

    /// <summary>The way to the next reward box, or to the end of the room.</summary>
    public (int Done, int Target, int RewardGroup) GetProgress()
    {
        int next = listCurrentEpisodeJob.FindIndex(Math.Min(Built, listCurrentEpisodeJob.Count), job => job.reward_group_id != 0);
        int target = next < 0 ? maxProbCount : next + 1;
        return (Built, target, listCurrentEpisodeJob.ElementAtOrDefault(target - 1)?.reward_group_id ?? 0);
    }
}
