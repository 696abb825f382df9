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

    /// <summary>Updates the number of sent lives that the lobby shows. Also updates the popup for more lives, if it is open.</summary>
    public static void CheckNoti()
    {
        if (UIManagerLobby.IsLive) UIManagerLobby.Instance.ShowTeamHearts();
        if (PopupManager.Instance.GetCurrentPopup() is not PopupMoreLives popup) return;
        popup.CheckNoti();
        popup.Object.GetDown<GuildFreeHeartDynamicContentPanel>()?.Init();
    }
}
