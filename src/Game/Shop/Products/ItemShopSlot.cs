/*
 * Lays out the card of one product and passes a tap on its button to the checkout. The constructor
 * builds the parts once; SetData then fills them, hides what the product doesn't need and sets the
 * card's height, so that ShopShelf can reuse a card for another product. SetData has to run before
 * the button is used, because OnClickItem, like ShowTag and ShowLimits, reads the product stored
 * there.
 */
using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>A product on the shelf: what it holds, what it costs, and the button that buys it.</summary>
sealed class ItemShopSlot : Rect
{
    /// <summary>
    /// The height with name, coins and a row of goods: 132 + 78 = 210. ShopScroll takes its own
    /// height from this, so that the highest card fits.
    /// </summary>
    public const float Tallest = Upper + Lower;
    const float Upper = 132, NameOnly = 72, Lower = 78, Left = 156, ButtonWidth = 186, ButtonRoom = ButtonWidth + 32, LargestGoods = 76, Beyond = 900;

    /// <summary>
    /// The width for the row of goods: on the whole card, or beside the button. The row only stands beside the button if each of its goods
    /// is at least SmallestBeside wide there.
    /// </summary>
    const float GoodsRoom = 484, GoodsRoomInPopup = 412, BesideButton = 304, BesideButtonInPopup = 222, SmallestBeside = 70;
    const int MostGoods = 8;

    static readonly TextStyle name = Look.Headline with { Size = 26, Align = TextAlign.Left },
        amount = Look.BigCount with { Size = 40, Align = TextAlign.Left };

    readonly bool isLobbyTab;
    readonly Image picture = new() { Size = new(134, 113) };
    readonly Label txtName = new(name) { Anchors = Anchors.TopEdge, Margins = new(Left, -62, ButtonRoom, 20) };
    readonly Label txtCoin = new(amount) { X = 54, Pivot = new(0, 0.5f), Anchors = Anchors.Left, Width = 180, Height = 52 };
    readonly Rect coins = new(0, 52)
    {
        Anchors = Anchors.TopLeft, X = Left, Y = -90,
        Children = { new Image("Icon_Coin", 46, 46) { Anchors = Anchors.Left, X = 24 } },
    };
    readonly Label txtPass = new(Look.Body with { Size = 22, Align = TextAlign.Left })
    {
        Term = "Popup_VIPPass_Offer_Gifts", Anchors = Anchors.TopEdge, Margins = new(Left, -122, ButtonRoom, 62),
    };
    /// <summary>
    /// Made once and switched on or off by SetData. Goods after the eighth aren't shown.
    /// </summary>
    readonly ShopRewardItem[] rewardItems = [.. Enumerable.Range(0, MostGoods).Select(static _ => new ShopRewardItem(LargestGoods))];
    readonly Rect goods = new(0, LargestGoods)
    {
        Anchors = Anchors.BottomEdge, Margins = new(Left - 6, 12, 0, -12 - LargestGoods),
        Components = { new HorizontalLayout() },
    };
    readonly Panel pnTag = new(Look.RedTag, 146, 42) { Anchors = Anchors.TopLeft, X = 70, Y = -12, CatchesTouches = false };
    readonly Label txtTag = new(Look.Count with { Size = 20 }) { Anchors = Anchors.Fill, Margins = new(12, 2) };
    readonly SaleTimer txtTimer = new(isSmall: true);
    readonly Label txtLimitCnt = new(Look.Headline with { Size = 20, Fill = Color.White }) { Anchors = Anchors.Fill, IsRich = true };
    readonly Panel limit = new(Look.Message, 84, 36) { CatchesTouches = false };
    readonly TimeTag once = new(isSmall: true) { Width = 126, Text = { Term = "Shop_Once" } };
    readonly StorePriceText txtPrice = new();
    readonly Button btnBuy = new(Look.Green, ButtonWidth, 88) { Anchors = Anchors.Right, X = -ButtonWidth / 2 - 18 };
    readonly Panel board = new(Look.Cream, 0, 0) { Anchors = Anchors.Fill };
    SpecShop specShopData = null!;
    bool isMore;

    public ItemShopSlot(bool isLobbyTab)
    {
        this.isLobbyTab = isLobbyTab;
        pnTag.Children.Add(txtTag);
        coins.Children.Add(txtCoin);
        foreach (var item in rewardItems) goods.Children.Add(item);
        btnBuy.Clicked = OnClickItem;
        btnBuy.Components.Add(txtPrice);
        board.Children.Add(new Rect(0, Upper) { Anchors = Anchors.TopEdge, Y = -Upper / 2, Children = { txtName, coins, txtPass } });
        board.Children.Add(btnBuy);
        board.Children.Add(picture);
        board.Children.Add(goods);
        board.Children.Add(pnTag);
        limit.Children.Add(txtLimitCnt);
        board.Children.Add(new Rect(0, 36)
        {
            Anchors = Anchors.TopEdge, Margins = new(0, -18, 20, -18),
            Components = { new HorizontalLayout { Along = 1, Spacing = 8 } }, Children = { limit, once, txtTimer },
        });
        picture.Anchors = Anchors.Left;
        picture.X = 82;
        Children.Add(board);
    }

