using Module_3Match;
using Velmorra.Data;
using Velmorra.Tools;

namespace Velmorra.Balance;

/// <summary>Two games of a level: the first try, and one without gifts, as after a loss.</summary>
sealed record Visit(PlayedLevel First, PlayedLevel Again);

/// <summary>A player who goes from level to level, with a winning streak and the gifts that it earns.</summary>
sealed class Walker(int seed, AITesterManager.AIType? player, bool isNewcomer)
{
    /// <summary>Added to the seed for the game without gifts, so that its random choices differ from those of every first try.</summary>
    const int OtherSeed = 100_000;

    /// <summary>
    /// Gives each walker a seed for its luck. With seeds in a row all would have similar luck, and lose at the same level.
    /// </summary>
    static readonly Random seeds = new(1);

    readonly Random luck = new(seeds.Next());
    int streak;

    /// <summary>
    /// Plays a level with the gifts of the streak, then without gifts. Winners play the second game too, since the few losers
    /// alone would tell little. Early levels never have gifts: there, one game counts for both.
    /// </summary>
    public Visit Play(RoadLevel level, int moves, Helpers helpers)
    {
        int step = PlayerDataManager.GetPobbleGiftStep(level.Number, streak);
        var first = helpers.Play(new(level.File, seed, moves, step, player, isNewcomer));
        bool isSame = PlayerDataManager.GetPobbleGiftStep(level.Number, int.MaxValue) == 0;
        return new(first, isSame ? first : helpers.Play(new(level.File, OtherSeed + seed, moves, 0, player, isNewcomer)));
    }

    /// <summary>Goes on to the next level. After a loss, the player is assumed to win the level later, which begins a new streak.</summary>
    public void GoOn(bool isWon) => streak = isWon ? streak + 1 : 1;

    /// <summary>
    /// Skips a level without playing it. Whether it counts as won is random: the chance is the level's ideal share of wins.
    /// </summary>
    public void Pass(RoadLevel level) => GoOn(luck.Next(100) < level.Aims.Best);
}
