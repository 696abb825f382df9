namespace Velmorra.Data;

public sealed class ResponPacket_GlobalRank
{
    public RequestPacket_GlobalRank? globalRankingInfo;

    /// <summary>
    /// Puts the players who have played every level first, by their tiaras, and gives out the ranks anew. These may have gaps,
    /// since a long ranking isn't sent whole.
    /// </summary>
    public void Sort()
    {
        if (globalRankingInfo is not { } ranking) return;
        int cap = SpecDataManager.Instance.GetVersionSpec()?.max_level ?? int.MaxValue;
        int[] ranks = [.. ranking.ranking_list.Select(static row => row.rank).Order()];
        var done = ranking.ranking_list.ToLookup(row => row.league_info != null && row.score >= cap);
        ranking.ranking_list = [.. done[true].OrderByDescending(row => row.league_info!.tiara), .. done[false]];
        for (int i = 0; i < ranks.Length; i++) ranking.ranking_list[i].rank = ranks[i];
        ranking.my_ranking = ranking.ranking_list.Count == 0 ? 0
            : ranking.ranking_list.Find(row => row.uid == PlayerDataManager.UserID)?.rank ?? ranking.my_ranking;
    }
}
