using Module_3Match;
using Modules;
using Velmorra.Engine.Randomness;
using static Module_3Match.MaptoolManager;

namespace Velmorra.Data;

/// <summary>Which level each round of a league is played on: the same one for everybody, by the league's seed.</summary>
/// <param name="difficulties">Of the levels that may come.</param>
/// <param name="end">The first level that may not.</param>
public sealed class LeagueRounds(IReadOnlyDictionary<int, int> difficulties, int end)
{
    public const int FirstMap = 101;

    readonly int[][] maps =
    [
        .. Enum.GetValues<DifficultyType>().Select(difficulty =>
            Enumerable.Range(FirstMap, Math.Max(0, end - FirstMap)).Where(level => difficulties.TryGetValue(level, out int hard) && hard == (int)difficulty).ToArray()),
    ];

    /// <summary>A difficulty of which there is no level to draw; null when there are all.</summary>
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

    /// <summary>Null if there is no level as hard as the round.</summary>
    public int? MapOf(int round, int seed) =>
        maps[(int)DifficultyOf(round)] is [_, ..] levels ? levels[new SubtractiveRandom(round + seed).Next(levels.Length)] : null;
}
