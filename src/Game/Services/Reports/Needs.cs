namespace Velmorra.Services;

/// <summary>What reports need to know of the lobby.</summary>
public interface IReportedLobby
{
    /// <summary>The tab in view, counted from 0 at the left; -1 without one.</summary>
    int Tab => -1;
}

/// <summary>The player's team, as the team service describes it.</summary>
public interface IReportedTeam
{
    int Id { get; }
    string Name { get; }
    int Score { get; }
    bool IsActive { get; }
    bool IsOpen { get; }
    int RequiredLevel { get; }
    IReadOnlyList<(int Uid, int Role, int Level, int Helps)> Members { get; }
}
