/*
 * Places a bubble beside a gift on the track. CheckBubblePos picks one of two bubbles by the
 * gift's height in the area, fills it, and keeps it inside the sides. The frame of opening is
 * noted, so that isShowBubble is true only from a later frame on.
 */
using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>Tells what is in a gift, or what it takes to get it, until the next touch.</summary>
public sealed partial class PopupSeasonPass
{
    const float FromEdge = 8;

    /// <summary>One hangs below a gift, the other stands above it.</summary>
    readonly RewardBubble[] objBubble = [new(isBelow: true), new()];
    int bubbleShownIn;

    bool isShowBubble => Time.Frame > bubbleShownIn && (objBubble[0].isOpen || objBubble[1].isOpen);

    public void CheckBubblePos(SeasonGift gift, IReadOnlyList<SpecReward> rewards, string desc)
    {
        if (objBubble[0].isOpen || objBubble[1].isOpen || (rewards.Count == 0 && desc == "")) return;
        scrollRect.StopMotion();
        var place = trBubblePos.ToLocal(gift.World.Translation);
        bool isUp = place.Y < 0;
        var bubble = objBubble[isUp ? 1 : 0];
        bubble.Init(rewards, desc);
        // Max keeps the range valid for Clamp if the bubble is too wide. In an area of 600, a
        // bubble of 300 has side 142: for a gift at 200 it stops at 142, and its pointer moves 58
        // aside.
        float side = Math.Max(0, (trBubblePos.Width - bubble.Width) / 2 - FromEdge), x = Math.Clamp(place.X, -side, side);
        float away = (SeasonGift.Tallness + bubble.Height) / 2 + FromEdge;
        bubble.AnchoredPosition = new(x, place.Y + (isUp ? away : -away));
        bubble.PointAt(place.X - x);
        bubble.PopIn(0.6f, 0.2f).Unscaled();
        bubbleShownIn = Time.Frame;
    }

    void HideBubble() => objBubble[0].Active = objBubble[1].Active = false;
}
