using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Shop;

/// <summary>A button in the lobby that opens an offer. It shakes now and then, to be noticed.</summary>
abstract class BundleBannerBase : SideButton
{
    static readonly Clip[] reminding =
    [
        new("Remind", 7, loop: true) { Rotate("Art/Picture", (0, 0), (5.8f, 0), (5.95f, 9), (6.15f, -8), (6.35f, 6), (6.55f, -3), (6.75f, 0), (7, 0)) },
    ];

    readonly E_Popup popup;

    protected BundleBannerBase(InAppID product, E_Popup popup, Skin skin, TimeTag caption) : base(caption)
    {
        this.popup = popup;
        Name = popup.ToString();
        Clicked = OnClickBanner;
        Components.Add(new Animator(reminding));
        Picture.Children.Add([new Panel(skin, Side, Side) { CatchesTouches = false }, new Image($"Shop_{product}", 104, 88) { Name = "Picture", Y = 7 }]);
        // The percent sign marks a sale. Without it, the picture looks like a present.
        Notice = "%";
    }

    public abstract bool NeedToShow();

    /// <summary>Opens the offer's popup. This doesn't change when the popup next opens by itself.</summary>
    void OnClickBanner() => PopupManager.Instance.Open(popup);
}
