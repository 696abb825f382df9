using Velmorra.Engine;

namespace Velmorra.Services;

/// <summary>
/// What reports need from parts of the game that they can't call directly. Each of these parts registers here when it starts.
/// </summary>
public static class ReportNeeds
{
    sealed class Nobody : IReportedLobby;

    static readonly Nobody nobody = new();

    static ReportNeeds() => GameLoop.OnReset(static () => Lobby = nobody);

    public static IReportedLobby Lobby { get; set; } = nobody;
}