    /// <param name="product">What is sold here.</param>
    /// <param name="isMore">Whether the player sees the whole shop, not only its first offers.</param>
    public void SetData(SpecShop product, bool isMore)
    {
        (specShopData, this.isMore) = (product, isMore);
        picture.Show($"Shop_{product.InAppID}");
        txtName.Term = product.item_name ?? "";
        txtPrice.SetSpecData(product);
        txtPass.Active = product.InAppID == InAppID.VIPPass;
        // The card may have shown coins for its previous product, so the line stays off until a
        // coin reward turns up below.
        coins.Active = false;
        ShowTag();
        ShowLimits();
        int filled = 0;
        foreach (var reward in SpecDataManager.Instance.GetRewardDataList(product.reward_group_id))
        {
            if (reward.IsCoin)
            {
                coins.Active = true;
                GameUtils.GetThousandCommaText(txtCoin, reward.reward_count);
            }
            else if (filled < MostGoods) rewardItems[filled++].SetRewardData(reward);
        }
        // Coins aren't counted in filled, so it can be 0; Math.Max then keeps the divisor at 1. In
        // the lobby, 4 goods get 304 / 4 = 76 each and stay beside the button, while 5 would get
        // only 60.8 and go below it. In a popup, 3 goods still fit at 74 each.
        float beside = (isLobbyTab ? BesideButton : BesideButtonInPopup) / Math.Max(1, filled);
        bool isBeside = beside >= SmallestBeside;
        // Eight goods in a popup shrink to 412 / 8 = 51.5. If filled is 0, isBeside is true, so
        // this division isn't reached.
        float side = Math.Min(LargestGoods, isBeside ? beside : (isLobbyTab ? GoodsRoom : GoodsRoomInPopup) / filled);
        for (int i = 0; i < MostGoods; i++)
        {
            rewardItems[i].Active = i < filled;
            rewardItems[i].SetSide(side);
        }
        goods.Active = filled > 0;
        // Coins alone give 132, goods without coins 72 + 78 = 150, and both together 210. Without
        // goods the upper part keeps its 132, since the button is 88 high and wouldn't fit into
        // 72.
        Height = (coins.Active || txtPass.Active || filled == 0 ? Upper : NameOnly) + (filled > 0 ? Lower : 0);
        // When the goods need the whole width, the button moves up by 33 to make room for them.
        btnBuy.Y = isBeside ? 0 : Lower / 2 - 6;
    }

    /// <summary>Slides the card in from the right.</summary>
    public void SlideIn(float delay)
    {
        Tweens.KillAll(board);
        // Set at once and not after the delay, so that the card waits out of view. Only the board
        // moves, because the shelf's layout places the card itself.
        board.X = Beyond;
        board.MoveTo(default, 0.7f).With(Ease.OutBack).After(delay).Unscaled();
    }

    /// <summary>
    /// The popular badge replaces the discount in the tag, but the gold board depends on the
    /// discount alone. A popular product with a sale of 20 therefore says that it's popular, on
    /// gold.
    /// </summary>
    void ShowTag()
    {
        bool isPopular = specShopData.id == SpecDataManager.Instance.GetPopularBadgeTarget(PlayerDataManager.puTier);
        pnTag.Active = isPopular || specShopData.sale > 0;
        board.Skin = specShopData.sale > 0 ? Look.GoldSheet : Look.Cream;
        if (isPopular) txtTag.Term = "Shop_Popular";
        else txtTag.Text = specShopData.sale.ToString(CultureInfo.InvariantCulture) + Texts.Get("Popup_Shop_Sale_Tag");
    }

    /// <summary>Shows how often the player can still buy the product, and for how long.</summary>
    void ShowLimits()
    {
        var (product, bought) = (specShopData, ShopChoice.Bought(specShopData.id));
        once.Active = product.max_purchase_count == 1;
        limit.Active = product.max_purchase_count > 1;
        // With 3 purchases allowed and 1 made, this reads 2/3. A maximum of 0 stands for no limit,
        // and then neither this panel nor the tag for a single purchase is shown.
        txtLimitCnt.Text = string.Create(CultureInfo.InvariantCulture,
            $"<size=130%><color=#fff461>{product.max_purchase_count - bought}</color></size>/{product.max_purchase_count}");
        txtTimer.Product = product.InAppID;
        txtTimer.Active = MNTimer.ShopTimer(product.id) >= 0;
    }

    /// <summary>
    /// The pass opens its own popup instead of going to Checkout.Buy. Other products are checked
    /// again here, as they may have sold out since the card was filled.
    /// </summary>
    void OnClickItem()
    {
        if (specShopData.InAppID == InAppID.VIPPass)
        {
            if (Checkout.IsOpen(this)) ((PopupVIPPassActivate)PopupManager.Instance.Open(E_Popup.PopupVIPPassActivate)).Init(this);
        }
        else if (!ShopChoice.IsSoldOut(specShopData))
            Checkout.Buy(this, specShopData, isLobbyTab ? Checkout.LobbyPage : "PopupShop",
                seller: isLobbyTab ? null : PopupManager.Instance.GetCurrentPopup(), isMore: isMore);
    }
}
