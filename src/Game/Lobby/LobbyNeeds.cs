using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Services;

namespace Velmorra.Lobby;

/// <summary>What the rooms below ask of the lobby. Nothing here may bring one into being.</summary>
public sealed class LobbyNeeds : IPlayerScreens, IReportedLobby, IUnpaidRewards
{
    public int Tab => UIManagerLobby.IsLive ? UIManagerLobby.Instance.mnScroll.CurrentTabIndex : -1;

    public void Drop() => UIManagerLobby.InitResetData();

    public static void Fill()
    {
        var lobby = new LobbyNeeds();
        PlayerNeeds.Screens = lobby;
        ReportNeeds.Lobby = lobby;
        NetNeeds.Rewards = lobby;
    }
}
