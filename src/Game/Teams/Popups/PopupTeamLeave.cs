/*
 * Shows the team that the player is about to leave and passes the request on to the team page if
 * they agree. Init has to come before the click, since it supplies both the team and the action
 * for afterwards.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild.Net;

namespace Velmorra.Teams;

/// <summary>Asks before the player leaves the team.</summary>
public sealed class PopupTeamLeave : Popup
{
    public static readonly Template Template = new(nameof(PopupTeamLeave), Build);

    readonly TeamSign sign = new() { X = -172 };
    GuildInfoInfoData intfo = new();
    /// <summary>
    /// Not run here but handed to the leave request; null means that nothing more is to be done.
    /// </summary>
    Action? onEndAction;

    /// <param name="intfo">The player's team.</param>
    /// <param name="endAction">Called once the player has left the team.</param>
    public void Init(GuildInfoInfoData intfo, Action? endAction)
    {
        (this.intfo, onEndAction) = (intfo, endAction);
        sign.Show(intfo);
    }

    public void OnClickLeaveGuild()
    {
        // Closes the popups below as well, not just this one. The fields can still be read for the
        // request that follows.
        PopupManager.Instance.DeleteAllPopup();
        MNTeam.Instance.ReqLeaveGuild(intfo, onEndAction, isBan: false);
    }

    static SceneObject Build()
    {
        var popup = new PopupTeamLeave();
        return new PopupFrame(popup, PopupFrame.Medium, 500)
        {
            Title = { Term = "Team_Leave_Title" },
            Content = { popup.sign, new Label(Look.Body) { Term = "Team_Leave_Desc", X = 92, Width = 330, Height = 180 } },
            Buttons =
            {
                new Button(Look.Red) { Label = { Term = "Team_Leave" }, Clicked = popup.OnClickLeaveGuild },
                new Button(Look.Green) { Label = { Term = "Team_Stay" }, Clicked = popup.OnPopupClose },
            },
        };
    }
}
