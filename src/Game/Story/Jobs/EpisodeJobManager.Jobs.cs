using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>From the list of jobs to the room, and back to the list when a box is reached.</summary>
public sealed partial class EpisodeJobManager
{
    const float OutSeconds = 0.8f, OutDelay = 0.2f;

    public void OnCliCkBuildPopup()
    {
        if (!IsCheckCompleteEpisode()) OpenList(null);
    }

    /// <summary>The list pays a box by itself, without a touch.</summary>
    public void PayWhatIsDue()
    {
        if (DueBoxes.First is not { } box) return;
        UIManagerLobby.Instance.SetEventSystem(false);
        OpenList(box);
    }

    void OpenList(DueBox? due)
    {
        var list = (PopupJobList)PopupManager.Instance.Open(E_Popup.PopupJobList, backBlockingOrder: -1);
        list.InitData(SearchNextBuildIndex(), due);
        list.SetProgress(BuiltCount, maxProbCount, listCurrentEpisodeJob);
    }

    /// <summary>Carries out a job that is paid, or whose look has to be picked first.</summary>
    public void OnClickBtnBuild(SpecEpisodeJobData data) => UIManagerLobby.Instance.SetTweenUi(
        data.job_type == EpisodeJobType.Dialog ? () => BuildDialog(data.prob_id) : () => EpisodeRigManager.Instance.OnClickBuildUp(data), OutSeconds, OutDelay);

    void BuildDialog(int buildNum)
    {
        if (GetBuildProbDialog(buildNum) is { } scene) StoryScenes.Player.PlayAfter(scene, IsCheckCompleteEpisode(), PayWhatIsDue);
        else UIManagerLobby.Instance.EndTweenUi(PayWhatIsDue, false);
    }

    /// <summary>-1 is the episode's intro.</summary>
    public static SpecDialogData? GetBuildProbDialog(int idx) => SpecDataManager.Instance.GetDialogSpec(PlayerDataManager.CurrentEpisode, idx);
}
