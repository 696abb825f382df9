/*
 * Supplies the shared ranking tab with the teams' data: where the rows are stored, when they are
 * due, how to request them and which row belongs to the player's team.
 */
using Velmorra.Data;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The list of all teams.</summary>
sealed class TeamRanking(GuildRankSlot myGuildRank) : RankingTab(static view => new GuildRankingDynamicContentPanel(view), myGuildRank.Build())
{
    public override List<RankInfo>? Rows => PlayerDataManager.guildRank?.globalRankingInfo?.ranking_list;

    protected override bool IsDue => MNTimer.isRankGuildRefresh;

    protected override void Ask(Action answered)
    {
        MNTimer.ResetGuildRankTimer();
        NetworkRequest.RequestGetTeamRank(answered);
    }

    /// <summary>
    /// An id of 0 means no team, so it must not match a row.
    /// </summary>
    protected override bool IsOwn(RankInfo row) => PlayerDataManager.guild_id != 0 && row.guild_id == PlayerDataManager.guild_id;

    protected override void SetOwn(int rank) => myGuildRank.Init(PlayerDataManager.myGuildRank = rank);
}
