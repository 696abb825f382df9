using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>Asks a leader before something happens to a member.</summary>
public sealed class PopupTeamKickOut : Popup
{
    public static readonly Template Template = new(nameof(PopupTeamKickOut), Build);

    readonly Image portrait = new("Girl_Portrait_Happy", 150, 150) { X = -176 };
    readonly Label txtDesc = new(Look.Body) { X = 84, Width = 340, Height = 150 };
    Button btnYes = null!;
    Label txttitle = null!;
    Action? onClickAction;

    /// <param name="onEnd">What happens after a yes.</param>
    /// <param name="title">A term.</param>
    /// <param name="desc">A term in which {0} is the member's name.</param>
    /// <param name="nickName">The member's.</param>
    /// <param name="isKickOut">There is no way back.</param>
    public void Init(Action? onEnd, string title, string desc, string nickName, bool isKickOut)
    {
        onClickAction = onEnd;
        txttitle.Term = title;
        txtDesc.With("0", nickName).Term = desc;
        portrait.Show(isKickOut ? "Girl_Portrait_Worried" : "Girl_Portrait_Happy");
        btnYes.Skin = isKickOut ? Look.Red : Look.Green;
    }

    public void OnClickBan()
    {
        OnPopupClose();
        onClickAction?.Invoke();
    }

    static SceneObject Build()
    {
        var popup = new PopupTeamKickOut();
        var frame = new PopupFrame(popup, PopupFrame.Medium, 460)
        {
            Content = { popup.portrait, popup.txtDesc },
            Buttons = { new Button(Look.Orange) { Label = { Term = "Popup_No" }, Clicked = popup.OnPopupClose }, (popup.btnYes = new(Look.Green) { Label = { Term = "Popup_Yes" }, Clicked = popup.OnClickBan }) },
        };
        popup.txttitle = frame.Title;
        return frame;
    }
}
