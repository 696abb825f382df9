/*
 * Fills a scrolling column with the carousel, the product cards and an optional last element. Show
 * takes the products from ShopChoice and can be called again at any time, as after a purchase;
 * SlideIn then animates the cards that Show left active. While the shelf is running, it also
 * listens for the connection to load the store again.
 */
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Shop;

/// <summary>The shop's list of products, one below the other.</summary>
sealed class ShopShelf : ScrollView
{
    const float SlideStep = 0.05f;

    readonly bool isLobbyTab;
    readonly List<ItemShopSlot> itemList = [];
    readonly ShopScroll scroll = new();
    readonly Rect carousel;
    readonly Rect? last;

    /// <param name="last">What stands below the products.</param>
    public ShopShelf(bool isLobbyTab, Rect? last = null) : base(0, 0)
    {
        this.isLobbyTab = isLobbyTab;
        this.last = last;
        Anchors = Anchors.Fill;
        Behind = isLobbyTab ? Look.Page : Look.Paper;
        BehindTop = isLobbyTab ? Look.Page : Look.PaperTop;
        Content.Components.Add(new VerticalLayout { Spacing = 13, Padding = new(0, 6, 0, 18), Stretches = true, FitsHeight = true });
        Content.Children.Add(carousel = scroll.Build());
        if (last != null) Content.Children.Add(last);
    }

    protected override void OnRunningChanged()
    {
        base.OnRunningChanged();
        if (!IRVManager.IsLive) return;
        // Removed first in either case, so that the function is never registered twice. The direct
        // call below covers a connection that returned while the shelf wasn't running.
        IRVManager.Instance.RemoveOnNetworkStateChangeFunction(LoadAgain);
        if (!IsRunning) return;
        IRVManager.Instance.AddOnNetworkStateChangeFunction(LoadAgain);
        LoadAgain(IRVManager.Instance.CurrentNetStatus);
    }

    /// <summary>If the store's products couldn't be loaded, tries again when the connection returns.</summary>
    static void LoadAgain(NetReachabilityStatus status)
    {
        if (status == NetReachabilityStatus.NetVerified && ShopStart.Store.State == StoreState.Failed) ShopStart.Store.Load();
    }

    public void Show(bool isFold)
    {
        var (products, rolling) = (ShopChoice.Of(isFold, PlayerDataManager.puTier), isFold ? ShopChoice.Rolling(PlayerDataManager.puTier) : []);
        carousel.Active = rolling.Count > 0;
        scroll.SetShop(rolling);
        // Cards are only added, never removed: after 9 products, a list of 4 reuses the first four
        // and hides the other five.
        while (itemList.Count < products.Count)
        {
            itemList.Add(new(isLobbyTab));
            Content.Children.Add(itemList[^1]);
        }
        for (int i = 0; i < itemList.Count; i++)
        {
            itemList[i].Active = i < products.Count;
            if (i < products.Count) itemList[i].SetData(products[i], isMore: !isFold);
        }
        // New cards are added behind this element, so it has to move back to the end each time.
        if (last != null) last.SiblingIndex = Content.Children.Count - 1;
    }

    public void SlideIn()
    {
        // Each card starts 0.05 seconds after the one above it, so the third waits 0.1.
        for (int i = 0; i < itemList.Count; i++)
            if (itemList[i].Active) itemList[i].SlideIn(i * SlideStep);
    }
}
