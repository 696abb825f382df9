using Module_3Match;
using Velmorra.Engine;

namespace Velmorra.Data;

/// <summary>The level records, read one at a time.</summary>
public partial class SpecDataManager
{
    /// <summary>The record of the level that the player plays next; null when there is none.</summary>
    public GameJsonData? GetMapData() => SpecNeeds.Player.PlaysLeague
        ? GetLeagueMapData(SpecNeeds.Player.LeagueLevel)
        : GetCommonMapData(SpecNeeds.Player.Level);

    /// <summary>
    /// The level record for a level of the present league. Leagues reuse main levels, and everybody gets the same one.
    /// </summary>
    public GameJsonData? GetLeagueMapData(int level)
    {
        if (leagueRounds.MapOf(level, GetVersionSpecSeed()) is { } map) return GetCommonMapData(map);
        Log.Once($"The league has no {LeagueRounds.DifficultyOf(level)} level");
        return null;
    }

    public GameJsonData? GetCommonMapData(int level) =>
        cachedMapData?.id == level ? cachedMapData : cachedMapData = MapDataLoader.Load(level);
}
