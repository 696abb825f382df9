/*
 * Wraps the same ranking type as ResponPacket_GlobalRank, but without a Sort.
 */
namespace Velmorra.Data;

public sealed class ResponPacket_GuildRank
{
    public RequestPacket_GlobalRank? globalRankingInfo;
}
