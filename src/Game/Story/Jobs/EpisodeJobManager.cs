using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>How far the player has come with the room of the current episode, and what can be built there next.</summary>
public sealed partial class EpisodeJobManager : SceneSingleton<EpisodeJobManager>
{
    internal const int StartRecord = -1;

    /// <summary>The jobs of the current episode, in the table's order.</summary>
    public List<SpecEpisodeJobData> listCurrentEpisodeJob { get; private set; } = [];

    /// <summary>The record's own entries of this episode; the first one marks that it was entered.</summary>
    public List<UserEpisodeData> listProbInfodData { get; private set; } = [];
    public int maxProbCount { get; private set; }

    /// <summary>Boxes and progress go by how much is built, whatever it is.</summary>
    public int BuiltCount => Math.Max(0, listProbInfodData.Count - 1);

    /// <summary>A developer looks at it, without the lobby's bars and boxes.</summary>
    internal static bool IsRoomAlone => SceneControlManager.IsIn(E_SCENE.TestScene);

    /// <summary>The lobby's pages stand still, or turn again from the home page on.</summary>
    internal static void HoldPages(bool isHeld)
    {
        if (IsRoomAlone) return;
        var pages = UIManagerLobby.Instance.mnScroll;
        if (!isHeld) pages.OnClickTab(ScrollManager.Home);
        pages.IsOn = !isHeld;
    }

    public void Init()
    {
        GetJobData();
        ProbInteractions.Forget();
        // However long ago: what was paid in the list is still to be seen leaving it.
        PopupJobList.Template.Use();
    }

    public void GetJobData()
    {
        listCurrentEpisodeJob = SpecDataManager.Instance.GetEpisodeJobSpecList(PlayerDataManager.CurrentEpisode);
        maxProbCount = listCurrentEpisodeJob.DistinctBy(job => job.prob_id).Count();
    }

    public bool IsCheckCompleteEpisode() => listProbInfodData.Count > maxProbCount;

    /// <summary>The jobs whose props to build first are there.</summary>
    public List<SpecEpisodeJobData> SearchNextBuildIndex()
    {
        if (SetResetData()) DrawRoom().Forget();
        var built = listProbInfodData.Select(prop => prop.prop_id).ToHashSet();
        return listCurrentEpisodeJob.FindAll(job => !built.Contains(job.prob_id) && BaseRigManager.Numbers(job.precede_build_id).All(built.Contains));
    }

    /// <summary>How many of them the stars pay for; one that is too dear leaves the stars to the next.</summary>
    public int CheckNoti()
    {
        if (IsRoomAlone) return 0;
        int stars = PlayerDataManager.Star, count = 0;
        foreach (var job in SearchNextBuildIndex())
        {
            if (job.star > stars) continue;
            stars -= job.star;
            count++;
        }
        return count;
    }

    /// <summary>The lobby's bar leads to the next reward box, or to the end of the room.</summary>
    public void SetLobbyProbSlider()
    {
        if (IsRoomAlone) return;
        int next = listCurrentEpisodeJob.FindIndex(Math.Min(BuiltCount, listCurrentEpisodeJob.Count), job => job.reward_group_id != 0);
        int target = next < 0 ? maxProbCount : next + 1;
        UIManagerLobby.Instance.SetSldBoxImage(listCurrentEpisodeJob.ElementAtOrDefault(target - 1)?.reward_group_id ?? 0);
        UIManagerLobby.Instance.SetProbSld(BuiltCount, target);
    }
}
