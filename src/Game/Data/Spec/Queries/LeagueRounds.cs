using Module_3Match;
using Modules;
using Velmorra.Engine.Randomness;
using static Module_3Match.MaptoolManager;

namespace Velmorra.Data;

/// <summary>
/// Decides which level each round of a league uses. Everybody in the league gets the same levels,
/// because the league's seed decides.
/// </summary>
/// <param name="difficulties">The difficulty of each level that the league may use, under the level's number.</param>
/// <param name="end">One more than the number of the last level that the league may use.</param>
public sealed class LeagueRounds(IReadOnlyDictionary<int, int> difficulties, int end)
{
    public const int FirstMap = 101;

    readonly int[][] maps =
    [
        .. Enum.GetValues<DifficultyType>().Select(difficulty =>
            Enumerable.Range(FirstMap, Math.Max(0, end - FirstMap))
                .Where(level => difficulties.TryGetValue(level, out int hard) && hard == (int)difficulty).ToArray()),
    ];

    /// <summary>A difficulty for which the league has no level; null if every difficulty has one.</summary>
    public static DifficultyType? MissingFrom(IEnumerable<GameJsonData> levels, int end)
    {
        var drawn = levels.Where(level => level.id >= FirstMap && level.id < end && string.IsNullOrEmpty(level.tutorials))
            .Select(level => (DifficultyType)level.difficulty);
        return Enum.GetValues<DifficultyType>().Except(drawn).Cast<DifficultyType?>().FirstOrDefault();
    }

    public static DifficultyType DifficultyOf(int round) => GameUtils.UnitsOfCount(round, 0) switch
    {
        5 => DifficultyType.Hard,
        9 => DifficultyType.SuperHard,
        _ => DifficultyType.Normal,
    };

    /// <summary>The level that is played in a round; null if no level has the round's difficulty.</summary>
    public int? MapOf(int round, int seed) =>
        maps[(int)DifficultyOf(round)] is [_, ..] levels ? levels[new SubtractiveRandom(round + seed).Next(levels.Length)] : null;
}
