/*
 * Connects code that knows only an interface to the lobby: one object implements five of them, and
 * Fill puts it into five static slots. Calls on the lobby instance pass through only while it is
 * live; otherwise commands do nothing and queries answer null, false or -1. The notification
 * present is the exception, as it is paid either way. The object keeps no state.
 */
using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Level;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>
/// Gives the lower parts of the game access to the lobby. Check <c>IsLive</c> before each use of <c>UIManagerLobby.Instance</c>, which
/// would otherwise create a lobby.
/// </summary>
public sealed class LobbyNeeds : IPlayerScreens, IReportedLobby, IUnpaidRewards, IPopupLobby, ILevelLobby
{
    const float ToastHeight = 120;

    /// <summary>
    /// Tabs count from 0, so -1 can't be mistaken for a page.
    /// </summary>
    public int Tab => UIManagerLobby.IsLive ? UIManagerLobby.Instance.mnScroll.CurrentTabIndex : -1;

    public void Drop() => UIManagerLobby.InitResetData();
    public void TakeLate(ResponsePacket_GameEnd reply) => CorvaltonIngameManager.TakeLateReply(reply);

    /// <summary>Pays the present for agreeing to reminders. It is shown only in the lobby, so that a level isn't interrupted.</summary>
    public void GetNotification()
    {
        // With no lobby to show the present, the lives are given directly, so the player still
        // gets them.
        if (UIManagerLobby.IsLive) UIManagerLobby.Instance.GetNotification();
        else EarnedRewards.GiveUnlimitedLives(EarnedBy.Notification);
    }

    bool ILevelLobby.IsOpen => UIManagerLobby.IsLive;
    Rect? ILevelLobby.Room => UIManagerLobby.IsLive ? UIManagerLobby.Instance.Backdrop : null;
    void ILevelLobby.SetInput(bool isOn) { if (UIManagerLobby.IsLive) UIManagerLobby.Instance.SetEventSystem(isOn); }
    /// <summary>
    /// The flag is static, so it can be set before a lobby exists. While it is true, InitDialog
    /// starts no story or lesson.
    /// </summary>
    void ILevelLobby.ShowClear() => UIManagerLobby.isGetStar = true;
    void ILevelLobby.ForgetClear() => UIManagerLobby.isGetStar = false;

    /// <summary>
    /// Below level 2 this hides the spotlight but leaves isStartTutorial as it is, so the pages can
    /// stay locked.
    /// </summary>
    void ILevelLobby.EndTutorial() { if (UIManagerLobby.IsLive) UIManagerLobby.Instance.EndTutorial(); }
    void ILevelLobby.RefreshCoins() { if (UIManagerLobby.IsLive) UIManagerLobby.Instance.SetCurrenctText(); }

    Rect? IPopupLobby.GetRewardItemPos(ItemType type) => UIManagerLobby.IsLive ? UIManagerLobby.Instance.GetRewardItemPos(type) : null;
    void IPopupLobby.SetInput(bool isOn) { if (UIManagerLobby.IsLive) UIManagerLobby.Instance.SetEventSystem(isOn); }
    void IPopupLobby.HoldCoins(int count) { if (UIManagerLobby.IsLive) UIManagerLobby.Instance.HoldCoins(count); }
    void IPopupLobby.CountCoins(int count) { if (UIManagerLobby.IsLive) UIManagerLobby.Instance.CountCoins(count); }
    void IPopupLobby.HoldLives(int seconds) { if (UIManagerLobby.IsLive) UIManagerLobby.Instance.HoldLives(seconds); }

    void IPlayerScreens.EndSeasonPass() { if (UIManagerLobby.IsLive) UIManagerLobby.Instance.EndSeasonPass(); }
    /// <summary>
    /// Goes to the running level, not the lobby; without one, nothing happens.
    /// </summary>
    void IPlayerScreens.EndLevel(bool isWon) => CorvaltonIngameManager.Current?.EndNow(isWon);
    void IPlayerScreens.SayOffline() => UIManagerLobby.Say("Message_NoInternet_Default", ToastHeight);

    public static void Fill()
    {
        var lobby = new LobbyNeeds();
        PlayerNeeds.Screens = lobby;
        ReportNeeds.Lobby = lobby;
        NetNeeds.Rewards = lobby;
        PopupNeeds.Lobby = lobby;
        LevelNeeds.Lobby = lobby;
    }
}
