using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Shop;

/// <summary>Leads from the lobby to an offer, and now and then reminds of itself.</summary>
abstract class BundleBannerBase : Button
{
    const float Side = 106, Foot = 22;

    static readonly Clip[] reminding =
    [
        new("Remind", 7, loop: true) { Rotate("Picture", (0, 0), (5.8f, 0), (5.95f, 9), (6.15f, -8), (6.35f, 6), (6.55f, -3), (6.75f, 0), (7, 0)) },
    ];

    readonly E_Popup popup;

    protected BundleBannerBase(InAppID product, E_Popup popup, Skin skin) : base(null, Side, Side + Foot)
    {
        this.popup = popup;
        Name = popup.ToString();
        Clicked = OnClickBanner;
        Components.Add(new Animator(reminding));
        Children.Add(new Panel(skin, 0, 0) { Anchors = Anchors.Fill, Margins = new(0, Foot, 0, 0), CatchesTouches = false });
        Children.Add(new Image($"Shop_{product}", 118, 100) { Name = "Picture", Y = Foot / 2 + 8 });
        // Else one takes it for a present.
        Children.Add(new Panel(Look.RedBadge, 42, 42) { Anchors = Anchors.TopLeft, X = 14, Y = -4, CatchesTouches = false, Children = { new Label(Look.RedTag.Text) { Text = "%", Anchors = Anchors.Fill } } });
    }

    /// <summary>What stands below the picture.</summary>
    protected Rect Caption { init { value.Anchors = Anchors.Bottom; value.Y = 18; Children.Add(value); } }

    public abstract bool NeedToShow();

    /// <summary>Straight to the popup: the player came by choice, so the times at which it comes up by itself stay as they are.</summary>
    void OnClickBanner() => PopupManager.Instance.Open(popup);
}
