/*
 * Lays out the popup that sells the pass and fills the parts that depend on the player. The
 * template creates the popup, whose constructor builds the two notes, and then places its labels
 * and containers in a frame. Init later calls ShowNotes, which picks the notes and the frame's
 * height, and ShowGifts, which refills the gift panel with one item for each kind. Both work on
 * the same objects that the template placed.
 */
using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.UI;

namespace Velmorra.Shop;

public sealed partial class PopupVIPPassActivate
{
    const int MostKinds = 6, StepsAhead = 5;
    /// <summary>
    /// Plain is the frame's height without the notes. GiftRoom is the distance between the centres
    /// of neighbouring gifts: three of them take 3 * 184 = 552, which fits in the breadth of 580.
    /// Two rows of 116 take 232 of the gift panel's height of 268.
    /// </summary>
    const float Plain = 944, NoteHeight = 72, GiftSide = 116, GiftRoom = 184, Breadth = 580;

    /// <summary>The gifts that are shown first, in this order.</summary>
    static readonly ItemType[] bestFirst = [ItemType.Coin, ItemType.LifeUnlimitedSec, ItemType.PreBoosterRainbow, ItemType.BoosterHammer];

    public static readonly Template Template = new(nameof(PopupVIPPassActivate), static () =>
    {
        var popup = new PopupVIPPassActivate();
        return new PopupFrame(popup, PopupFrame.Wide, Plain)
        {
            Skin = Look.PurpleFrame,
            HasCross = true,
            // Darker than usual: the track behind is as colourful as this popup.
            Dim = Look.DeepDim,
            Ribbon = Look.PurpleRibbon,
            Title = { Term = "Popup_VIPPass_Offer_Title" },
            Content =
            {
                new TurningRays(400) { Anchors = Anchors.Top, Y = -92 },
                new Image("Pass_Emblem", 180, 180) { Anchors = Anchors.Top, Y = -92, KeepsAspect = true },
                new Panel(Look.Cream, Breadth, 108)
                {
                    Anchors = Anchors.Top, Y = -246, CatchesTouches = false,
                    Children =
                    {
                        new Image("Icon_Life", 92, 92) { X = -222 },
                        new Label(Look.BigCount with { Size = 42 }, "8") { X = -222, Y = 2 },
                        new Label(Look.Body) { Term = "Popup_VIPPass_Offer_Lives", X = 56, Width = 420, Height = 84 },
                    },
                },
                popup.txtGifts,
                new Panel(PassLook.VipColumn, Breadth, 268) { Anchors = Anchors.Top, Y = -498, CatchesTouches = false, Children = { popup.gifts } },
                popup.notes,
                PassTimeLeft.Build(Anchors.Bottom, 0, 30),
            },
            Buttons = { new Button(Look.Green) { Clicked = popup.OnClickSeasonPass, Components = { popup.txtPrice } } },
        };
    });

    readonly StorePriceText txtPrice = new();
    readonly Label txtGifts = new(Look.Headline with { Size = 30 }) { Anchors = Anchors.Top, Y = -334, Width = Breadth, Height = 44 };
    readonly Rect gifts = new();
    readonly Label txtMoves = new(Look.Count with { Size = 26 }) { Y = 2 }, txtUnlimited = new(Look.Count with { Size = 20 }) { X = 2, Y = -17 };
    /// <summary>
    /// Kept apart from their container so that ShowNotes can switch each note on or off by itself.
    /// </summary>
    readonly Rect objFreeMoveInfoInGames, objInfiniteLife;
    readonly Rect notes = new(Breadth, NoteHeight) { Anchors = Anchors.Top, Y = -674, Components = { new HorizontalLayout { Along = 0.5f, Spacing = 12 } } };

    PopupVIPPassActivate()
    {
        notes.Children.Add(objFreeMoveInfoInGames = Note("Disc_Moves", txtMoves, "Popup_VIPPass_Offer_Moves"));
        notes.Children.Add(objInfiniteLife = Note("Icon_LifeUnlimited", txtUnlimited, "Popup_VIPPass_Offer_Unlimited"));
    }

