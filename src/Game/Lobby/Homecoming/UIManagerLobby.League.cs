using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.Lobby;

/// <summary>A league that has ended shows its ranking, where the player takes the reward.</summary>
public sealed partial class UIManagerLobby
{
    const float LeagueCheckAfter = 0.5f;

    /// <summary>Until the reward is claimed, each visit asks again.</summary>
    public void CheckAnyLeagueReward()
    {
        if (PlayerDataManager.leagueEventData is { } league && league.IsOver()) PlayerDataManager.RewardAbleLeagueEventData ??= new(league);
        if (PlayerDataManager.RewardAbleLeagueEventData is not { league_id: not 0 } pending) return;
        if (pending.rankList is { } known) ShowLeagueRewardPopup(known);
        else NetworkRequest.RequestGetLeagueRewardUserList(pending.league_id, pending.group_id, reply => ShowLeagueRewardPopup(reply.ranking_list ?? []), null);
    }

    void ShowLeagueRewardPopup(List<RankInfo> ranking) => Run(ShowOnceIdle(ranking));

    /// <summary>Neither over a popup nor between those that greet the player.</summary>
    IEnumerator<Wait> ShowOnceIdle(List<RankInfo> ranking)
    {
        yield return Wait.Until(() => !IsComingHome && !isBuilding && HasInput && SceneControlManager.IsIn(E_SCENE.Lobby) && !PopupManager.Instance.IsOpendedPopup());
        // Whoever asked twice has claimed it by now.
        if (PlayerDataManager.RewardAbleLeagueEventData == null || HomeSteps.LeagueRanking(ranking) is not { } shown) yield break;
        yield return Run(shown);
        CheckAnyLeagueReward();
    }
}
