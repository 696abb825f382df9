using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.Shop;

namespace Velmorra.Teams;

/// <summary>The lives that members have sent and the player hasn't taken yet.</summary>
public sealed partial class MNTeam
{
    static void GetHeart() => NetworkRequest.RequestGuildGetHeartReqest(SetHeartGuildList, null);

    static void SetHeartGuildList(ResponsePacketGetHeartList reply)
    {
        SentLives.Update(reply.help_list);
        CheckNoti();
    }

    /// <summary>
    /// Updates the number of lives that wait for the player, which the lobby shows. Also updates their list in the popup for more lives, if
    /// that popup is open.
    /// </summary>
    public static void CheckNoti()
    {
        if (UIManagerLobby.IsLive) UIManagerLobby.Instance.ShowTeamHearts();
        if (PopupManager.Instance.GetCurrentPopup() is not PopupMoreLives popup) return;
        popup.CheckNoti();
        popup.Object.GetDown<GuildFreeHeartDynamicContentPanel>()?.Init();
    }
}
