/*
 * Builds a strip for one product: its picture, name and goods on the left, the price on the right,
 * and tags for extras on top. The constructor lays out everything once, so BottomPackContainer
 * replaces the whole strip when another product is due. The strip itself is the button. A tap
 * leads to the pass popup, to the checkout or to the product's own offer popup, and the extras
 * promised here are handed on to each of them.
 */
using Modules;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>A small offer below a popup. A tap buys the pack at once, or opens the popup that tells more about it.</summary>
sealed class BottomPack : Button
{
    public const float Breadth = 648, Tallness = 150;
    /// <summary>
    /// GoodsWidth is what the picture and the price leave over: 648 - 146 - 176 - 34 = 292.
    /// </summary>
    const float Left = 146, PriceWidth = 176, GoodsWidth = Breadth - Left - PriceWidth - 34, ItemSide = 58, PictureSide = 44;
    const int MostAbreast = 3;

    static readonly TextStyle name = Look.Headline with { Size = 24, Align = TextAlign.Left },
        amount = Look.BigCount with { Size = 36, Align = TextAlign.Left };

    readonly SpecShop product;
    /// <summary>
    /// Passed to the checkout as the place of the sale when the pack is bought straight from the
    /// strip.
    /// </summary>
    readonly string place;
    readonly bool grantsMoves;
    readonly IReadOnlyList<(ItemType type, int amount)> extras;

    public BottomPack(SpecShop product, string place, bool grantsMoves, IReadOnlyList<(ItemType type, int amount)> extras) : base(null, Breadth, Tallness)
    {
        (this.product, this.place, this.grantsMoves, this.extras) = (product, place, grantsMoves, extras);
        Clicked = OnClickBuyItem;
        var goods = Purchase.Goods(product);
        Children.Add(new Panel(Look.Cream, 0, 0)
        {
            Anchors = Anchors.Fill, CatchesTouches = false,
            Children =
            {
                new Image($"Shop_{product.InAppID}", 124, 106) { Anchors = Anchors.Left, X = 78, Y = 2 },
                new Rect(GoodsWidth, Tallness - 20)
                {
                    Anchors = Anchors.Left, Pivot = new(0, 0.5f), X = Left, Y = 4,
                    Components = { new VerticalLayout { Across = 0, Along = 0.5f } },
                    Children =
                    {
                        new Label(name) { Term = product.item_name ?? "", Width = GoodsWidth, Height = 30 },
                        product.InAppID == InAppID.VIPPass ? PassText() : Coins(goods.Find(static reward => reward.IsCoin)),
                        Things(goods.FindAll(static reward => !reward.IsCoin)),
                    },
                },
                Price(),
            },
        });
        // A negative time means no countdown; zero still shows one. The timer has the same X
        // offset as the price button, -176 / 2 - 18 = -106, and so stands above it.
        if (MNTimer.ShopTimer(product.id) >= 0)
            Children.Add(new SaleTimer(isSmall: true) { Product = product.InAppID, Anchors = Anchors.TopRight, X = -PriceWidth / 2 - 18, Y = -4 });
        if (grantsMoves) Children.Add(Note(string.Format(Texts.Culture, Texts.Get("Shop_Strip_Moves"), PopupGameContinue.GetContinueInfo().extra_move)));
        foreach (var (type, count) in extras) Children.Add(Note($"+{RewardItem.AmountText(type, count)}", MNRes.GetRewardSprite(type)));
    }

    /// <summary>
    /// Looks like a button but catches no touches and has no click handler, so a tap on the price
    /// counts as a tap on the strip.
    /// </summary>
    Button Price()
    {
        var text = new StorePriceText();
        var button = new Button(Look.Green, PriceWidth, 84)
        {
            Anchors = Anchors.Right, X = -PriceWidth / 2 - 18, CatchesTouches = false, Components = { text },
        };
        text.SetSpecData(product);
        return button;
    }

    /// <summary>A line of text for the monthly pass, which brings too much to be listed here.</summary>
    static Label PassText() => new(Look.Body with { Size = 20, Align = TextAlign.Left })
    {
        Term = "Popup_VIPPass_Offer_Gifts", Width = GoodsWidth, Height = 46,
    };

