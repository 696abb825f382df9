using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>Shortcuts through a room, for tests.</summary>
public sealed partial class EpisodeJobManager
{
    /// <summary>Builds all but the last job.</summary>
    public void EpisodeAll()
    {
        var missing = listCurrentEpisodeJob.SkipLast(1).Where(job => !listProbInfodData.Exists(record => record.prop_id == job.prob_id)).ToList();
        foreach (var job in missing) ChageProbData(job.episode_id, job.prob_id, 0);
        SetLobbyProbSlider();
        UIManagerLobby.Instance.RefreshJobNoti();
        MNEpisode.Refresh(PlayerDataManager.CurrentEpisode);
        var records = listProbInfodData.FindAll(record => missing.Exists(job => job.prob_id == record.prop_id));
        UIManagerLobby.Instance.Run(EpisodeRigManager.Instance.SetCharAnimation(records, null));
    }

    public void EpisodeAllWithoutLast() => EpisodeAll();

    /// <summary>Removes all that is built, in earlier rooms too, and restarts the current episode.</summary>
    public void CompleteEpisodeCheat()
    {
        PlayerDataManager.CheateGetEpisodeListData();
        Enter();
        SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.Fade_Default, 0, 0);
    }
}
