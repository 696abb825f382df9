/*
 * Names three server paths, relative to an address ending in "/".
 */
namespace Velmorra.Load;

static class Paths
{
    public const string Save = "user/save", Players = "game/getGlobalRankingInfo", Teams = "guild/getGuildGlobalRankingInfo";
}
