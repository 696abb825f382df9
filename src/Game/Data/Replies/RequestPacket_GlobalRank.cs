namespace Velmorra.Data;

public sealed class RequestPacket_GlobalRank
{
    public int my_ranking;
    public List<RankInfo> ranking_list = [];
}
