using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>What the rooms below ask of the lobby. Nothing here may bring one into being.</summary>
public sealed class LobbyNeeds : IPlayerScreens, IReportedLobby, IUnpaidRewards, IPopupLobby
{
    public int Tab => UIManagerLobby.IsLive ? UIManagerLobby.Instance.mnScroll.CurrentTabIndex : -1;

    public void Drop() => UIManagerLobby.InitResetData();

    public void GetNotification()
    {
        if (UIManagerLobby.IsLive) UIManagerLobby.Instance.GetNotification();
        else PlayerDataManager.isShowNotification = true;
    }

    public static void Fill()
    {
        var lobby = new LobbyNeeds();
        PlayerNeeds.Screens = lobby;
        ReportNeeds.Lobby = lobby;
        NetNeeds.Rewards = lobby;
        PopupNeeds.Lobby = lobby;
    }
}