    /// <summary>
    /// The number is a child of the icon, so the offsets of txtMoves and txtUnlimited count from
    /// the icon and not from the panel.
    /// </summary>
    static Rect Note(string icon, Label number, string term) => new Panel(Look.Counter, 284, NoteHeight)
    {
        CatchesTouches = false,
        Children =
        {
            new Image(icon, 54, 54) { X = -102, Children = { number } },
            new Label(Look.Body with { Size = 22 }) { Term = term, X = 34, Width = 190, Height = 56 },
        },
    };

    /// <summary>
    /// Shows what the pass brings, added up by kind: the gifts that the player could take at once. If there are none, shows those of the
    /// next levels.
    /// </summary>
    void ShowGifts()
    {
        // Init may run again on the same popup, so earlier gifts go first. The loop runs over a
        // copy, which stays valid even if Destroy changes the list of children.
        foreach (var old in gifts.Children.ToArray()) old.Destroy();
        var shown = SeasonPassTrack.Waiting();
        // The headline has to be chosen before the next line replaces an empty list, or it would
        // call gifts of later levels waiting ones.
        txtGifts.Term = shown.Count > 0 ? "Popup_VIPPass_Offer_Waiting" : "Popup_VIPPass_Offer_Gifts";
        // Looks at the five levels after the player's value: with SeasonPass at 3, these are 4 to
        // 8.
        if (shown.Count == 0) shown = [.. Enumerable.Range(PlayerDataManager.SeasonPass + 1, StepsAhead).SelectMany(SeasonPassTrack.GiftsOfOwner)];
        // A kind that isn't in bestFirst gets -1 from IndexOf and is ranked 4 instead, behind the
        // listed ones. The sort is stable, so such kinds keep the order in which they first
        // appear.
        var kinds = shown.GroupBy(static reward => reward.item_id)
            .OrderBy(static kind => Array.IndexOf(bestFirst, (ItemType)kind.Key) is >= 0 and var place ? place : bestFirst.Length);
        // The cut comes after the sort, so the kinds ranked last are dropped. Sums go into new
        // objects, which leaves the track's own rewards unchanged: 100 and 50 of one kind become a
        // single 150.
        SpecReward[] sums = [.. kinds.Take(MostKinds)
            .Select(static kind => new SpecReward { item_id = kind.Key, reward_count = kind.Sum(static reward => reward.reward_count) })];
        for (int i = 0; i < sums.Length; i++)
        {
            var item = new ShopRewardItem(GiftSide) { AnchoredPosition = GiftPlace(i, sums.Length) };
            item.SetRewardData(sums[i]);
            gifts.Children.Add(item);
        }
    }

    /// <summary>Where a gift stands: in one or two rows, each centred.</summary>
    static Vector2 GiftPlace(int i, int count)
    {
        // Up to three gifts stay in one row; from four on, the upper row takes the larger half.
        // With five, the upper three stand at -184, 0 and 184, and the lower two at -92 and 92,
        // with the rows 58 above and below the middle.
        int upper = count > 3 ? (count + 1) / 2 : count;
        bool isUpper = i < upper;
        float x = isUpper ? i - (upper - 1) / 2f : i - upper - (count - upper - 1) / 2f;
        return new(x * GiftRoom, count == upper ? 0 : isUpper ? GiftSide / 2 : -GiftSide / 2);
    }

    /// <summary>
    /// The two notes share one row, so the frame grows by a single NoteHeight, from 944 to 1016,
    /// whether one or both are shown.
    /// </summary>
    void ShowNotes(bool hasMoves, int unlimitedSeconds)
    {
        objFreeMoveInfoInGames.Active = hasMoves;
        objInfiniteLife.Active = unlimitedSeconds > 0;
        txtMoves.Text = string.Create(Texts.Culture, $"+{PopupGameContinue.GetContinueInfo().extra_move}");
        txtUnlimited.Text = RewardItem.AmountText(ItemType.LifeUnlimitedSec, unlimitedSeconds);
        ((Rect)Object).Height = hasMoves || unlimitedSeconds > 0 ? Plain + NoteHeight : Plain;
    }
}