    static Rect Coins(SpecReward? paid)
    {
        // An inactive, empty element stands in when the product brings no coins, so the caller can
        // add the result without a check.
        if (paid == null) return new() { Active = false };
        var txtCoin = new Label(amount) { Width = 160, Height = 40 };
        GameUtils.GetThousandCommaText(txtCoin, paid.reward_count);
        return new(GoodsWidth, 40) { Components = { new HorizontalLayout { Spacing = 6 } }, Children = { new Image("Icon_Coin", 40, 40), txtCoin } };
    }

    /// <summary>The goods besides coins. Up to three have their amount beside their picture, more have it on the picture.</summary>
    static Rect Things(List<SpecReward> goods)
    {
        // Decides both the height of the row and the style of its items: up to three goods get a
        // 44 high row, four or more a 58 high one.
        bool areFew = goods.Count <= MostAbreast;
        var row = new Rect(GoodsWidth, areFew ? PictureSide : ItemSide) { Components = { new HorizontalLayout() }, Active = goods.Count > 0 };
        // Small items shrink once they no longer fit side by side in 292: five keep the full 58,
        // as 292 / 5 is 58.4, while six get about 48.7 each.
        foreach (var reward in goods)
            if (areFew) row.Children.Add(Large((ItemType)reward.item_id, reward.reward_count));
            else row.Children.Add(Small(reward, Math.Min(ItemSide, GoodsWidth / goods.Count)));
        return row;
    }

    static ShopRewardItem Small(SpecReward reward, float side)
    {
        var item = new ShopRewardItem(side);
        item.SetRewardData(reward);
        return item;
    }

    /// <summary>
    /// Returns picture and amount as separate elements, so that they become direct children of the
    /// row and its layout places them one after another.
    /// </summary>
    static Rect[] Large(ItemType type, int count) =>
    [
        new Image(MNRes.GetRewardSprite(type), PictureSide, PictureSide) { KeepsAspect = true },
        new Label(Look.Count with { Size = 22, Align = TextAlign.Left }, RewardItem.AmountText(type, count)) { Width = PictureSide, Height = PictureSide },
    ];

    /// <summary>A tag for an extra that the product only brings when the player buys it here.</summary>
    static Panel Note(string text, string? icon = null)
    {
        // The text keeps 40 free on the left when there is an icon, which is added on top below.
        var note = new Panel(Look.GreenTag, 156, 44)
        {
            Anchors = Anchors.TopLeft, X = 74, Y = 6, CatchesTouches = false,
            Children = { new Label(Look.Count with { Size = 21 }) { Anchors = Anchors.Fill, Margins = new(icon == null ? 0 : 40, 0, 0, 0), Text = text } },
        };
        if (icon != null) note.Children.Add(new Image(icon, 46, 46) { Anchors = Anchors.Left, X = 30, KeepsAspect = true });
        return note;
    }

    void OnClickBuyItem()
    {
        // The pass has its own popup, which is told about this strip, the extras and the popup
        // underneath.
        if (product.InAppID == InAppID.VIPPass)
        {
            // Read before the pass popup opens, as that one would then be the current popup.
            var host = PopupManager.Instance.GetCurrentPopup();
            ((PopupVIPPassActivate)PopupManager.Instance.Open(E_Popup.PopupVIPPassActivate)).Init(this, grantsMoves, extras, host);
            return;
        }
        var rule = BundleInfoManager.Instance.GetBundleInfo(product.InAppID);
        // Products without a rule, and the one with CoinPackage6Info, are bought at once. The
        // other rules must open a popup that implements IOfferPopup, or the cast below throws.
        if (rule is null or CoinPackage6Info)
        {
            Checkout.Buy(this, product, place, extras: extras);
            return;
        }
        // Open first, then promise the extras: OfferPopup clears them at each opening, so setting
        // them earlier would lose them.
        var popup = (IOfferPopup)rule.ShowPopup();
        if (grantsMoves) popup.ActivateFreeMoveNode();
        popup.SetAdditionalRewardInfos(extras);
    }
}
