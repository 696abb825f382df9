using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>Asks a leader to confirm before a member is removed or gets another role.</summary>
public sealed class PopupTeamKickOut : Popup
{
    public static readonly Template Template = new(nameof(PopupTeamKickOut), Build);

    readonly Image portrait = new("Girl_Portrait_Happy", 150, 150) { X = -176 };
    readonly Label txtDesc = new(Look.Body) { X = 84, Width = 340, Height = 150 };
    readonly Button btnNo = new(Look.Orange) { Label = { Term = "Popup_No" } }, btnYes = new(Look.Green) { Label = { Term = "Popup_Yes" } };
    Label txttitle = null!;
    Action? onClickAction;

    /// <param name="onEnd">Called if the leader says yes.</param>
    /// <param name="title">The term of the title.</param>
    /// <param name="desc">The term of the question, in which {0} is the member's name.</param>
    /// <param name="nickName">The member's name.</param>
    /// <param name="isKickOut">Whether the member is to be removed, which can't be undone.</param>
    public void Init(Action? onEnd, string title, string desc, string nickName, bool isKickOut)
    {
        onClickAction = onEnd;
        txttitle.Term = title;
        txtDesc.With("0", nickName).Term = desc;
        portrait.Show(isKickOut ? "Girl_Portrait_Worried" : "Girl_Portrait_Happy");
        // The green button is always on the right: "no" for a removal, otherwise "yes".
        (btnYes.Skin, btnNo.Skin) = isKickOut ? (Look.Red, Look.Green) : (Look.Green, Look.Orange);
        btnYes.SiblingIndex = isKickOut ? 0 : 1;
    }

    public void OnClickBan()
    {
        OnPopupClose();
        onClickAction?.Invoke();
    }

    static SceneObject Build()
    {
        var popup = new PopupTeamKickOut();
        (popup.btnNo.Clicked, popup.btnYes.Clicked) = (popup.OnPopupClose, popup.OnClickBan);
        var frame = new PopupFrame(popup, PopupFrame.Medium, 460)
        {
            Content = { popup.portrait, popup.txtDesc },
            Buttons = { popup.btnNo, popup.btnYes },
        };
        popup.txttitle = frame.Title;
        return frame;
    }
}
