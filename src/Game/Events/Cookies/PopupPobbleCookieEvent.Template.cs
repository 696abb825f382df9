/*
 * Lays out the cookie popup and handles its boxes and the bubble with their contents. Build hangs
 * the boxes, the bubble and the count on the progress bar, so that they are placed relative to it,
 * and wraps everything in a frame. A tap on a box leads to ShowRewards, which remembers the box
 * until CloseBubble, called from Update, finds the bubble closed. A box's own button leads to
 * Claim, which refreshes the popup if the box has paid out.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Events;

public sealed partial class PopupPobbleCookieEvent
{
    public static readonly Template Template = new(nameof(PopupPobbleCookieEvent), Build);

    const float BarWidth = 532, BarHeight = 44, BoxesY = 62;
    const int OverAll = 5;

    /// <summary>Where the boxes stand along the bar.</summary>
    static readonly float[] Places = [0.26f, 0.59f, 0.92f];

    /// <summary>
    /// The filling of an empty bar, as a share of the bar's length. It is hidden behind the cookie at the bar's left end.
    /// </summary>
    const float Start = 0.06f;

    readonly Image imgBackground = new("Cookies_Oven1") { Y = 154 };
    readonly TimeTag time = new() { X = -172, Y = -14 };
    readonly Label localDesc = new(Look.Body) { Y = -86, Width = 560, Height = 74 };
    readonly ProgressBar slider = new(BarWidth, BarHeight) { X = 14, Y = -232 };
    /// <summary>
    /// Its X of 8 - 266 = -258 equals that of the cookie picture added in Build; change both
    /// together to keep them in line.
    /// </summary>
    readonly Label count = new(Look.Count with { Size = 30 }) { X = 8 - BarWidth / 2, Y = -44 };
    readonly Button btnConfirm = new(Look.Green);
    readonly RewardBubble bubble = new() { Components = { new Canvas { SortingOrder = OverAll } } };
    readonly PopupPobbleCookieEventItem[] boxes;
    Button btnClose = null!;
    PopupPobbleCookieEventItem? shownBox;

    /// <summary>
    /// Turns a share of the bar's length into an offset from its centre: 0.26 gives (0.26 - 0.5) *
    /// 532 = -127.68.
    /// </summary>
    PopupPobbleCookieEvent() => boxes = [.. Places.Select(place => new PopupPobbleCookieEventItem { X = (place - 0.5f) * BarWidth, Y = BoxesY, Popup = this })];

    public void OpenBox(int idx) => Claim(boxes[idx]);

    internal void Claim(PopupPobbleCookieEventItem box)
    {
        if (box.GetReward(currentUserData!)) RefreshAfterRewarded();
    }

    public void ShowRewards(int idx) => ShowRewards(boxes[idx]);

    internal void ShowRewards(PopupPobbleCookieEventItem box)
    {
        // Reverses the constructor's formula. The boxes at 0.26 and 0.59 get a centred bubble; the
        // one at 0.92 gets Right, with the bubble moved left by 35% of its width, such as 70 for a
        // width of 200.
        float share = box.X / BarWidth + 0.5f;
        bubble.Init(box.Rewards, "");
        bubble.SetAnchor(share > 0.8f ? RewardBubble.Type.Right : share < 0.2f ? RewardBubble.Type.Left : RewardBubble.Type.Center);
        bubble.AnchoredPosition = new(box.X - (share > 0.8f ? 0.35f * bubble.Width : 0), BoxesY + 70 + bubble.Height / 2);
        box.SetAnimation(false);
        shownBox = box;
    }

    /// <summary>Lets the box hop again after the bubble with its contents has closed.</summary>
    void CloseBubble()
    {
        if (shownBox == null || bubble.isOpen) return;
        // Asks again whether the box can be opened, since it may have been claimed while the
        // bubble was showing.
        shownBox.SetAnimation(shownBox.IsClaimable);
        shownBox = null;
    }

    static SceneObject Build()
    {
        var popup = new PopupPobbleCookieEvent();
        popup.btnConfirm.Clicked = popup.OnConfirmClick;
        popup.slider.Children.Add(new Image(MNRes.GetEventSprietData(GameEndInfo.EventType.DidavezArerur))
        {
            X = -BarWidth / 2 + 8, Size = new(76), KeepsAspect = true,
        });
        popup.slider.Children.Add(popup.count);
        popup.slider.Children.Add(popup.boxes);
        popup.slider.Children.Add(popup.bubble);
        var frame = new PopupFrame(popup, PopupFrame.Wide, 890)
        {
            HasCross = true,
            Ribbon = Look.OrangeRibbon,
            Title = { Term = "Popup_Cookie_Title" },
            Content =
            {
                popup.imgBackground,
                popup.time, popup.localDesc, popup.slider,
            },
            Buttons = { popup.btnConfirm },
        };
        popup.btnClose = frame.Cross!;
        return frame;
    }
}
