using Velmorra.Engine;

namespace Velmorra.Services;

/// <summary>What the reports ask of the rooms above. Each puts itself here when it starts.</summary>
public static class ReportNeeds
{
    sealed class Nobody : IReportedLobby;

    static readonly Nobody nobody = new();

    static ReportNeeds() => GameLoop.OnReset(static () => Lobby = nobody);

    public static IReportedLobby Lobby { get; set; } = nobody;
}
