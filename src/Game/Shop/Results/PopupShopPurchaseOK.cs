using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>Shows what was bought. From the lobby it then flies to its places.</summary>
public sealed class PopupShopPurchaseOK : Popup
{
    public static readonly Template Template = new(nameof(PopupShopPurchaseOK), Build);

    const int MostInRow = 5;
    const float Large = 190, Small = 104, Room = 524, MostApart = 134;

    readonly GridLayout grid = new(Small, Small);
    readonly Rect goods = new() { Y = -16 };
    List<SpecReward> boxData = [];
    readonly HeldCoins held = new();
    bool isLobbyTab, isSeasonPass;

    /// <param name="boxData">In the player's record already.</param>
    /// <param name="isSeasonPass">The pass was bought, whose gifts are shown next.</param>
    public void Init(List<SpecReward> boxData, bool isLobbyTab, bool isSeasonPass = false)
    {
        (this.boxData, this.isLobbyTab, this.isSeasonPass) = (boxData, isLobbyTab, isSeasonPass);
        held.Hold(boxData);
        foreach (var old in goods.Children.ToArray()) old.Destroy();
        int rows = Math.Max(1, (boxData.Count + MostInRow - 1) / MostInRow), columns = Math.Max(1, (boxData.Count + rows - 1) / rows);
        float cell = boxData.Count <= 1 ? Large : Small;
        grid.Cell = new(Math.Clamp(Room / columns, cell, Math.Max(cell, MostApart)), cell);
        goods.Size = new(columns * grid.Cell.X, rows * cell);
        foreach (var reward in boxData)
        {
            var item = new ShopRewardItem(cell);
            item.SetRewardData(reward);
            goods.Children.Add(item);
        }
        if (isSeasonPass) goods.Children.Add(new Image("Pass_Emblem", Large, Large));
    }

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    public override void OnPopupClose()
    {
        if (PopupManager.Instance.GetCurrentPopup() != this) return;
        if (!UIManagerLobby.IsLive)
        {
            base.OnPopupClose();
            return;
        }
        held.Release();
        var tell = closeEvent;
        PlayCloseSound();
        PopupManager.Instance.DeleteAllPopup();
        if (isSeasonPass) UIManagerLobby.Instance.PurchaseLobbySeasonPass();
        else if (isLobbyTab) UIManagerLobby.Instance.PurchaseLobbyItemGEt(boxData);
        else UIManagerLobby.Instance.CreateRewardItem(boxData);
        tell?.Invoke();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        held.CatchUp();
    }

    static SceneObject Build()
    {
        var popup = new PopupShopPurchaseOK();
        popup.goods.Components.Add(popup.grid);
        return new PopupFrame(popup, PopupFrame.Medium, 560)
        {
            Ribbon = Look.GreenRibbon,
            Title = { Term = "Shop_Bought_Title" },
            Content =
            {
                new Image("Fx_Rays", 420, 420) { Y = -10, Color = Color.Hex(0xffe08a), Alpha = 0.6f },
                new Label(Look.Body) { Term = "Shop_Bought_Desc", Anchors = Anchors.TopEdge, Margins = new(0, -56, 0, 10) },
                popup.goods,
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
    }
}
