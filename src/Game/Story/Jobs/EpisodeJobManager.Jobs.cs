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

    /// <summary>Continues what was left unfinished, for example because the program ended. Called when the lobby opens.</summary>
    public void Resume()
    {
        // If the scene after the very first build is still pending, the rest of the tutorial is too.
        isLesson = NextScene() != null && PlayerDataManager.CurrentEpisode == 1 && BuiltCount == 1;
        GoOn();
    }

    /// <summary>Whether <see cref="GoOn"/> has a scene, a reward box or a celebration to show.</summary>
    public bool IsMoreToCome() => NextScene() != null || Dues.Of<DueBox>().Count > 0 || IsFeastDue();

    /// <summary>
    /// Continues after a build: with the next scene, the tutorial, a reward box, or the celebration of the finished room.
    /// </summary>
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

    /// <summary>Opens the list of jobs to pay out the next pending reward box. If no box is pending, celebrates a finished room.</summary>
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

    /// <summary>Hides the lobby's bars, then plays the scene of a job or starts to build its prop.</summary>
    public void OnClickBtnBuild(SpecEpisodeJobData data)
    {
        DialogPlayer.Prefetch(data.episode_id, data.prob_id);
        if (BuiltCount >= maxProbCount - 1) DialogPlayer.Prefetch(data.episode_id, PopupDialog.EpisodeEnd);
        UIManagerLobby.Instance.SetTweenUi(
            data.job_type == EpisodeJobType.Dialog ? Tell : () => EpisodeRigManager.Instance.OnClickBuildUp(data), OutSeconds);
    }
}
