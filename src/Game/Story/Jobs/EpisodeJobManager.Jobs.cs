using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>From the list of jobs to the room, and back to the list when a box is reached.</summary>
public sealed partial class EpisodeJobManager
{
    public const float OutSeconds = 0.5f;

    /// <summary>The first build of all is a lesson, which goes on after it.</summary>
    bool isLesson;

    public void OnCliCkBuildPopup()
    {
        if (IsCheckCompleteEpisode()) return;
        isLesson = UIManagerLobby.Instance.isStartTutorial;
        UIManagerLobby.Instance.EndTutorial();
        var list = OpenList(null);
        if (isLesson) list.StartTutorial();
    }

    /// <summary>The lobby opens, and the program may have ended in the middle of something.</summary>
    public void Resume()
    {
        // The first scene of all is a part of that lesson.
        isLesson = NextScene() != null && PlayerDataManager.CurrentEpisode == 1 && BuiltCount == 1;
        GoOn();
    }

    /// <summary>Something was built: on with whatever waits for that.</summary>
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

    /// <summary>The list pays a box by itself, without a touch. After the last one the room is celebrated.</summary>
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
