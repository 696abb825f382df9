using Velmorra.Data;
using Velmorra.Lobby;

namespace Velmorra.Story;

public sealed partial class EpisodeJobManager
{
    /// <summary>For debugging: builds all but the last.</summary>
    public void EpisodeAll()
    {
        var missing = listCurrentEpisodeJob.SkipLast(1).Where(job => !listProbInfodData.Exists(record => record.prop_id == job.prob_id)).ToList();
        foreach (var job in missing) ChageProbData(job.episode_id, job.prob_id, 0);
        SetLobbyProbSlider();
        var records = listProbInfodData.FindAll(record => missing.Exists(job => job.prob_id == record.prop_id));
        UIManagerLobby.Instance.Run(EpisodeRigManager.Instance.SetCharAnimation(records, null));
    }
}
