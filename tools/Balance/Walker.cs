using Module_3Match;
using Velmorra.Data;
using Velmorra.Tools;

namespace Velmorra.Balance;

/// <summary>A level at the first try and, as after a loss, without gifts.</summary>
sealed record Visit(PlayedLevel First, PlayedLevel Again);

/// <summary>Goes from level to level, with the streak and the gifts that it earns.</summary>
sealed class Walker(int seed, AITesterManager.AIType? player, bool isNewcomer)
{
    /// <summary>Far from all first tries.</summary>
    const int OtherSeed = 100_000;

    /// <summary>Neighbouring seeds give neighbouring numbers: all walkers would lose before the same level.</summary>
    static readonly Random seeds = new(1);

    readonly Random luck = new(seeds.Next());
    int streak;

    /// <summary>Everybody plays it again, not only who lost: few losses would tell little. Before there are gifts, it would be the same.</summary>
    public Visit Play(RoadLevel level, int moves, Helpers helpers)
    {
        int step = PlayerDataManager.GetPobbleGiftStep(level.Number, streak);
        var first = helpers.Play(new(level.File, seed, moves, step, player, isNewcomer));
        bool isSame = PlayerDataManager.GetPobbleGiftStep(level.Number, int.MaxValue) == 0;
        return new(first, isSame ? first : helpers.Play(new(level.File, OtherSeed + seed, moves, 0, player, isNewcomer)));
    }

    /// <summary>Who has lost wins in the end: a streak of one.</summary>
    public void GoOn(bool isWon) => streak = isWon ? streak + 1 : 1;

    /// <summary>A level that isn't played is won as often as it should be.</summary>
    public void Pass(RoadLevel level) => GoOn(luck.Next(100) < level.Aims.Best);
}
