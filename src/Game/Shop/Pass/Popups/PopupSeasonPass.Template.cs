/*
 * Lays out the track's popup and prepares its pictures. The template creates the popup, whose
 * constructor fills the key gauge and ties the rows to the scroll view, and then sets its parts
 * into a frame. Prefetch can build this template and those of the rows beforehand. The list, the
 * columns and the fades share the constants below, so a change to one of these moves them
 * together.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Shop;

public sealed partial class PopupSeasonPass
{
    const float Tallness = 1180, ListTop = 188, ColumnWidth = 238, ColumnX = SeasonPassSlot.GiftX, ColumnFoot = 5, Beside = 20;

    /// <summary>
    /// Only Prefetch reads this list. A skin that is new on the track must be added here to be
    /// drawn in advance.
    /// </summary>
    static readonly Skin[] skins =
    [
        Look.PurpleFrame, Look.PurpleRibbon, Look.Green, PassLook.FreeColumn, PassLook.VipColumn, PassLook.FreeGift, PassLook.VipGift,
        PassLook.NextRow, PassLook.Path, PassLook.PathDone,
    ];

    public static readonly Template Template = new(nameof(PopupSeasonPass), static () =>
    {
        var popup = new PopupSeasonPass();
        var coins = CoinPanel.Build(null);
        (coins.Anchors, coins.X, coins.Y) = (Anchors.TopLeft, 76, -30);
        popup.btnBuy.Clicked = popup.OnClickBuyItem;
        // The order of the content is the order of drawing: the rows lie on the columns, the
        // bubbles on the rows, and the lesson on everything before it.
        return new PopupFrame(popup, PopupFrame.Wide, Tallness)
        {
            Skin = Look.PurpleFrame,
            HasCross = true,
            GuideClicked = popup.OnClickInfo,
            Ribbon = Look.PurpleRibbon,
            Title = { Term = "Popup_VIPPass_Title" },
            Content =
            {
                coins,
                PassTimeLeft.Build(Anchors.Top, 44, -30),
                popup.pnKeyGague,
                Column(PassLook.FreeColumn, -ColumnX, "Popup_VIPPass_Free_Column"),
                Column(PassLook.VipColumn, ColumnX, "Popup_VIPPass_Vip_Column"),
                popup.scrollRect,
                popup.trBubblePos,
                popup.pnTutorial,
            },
            Children = { new Image("Pass_Emblem", 104, 104) { Anchors = Anchors.Top, X = -176, Y = -8, KeepsAspect = true } },
            Buttons = { popup.btnBuy },
        };
    });

    readonly SeasonPassDynamicContentPanel dynamicContent;
    /// <summary>
    /// The negative margins make the list 20 wider than the content on each side. FadeEnds has to
    /// add the same amount.
    /// </summary>
    readonly ScrollView scrollRect = new(0, 0) { Anchors = Anchors.Fill, Margins = new(-Beside, ColumnFoot - 3, -Beside, ListTop) };
    /// <summary>
    /// Has the list's sides and top, so a bubble's place is measured in nearly the same area as the
    /// rows.
    /// </summary>
    readonly RewardBubbles trBubblePos = new() { Anchors = Anchors.Fill, Margins = new(-Beside, 0, -Beside, ListTop) };
    readonly Rect pnKeyGague = new(560, 84) { Anchors = Anchors.Top, Y = -98 };
    readonly ProgressBar sldKey = new(380, 50);
    readonly Image objStep = new("Pass_Badge0", 86, 86) { X = 222, KeepsAspect = true };
    readonly Label txtStep = new(Look.Headline with { Size = 36, Fill = Color.Hex(0x6e3303), Wrap = false }) { X = 222, Y = 1 };
    readonly Button btnBuy = new(Look.Green);

    PopupSeasonPass()
    {
        // Needs the scroll view, which exists by now because field initialisers run before this
        // body.
        dynamicContent = new(scrollRect);
        FadeEnds();
        pnKeyGague.Children.Add(sldKey);
        pnKeyGague.Children.Add(new Image("Icon_Key", 88, 88) { X = -204 });
        pnKeyGague.Children.Add(objStep);
        pnKeyGague.Children.Add(txtStep);
    }

    /// <summary>Draws the track's pictures in advance, so that the track opens without a delay.</summary>
    public static IEnumerator<Wait> Prefetch()
    {
        // The values are dropped, since reading them is enough to have the pictures made.
        foreach (var skin in skins) _ = skin.Sprite;
        _ = Template.Prototype;
        _ = SeasonPassSlot.Template.Prototype;
        // Spreads the work over two frames, so that neither has to carry all of it.
        yield return Wait.NextFrame;
        _ = SeasonSlotSafe.Template.Prototype;
        _ = RewardSeason.Template.Prototype;
        // Each step names two groups of rewards, the free one and the one for owners. Both are
        // flattened into one list of rewards.
        foreach (var reward in SeasonPassKeys.Steps
            .SelectMany(static step => new[] { step.reward_group_id, step.pass_reward_group_id })
            .SelectMany(SpecDataManager.Instance.GetRewardDataList))
            Sprites.Get(MNRes.GetRewardSprite((ItemType)reward.item_id));
        for (int grade = 1; grade <= 3; grade++) Sprites.Get(MNRes.GetRewardBoxSprite(grade));
    }

    /// <summary>
    /// Fades out the rows at both ends of the list: at the top into the heads of the two columns, at the bottom into the panel.
    /// </summary>
    void FadeEnds()
    {
        // Here middle is half the list's width, while inner and outer are distances from its
        // centre to a column's edges. The fades take insets from the list's left and right sides,
        // hence the sums and differences. Each column's fade stays 3 inside both edges, so it is
        // 238 - 6 = 232 wide, and the strip between the columns gets the paper's colour.
        const float middle = PopupFrame.Wide / 2 - PopupFrame.Side + Beside, inner = ColumnX - ColumnWidth / 2, outer = ColumnX + ColumnWidth / 2 - 3;
        scrollRect.FadeAbove(PassLook.FreeHead, middle - outer, middle + inner + 3);
        scrollRect.FadeAbove(Look.PaperTop, middle - inner, middle - inner);
        scrollRect.FadeAbove(PassLook.VipHead, middle + inner + 3, middle - outer);
        scrollRect.FadeBelow(Look.Paper, 0, 0);
    }

    /// <summary>
    /// Both anchors lie on the centre line, so the margins alone make the width: from x - 119 to x
    /// + 119, which is 238. The top margin is 44 less than the list's, which leaves room for the
    /// name above the rows.
    /// </summary>
    static Panel Column(Skin skin, float x, string term) => new(skin, 0, 0)
    {
        Anchors = new(new(0.5f, 0), new(0.5f, 1)), Margins = new(x - ColumnWidth / 2, ColumnFoot, -x - ColumnWidth / 2, ListTop - 44), CatchesTouches = false,
        Children = { new Label(Look.Count with { Size = 26 }) { Term = term, Anchors = Anchors.Top, Y = -22 } },
    };
}
