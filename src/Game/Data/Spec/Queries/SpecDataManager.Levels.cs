using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Randomness;
using static Module_3Match.MaptoolManager;

namespace Velmorra.Data;

/// <summary>The level records, read one at a time.</summary>
public partial class SpecDataManager
{
    public const int FirstLeagueMap = 101;

    /// <summary>The record of the level that the player plays next; null when there is none.</summary>
    public GameJsonData? GetMapData() => SpecNeeds.Player.PlaysLeague
        ? GetLeagueMapData(SpecNeeds.Player.LeagueLevel)
        : GetCommonMapData(SpecNeeds.Player.Level);

    /// <summary>The record that this league gives to a league level: the same one every time.</summary>
    public GameJsonData? GetLeagueMapData(int level)
    {
        var difficulty = (level % 10) switch
        {
            5 => DifficultyType.Hard,
            9 => DifficultyType.SuperHard,
            _ => DifficultyType.Normal,
        };
        if (!difficultyMapCash.TryGetValue(difficulty, out var levels))
        {
            Log.Once($"The league has no {difficulty} level");
            return null;
        }
        return GetCommonMapData(levels[new SubtractiveRandom(level + GetVersionSpecSeed()).Next(levels.Count)]);
    }

    public GameJsonData? GetCommonMapData(int level) =>
        cachedMapData?.id == level ? cachedMapData : cachedMapData = MapDataLoader.Load(level);
}
