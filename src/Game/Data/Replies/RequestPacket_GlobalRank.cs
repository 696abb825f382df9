using System.Text.Json.Serialization;

namespace Velmorra.Data;

public sealed class RequestPacket_GlobalRank
{
    public int my_ranking;

    /// <summary>The server may be older than the game, and counts nobody's levels beyond the last that it knows; 0 where it doesn't say.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int max_level;
    public List<RankInfo> ranking_list = [];
}
