/*
 * Draws one row of the collection's list and reports taps on it to the popup that owns the list.
 * The template builds the row's button and parts once, and OnWake then looks up the popup. Refresh
 * reads the step for the row's index from the popup and shows it as passed, current or still
 * ahead. The row keeps no progress of its own.
 */
using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Shop;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>A step of the collection in the list: its number, how many pieces it takes, and its gift.</summary>
sealed class CollectSlot : DynamicContent<int>
{
    public const float Breadth = 584, Tallness = 112;

    const float GiftX = 84;

    public static readonly Template Template = new(nameof(CollectSlot), static () => new CollectSlot().Build());

    /// <summary>
    /// Must stay above the two styles below, which copy it: static fields are initialized in the
    /// order of the text.
    /// </summary>
    static readonly TextStyle number = Look.Headline with { Size = 36, Wrap = false };
    static readonly TextStyle reached = number with { Fill = Color.Hex(0x276e50) }, ahead = number with { Fill = Color.Hex(0xb02637) };

    readonly Button btnSlot = new(null, Breadth, Tallness);
    readonly Panel imgLevelBg = new(Look.Cream, Breadth, Tallness) { CatchesTouches = false };
    readonly Image bgEffect = new("Fx_Glow", 190, 150) { X = GiftX, Color = Color.Hex(0xffd23a), Alpha = 0.9f };
    readonly Label txtLevel = new(number) { X = -238, Y = 1, Width = 70, Height = 60 };
    readonly Image piece = new() { Size = new(62), KeepsAspect = true, X = -146 };
    readonly Label goal = new(Look.Count with { Size = 32 }) { X = -66, Width = 110, Height = 50 };
    readonly ShopRewardItem gift = new(98) { X = GiftX, Y = 3 };
    /// <summary>
    /// Shares the row's right end with the "next" tag. Refresh never shows both, as one is for
    /// steps ahead and the other for the current step.
    /// </summary>
    readonly Image imgLock = new("Icon_Lock", 58, 58) { X = 240, KeepsAspect = true };
    readonly Panel next = new(Look.Counter, 116, 46)
    {
        X = 218, CatchesTouches = false,
        Children =
        {
            new Label(Look.Headline with { Size = 23, Wrap = false })
            {
                Term = "Popup_Collect_Next", Anchors = Anchors.Fill, Margins = new(10, 4, 10, 6),
            },
        },
    };
    readonly Image imgCheck = new("Goal_Done", 76, 76) { X = GiftX };
    /// <summary>
    /// Set in OnWake. Step and Refresh can't be used before that.
    /// </summary>
    PopupMissionRewardInfo popup = null!;

    Rect Build()
    {
        btnSlot.Clicked = Tell;
        btnSlot.Children.Add(imgLevelBg);
        btnSlot.Children.Add(bgEffect);
        btnSlot.Children.Add(new Panel(Look.Counter, 84, 84) { X = -238, CatchesTouches = false });
        // Later children cover earlier ones, so these parts come after the background, the glow
        // and the number's plate.
        foreach (var part in new Rect[] { txtLevel, piece, goal, gift, imgLock, next, imgCheck }) btnSlot.Children.Add(part);
        return new(Breadth, Tallness) { Components = { this }, Children = { btnSlot } };
    }

    /// <summary>
    /// The row's data is an index from 0, so row 0 shows the first step.
    /// </summary>
    SpecCollectData Step => popup.getCollectList[data];

    /// <summary>Finds the popup that this row belongs to.</summary>
    protected override void OnWake()
    {
        // The row must already lie inside the popup when it wakes, or nothing is found.
        popup = Object.GetUp<PopupMissionRewardInfo>()!;
        base.OnWake();
    }

    public override void Refresh()
    {
        // With CurrentStep 3, steps 1 and 2 show a check instead of the gift, step 3 shows glow,
        // tag and gift, and step 4 shows gift and lock.
        bool isPassed = Step.id < popup.CurrentStep, isCurrent = Step.id == popup.CurrentStep;
        imgLevelBg.Skin = isCurrent ? popup.Theme.NextStep : popup.Theme.Step;
        txtLevel.Text = Step.id.ToString(CultureInfo.InvariantCulture);
        txtLevel.Style = Step.id <= popup.CurrentStep ? reached : ahead;
        piece.Show(MNRes.GetEventSprietData(GameEndInfo.EventType.BlockCollect));
        goal.Text = Step.max_value.ToString(CultureInfo.InvariantCulture);
        gift.SetRewards(Step.GetRewards());
        bgEffect.Active = next.Active = isCurrent;
        imgCheck.Active = isPassed;
        gift.Active = !isPassed;
        imgLock.Active = !isPassed && !isCurrent;
    }

    void Tell()
    {
        gift.PunchScale(0.12f, 0.3f);
        popup.CheckBubblePos(Step, Object);
    }
}
