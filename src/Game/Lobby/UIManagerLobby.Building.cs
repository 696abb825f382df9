using Velmorra.Data;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>The progress of the room, and the button that leads to its jobs.</summary>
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

    /// <summary>Sets the reward box at the end of the progress bar. The better its contents, the better it looks.</summary>
    /// <param name="item_group_id">The group of the rewards in the box; 0 for the best box, at the end of the room.</param>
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
        if (!story.IsCheckCompleteEpisode()) btnBuild.ShowBuild();
        else if (PlayerDataManager.IsEveryEpisodeComplete())
            btnBuild.ShowAllComplete(isLeagueAhead: !SpecDataManager.Instance.IsOverMaxLevel(PlayerDataManager.Level));
        else btnBuild.ShowEpisodeComplete();
        btnBuild.Shine.Active &= btnBuild.Active;
        // Stars buy nothing more until there are new rooms.
        if (PlayerDataManager.IsEveryEpisodeComplete()) stars.NoMore = TellOfRooms;
        else stars.More = OnClickPlay;
    }

    public void RefreshJobNoti() => btnBuild.ShowCount(HomeNeeds.Story.CheckNoti());

    /// <summary>
    /// Opens the jobs of the room, which is on the home page. A finished room leads on to the next one. The counter of stars can lead here from
    /// every page.
    /// </summary>
    public void OnClickBuildUp()
    {
        if (mnScroll.CurrentTabIndex != ScrollManager.Home) mnScroll.OnClickTab(ScrollManager.Home);
        if (HomeNeeds.Story.IsCheckCompleteEpisode()) OnClickNewEpisode();
        else HomeNeeds.Story.OnCliCkBuildPopup();
    }

    /// <summary>Shows what follows a finished room, after it was celebrated.</summary>
    public void EpisodeClearOpenPopup() => Run(ShowAfterEpisode());

    IEnumerator<Engine.Wait> ShowAfterEpisode()
    {
        yield return Show(HomeSteps.EpisodeOffer);
        yield return Show(HomeSteps.LeagueStart);
    }

    /// <summary>
    /// Leads on from a finished room to the next one. After the last room it leads to the next level, since the league opens once all rooms
    /// and all levels are finished. If no level is left either, a popup says that more is to come.
    /// </summary>
    public void OnClickNewEpisode()
    {
        if (!PlayerDataManager.IsEveryEpisodeComplete()) HomeNeeds.Story.OpenNextEpisode();
        else if (!SpecDataManager.Instance.IsOverMaxLevel(PlayerDataManager.Level))
            HomeNeeds.League.Announce("Popup_League_Start_Desc2", () => OnClickGameStart());
        else TellOfRooms();
    }

    static void TellOfRooms() => TellOfMore("Lobby_AllRooms_Title", "Lobby_AllRooms_Desc");
}
