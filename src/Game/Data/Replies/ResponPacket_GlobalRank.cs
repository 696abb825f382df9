namespace Velmorra.Data;

public sealed class ResponPacket_GlobalRank
{
    public RequestPacket_GlobalRank? globalRankingInfo;

    /// <summary>
    /// Sorts the ranking: first the players who have finished every level and play in the league, by their tiaras, then all others.
    /// Each row gets the rank of its new place. The ranks may have gaps, since a long ranking isn't sent whole.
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
