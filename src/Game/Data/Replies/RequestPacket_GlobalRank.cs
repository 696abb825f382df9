using System.Text.Json.Serialization;

namespace Velmorra.Data;

public sealed class RequestPacket_GlobalRank
{
    public int my_ranking;

    /// <summary>
    /// The last level that the server knows; 0 if it doesn't say. A server older than the game ranks nobody beyond that level.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int max_level;
    public List<RankInfo> ranking_list = [];
}
