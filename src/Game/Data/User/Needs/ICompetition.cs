namespace Velmorra.Data;

/// <summary>A running league or talent show that the player is in.</summary>
public interface ICompetition
{
    bool IsOver();

    /// <summary>The reward that waits once it is over.</summary>
    ICompetitionReward ToReward();
}

/// <summary>A finished competition whose reward the player hasn't claimed.</summary>
public interface ICompetitionReward;

/// <summary>What the login reply says of one kind of competition.</summary>
public interface ICompetitionState
{
    ICompetition? Running { get; }
    ICompetitionReward? Unclaimed { get; }
}
