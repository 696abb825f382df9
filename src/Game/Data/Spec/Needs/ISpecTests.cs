namespace Velmorra.Data;

/// <summary>What the running A/B tests change in the design data.</summary>
public interface ISpecTests
{
    /// <summary>Whether story jobs come from the table job_build, in place of job.</summary>
    bool BuildsWithDialogs => false;

    /// <summary>Coins added to the prices of boosters, of lives, and of going on with a lost level.</summary>
    int CoinSurcharge => 0;

    /// <summary>Whether going on with a lost level gives only moves, without the usual boosters.</summary>
    bool WithholdsContinueBoosters => false;
}
