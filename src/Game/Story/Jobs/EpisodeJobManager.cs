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

    /// <summary>
    /// The player's records of what is built in the current episode. The first record only says that the player has entered the episode.
    /// </summary>
    public List<UserEpisodeData> listProbInfodData { get; private set; } = [];
    public int maxProbCount { get; private set; }

    /// <summary>How many jobs of the room are done. Reward boxes and progress depend on this number, not on which jobs they are.</summary>
    public int BuiltCount => Math.Max(0, listProbInfodData.Count - 1);

    /// <summary>Whether the room is shown by itself to a developer, without the lobby's bars and reward boxes.</summary>
    internal static bool IsRoomAlone => SceneControlManager.IsIn(E_SCENE.TestScene);

    /// <summary>Brings the player to the lobby's home page and keeps them there, or lets them leave it again.</summary>
    internal static void HoldPages(bool isHeld)
    {
        if (IsRoomAlone) return;
        var pages = UIManagerLobby.Instance.mnScroll;
        if (isHeld) pages.Return();
        else pages.OnClickTab(ScrollManager.Home);
        pages.IsOn = !isHeld;
    }

    public void Init()
    {
        GetJobData();
        ProbInteractions.Forget();
        // Keeps the closed job list in memory, so that the player sees the rows of paid jobs leave when the list next opens.
        PopupJobList.Template.Use();
    }

    public void GetJobData()
    {
        listCurrentEpisodeJob = SpecDataManager.Instance.GetEpisodeJobSpecList(PlayerDataManager.CurrentEpisode);
        maxProbCount = listCurrentEpisodeJob.DistinctBy(job => job.prob_id).Count();
    }

    public bool IsCheckCompleteEpisode() => listProbInfodData.Count > maxProbCount;

    /// <summary>The jobs that can be done now: their props aren't built yet, but all props that must come first are.</summary>
    public List<SpecEpisodeJobData> SearchNextBuildIndex()
    {
        if (SetResetData()) DrawRoom().Forget();
        var built = listProbInfodData.Select(prop => prop.prop_id).ToHashSet();
        return listCurrentEpisodeJob.FindAll(job => !built.Contains(job.prob_id) && BaseRigManager.Numbers(job.precede_build_id).All(built.Contains));
    }

    /// <summary>
    /// How many jobs the player could pay now, one after the other. A job that costs more than the stars that are left is skipped.
    /// </summary>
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

    /// <summary>Shows in the lobby's progress bar how far it is to the next reward box, or to the end of the room.</summary>
    public void SetLobbyProbSlider()
    {
        if (IsRoomAlone) return;
        int next = listCurrentEpisodeJob.FindIndex(Math.Min(BuiltCount, listCurrentEpisodeJob.Count), job => job.reward_group_id != 0);
        int target = next < 0 ? maxProbCount : next + 1;
        UIManagerLobby.Instance.SetSldBoxImage(listCurrentEpisodeJob.ElementAtOrDefault(target - 1)?.reward_group_id ?? 0);
        UIManagerLobby.Instance.SetProbSld(BuiltCount, target);
    }
}
