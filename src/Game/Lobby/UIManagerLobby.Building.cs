using Velmorra.Data;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>How far the room is, and the button that leads on with it.</summary>
public sealed partial class UIManagerLobby
{
    internal readonly BuildButton btnBuild = new();
    internal EpisodeProgress progress = null!;

    public void InitProbData()
    {
        if (SceneControlManager.IsIn(E_SCENE.TestScene)) return;
        HomeNeeds.Story.SetLobbyProbSlider();
        SetBuildBtn();
    }

    public void SetProbSld(int value, int maxValue) => progress.Show(value, maxValue);

    /// <summary>The box looks as good as what is in it.</summary>
    /// <param name="item_group_id">0 for the best one, at the end of the room.</param>
    public void SetSldBoxImage(int item_group_id)
    {
        var data = SpecDataManager.Instance;
        var inside = data.GetRewardDataList(item_group_id != 0 ? item_group_id : data.GetEpisodeSpec(PlayerDataManager.CurrentEpisode)?.reward_group_id ?? 0);
        progress.ShowBox(inside, item_group_id == 0 ? 3 : inside.FirstOrDefault()?.grade ?? 3);
    }

    public void SetBuildBtn()
    {
        btnLeague.Active = PlayerDataManager.IsLeagueEnterable();
        btnBuild.Active = !btnLeague.Active;
        RefreshLeagueImages();
        var story = HomeNeeds.Story;
        btnBuild.Clicked = story.IsCheckCompleteEpisode() ? OnClickNewEpisode : OnClickBuildUp;
        if (!story.IsCheckCompleteEpisode()) btnBuild.ShowBuild();
        else if (PlayerDataManager.IsEveryEpisodeComplete()) btnBuild.ShowAllComplete(isLeagueAhead: !SpecDataManager.Instance.IsOverMaxLevel(PlayerDataManager.Level));
        else btnBuild.ShowEpisodeComplete();
        btnBuild.Shine.Active &= btnBuild.Active;
        // Stars buy nothing until there are new rooms.
        if (PlayerDataManager.IsEveryEpisodeComplete()) stars.NoMore = TellOfRooms;
        else stars.More = OnClickPlay;
    }

    public void RefreshJobNoti() => btnBuild.ShowCount(HomeNeeds.Story.CheckNoti());

    public void OnClickBuildUp() => HomeNeeds.Story.OnCliCkBuildPopup();

    /// <summary>A room is finished, and was celebrated.</summary>
    public void EpisodeClearOpenPopup() => Run(ShowAfterEpisode());

    IEnumerator<Engine.Wait> ShowAfterEpisode()
    {
        yield return Show(HomeSteps.EpisodeOffer);
        yield return Show(HomeSteps.LeagueStart);
    }

    /// <summary>On to the next room; after the last one on to the next level, since behind them all waits the league.</summary>
    public void OnClickNewEpisode()
    {
        if (!PlayerDataManager.IsEveryEpisodeComplete()) HomeNeeds.Story.OpenNextEpisode();
        else if (!SpecDataManager.Instance.IsOverMaxLevel(PlayerDataManager.Level)) HomeNeeds.League.Announce("Popup_League_Start_Desc2", () => OnClickGameStart());
        else TellOfRooms();
    }

    static void TellOfRooms() => TellOfMore("Lobby_AllRooms_Title", "Lobby_AllRooms_Desc");
}
