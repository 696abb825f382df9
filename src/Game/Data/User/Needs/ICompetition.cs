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
    /// <summary>Null while the player isn't in it.</summary>
    ICompetition? Running { get; }

    /// <summary>Null without a reward to claim.</summary>
    ICompetitionReward? Unclaimed { get; }
}
