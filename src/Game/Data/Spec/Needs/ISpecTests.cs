namespace Velmorra.Data;

/// <summary>What the running A/B tests change in the design data.</summary>
public interface ISpecTests
{
    /// <summary>Story jobs come from table job_build.</summary>
    bool BuildsWithDialogs => false;

    /// <summary>Coins added to every price in coins.</summary>
    int CoinSurcharge => 0;

    /// <summary>A continue gives moves only.</summary>
    bool WithholdsContinueBoosters => false;
}
