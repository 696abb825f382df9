using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>Leads from the list of jobs to the build in the room, and back to the list when a reward box is reached.</summary>
public sealed partial class EpisodeJobManager
{
    public const float OutSeconds = 0.5f;

    /// <summary>Whether the current build is the very first one. It is part of the tutorial, which goes on after it.</summary>
    bool isLesson;

    public void OnCliCkBuildPopup()
    {
        if (IsCheckCompleteEpisode()) return;
        isLesson = UIManagerLobby.Instance.isStartTutorial;
        UIManagerLobby.Instance.EndTutorial();
        var list = OpenList(null);
        if (isLesson) list.StartTutorial();
    }

    /// <summary>Goes on, as the lobby opens, with what may have been left unfinished when the program ended.</summary>
    public void Resume()
    {
        // The scene after the very first build is still to come, and so is the rest of the tutorial.
        isLesson = NextScene() != null && PlayerDataManager.CurrentEpisode == 1 && BuiltCount == 1;
        GoOn();
    }

    /// <summary>Goes on after a build with what is next: a scene, the tutorial or a reward box.</summary>
    public void GoOn()
    {
        if (NextScene() != null)
        {
            Tell();
            return;
        }
        if (isLesson) UIManagerLobby.Instance.SetLevelTutorial();
        isLesson = false;
        PayWhatIsDue();
    }

    /// <summary>
    /// Opens the list of jobs, which by itself pays out the next reward box that is due. If none is left, a finished room is celebrated.
    /// </summary>
    public void PayWhatIsDue()
    {
        if (Dues.Of<DueBox>().FirstOrDefault() is not { } box)
        {
            if (IsFeastDue()) CompleteEpisodeStep_1();
            return;
        }
        UIManagerLobby.Instance.SetEventSystem(false);
        OpenList(box);
    }

    PopupJobList OpenList(DueBox? due)
    {
        var list = (PopupJobList)PopupManager.Instance.Open(E_Popup.PopupJobList, backBlockingOrder: -1);
        list.InitData(SearchNextBuildIndex(), due);
        list.SetProgress(BuiltCount, maxProbCount, listCurrentEpisodeJob);
        return list;
    }

    /// <summary>Carries out a job that is paid, or whose look has to be picked first.</summary>
    public void OnClickBtnBuild(SpecEpisodeJobData data)
    {
        DialogPlayer.Prefetch(data.episode_id, data.prob_id);
        if (BuiltCount >= maxProbCount - 1) DialogPlayer.Prefetch(data.episode_id, PopupDialog.EpisodeEnd);
        UIManagerLobby.Instance.SetTweenUi(
            data.job_type == EpisodeJobType.Dialog ? Tell : () => EpisodeRigManager.Instance.OnClickBuildUp(data), OutSeconds);
    }
}
