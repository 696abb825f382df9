using Velmorra.Data;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The list of all players.</summary>
sealed class PlayerRanking(RankingSlot myRank) : RankingTab(static view => new(view), myRank.Build())
{
    public override List<RankInfo>? Rows => PlayerDataManager.globalRank?.globalRankingInfo?.ranking_list;

    protected override bool IsDue => MNTimer.isRankRefresh;

    protected override void Ask(Action answered)
    {
        MNTimer.ResetRankTimer();
        NetworkRequest.RequestGetGlobalRank(answered);
    }

    protected override bool IsOwn(RankInfo row) => row.uid == PlayerDataManager.UserID;

    protected override void SetOwn(int rank) => myRank.Init(PlayerDataManager.myRankIdx = rank);

    /// <summary>Updates the player's row when the name has changed, or the pass was bought or is over.</summary>
    public void ShowAnew()
    {
        myRank.Init(PlayerDataManager.myRankIdx);
        Refresh();
    }
}
