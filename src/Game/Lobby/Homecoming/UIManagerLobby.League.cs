using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.Lobby;

/// <summary>What the lobby shows to a player in the league, and the result of a league that is over.</summary>
public sealed partial class UIManagerLobby
{
    const float LeagueCheckAfter = 0.5f;

    internal Rect btnLeague = null!, ballroom = null!;
    internal IReadOnlyList<ILeagueLook> leagueImageList = [];

    /// <summary>
    /// The league result that was shown in this lobby, so that it isn't shown twice. If claiming the reward fails, the next lobby shows the
    /// result again.
    /// </summary>
    LeagueRewardAbleData? shownResult;

    /// <summary>The picture behind the lobby's buttons: the room, or the ballroom of the league.</summary>
    internal Rect Backdrop => ballroom.Active ? ballroom : HomeNeeds.Story.Backdrop ?? room;

    /// <summary>Updates the lobby after the player has entered a league, or after it has ended.</summary>
    public void RefreshLeague()
    {
        SetBuildBtn();
        btnStart.Get<ButtonPlay>()!.Refresh();
    }

    public void RefreshLeagueImages()
    {
        bool isInLeague = PlayerDataManager.IsLeagueEnter();
        room.Active = progress.Active = !isInLeague;
        foreach (var look in leagueImageList) look.Refresh(isInLeague);
    }

    /// <summary>Shows the result of a league that has ended, on each visit until its reward is claimed.</summary>
    public void CheckAnyLeagueReward()
    {
        if (PlayerDataManager.leagueEventData is { } league && league.IsOver()) PlayerDataManager.RewardAbleLeagueEventData ??= new(league);
        if (PlayerDataManager.RewardAbleLeagueEventData is not { league_id: not 0 } pending) return;
        if (pending.rankList is { } known) ShowLeagueRewardPopup(pending, known);
        else NetworkRequest.RequestGetLeagueRewardUserList(
            pending.league_id, pending.group_id, reply => ShowLeagueRewardPopup(pending, reply.ranking_list ?? []), null);
    }

    void ShowLeagueRewardPopup(LeagueRewardAbleData pending, List<RankInfo> ranking)
    {
        if (shownResult == pending || ranking.Count == 0) return;
        shownResult = pending;
        Run(ShowOnceIdle(pending, ranking));
    }

    /// <summary>Shows the result once no popup is open and nothing else is being shown.</summary>
    IEnumerator<Wait> ShowOnceIdle(LeagueRewardAbleData pending, List<RankInfo> ranking)
    {
        yield return Wait.Until(() => !IsComingHome && !isBuilding && HasInput
            && SceneControlManager.IsIn(E_SCENE.Lobby) && !PopupManager.Instance.IsOpendedPopup());
        if (PlayerDataManager.RewardAbleLeagueEventData == pending) HomeNeeds.League.ShowResult(ranking);
    }
}
