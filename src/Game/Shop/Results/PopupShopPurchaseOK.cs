using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>Shows what was bought. In the lobby, the goods then fly to their counters.</summary>
public sealed class PopupShopPurchaseOK : Popup
{
    public static readonly Template Template = new(nameof(PopupShopPurchaseOK), Build);

    const int MostInRow = 4;
    const float Large = 190, Small = 108, Room = 524, MostApart = 134;

    readonly Rect goods = new(Room, 0) { Y = -16, Components = { new VerticalLayout { Spacing = 6, FitsHeight = true } } };
    readonly Image rays = new("Fx_Rays", 420, 420) { Color = Color.Hex(0xffe08a), Alpha = 0.6f };
    List<SpecReward> flying = [];
    readonly HeldRewards held = new();
    bool isLobbyTab, isSeasonPass;

    /// <param name="boxData">What was bought. The player has it already.</param>
    /// <param name="isSeasonPass">Whether the pass was bought. Its gifts are shown next.</param>
    /// <param name="isGacha">
    /// Whether the goods were drawn at random. The player has then already seen them arrive, so they don't fly to their counters.
    /// </param>
    public void Init(List<SpecReward> boxData, bool isLobbyTab, bool isSeasonPass = false, bool isGacha = false)
    {
        (flying, this.isLobbyTab, this.isSeasonPass) = (isGacha ? [] : boxData, isLobbyTab, isSeasonPass);
        held.Hold(flying);
        foreach (var old in goods.Children.ToArray()) old.Destroy();
        int columns = boxData.Count > MostInRow ? (boxData.Count + 1) / 2 : Math.Max(1, boxData.Count);
        float cell = boxData.Count <= 1 ? Large : Small;
        foreach (var row in boxData.Chunk(columns)) goods.Children.Add(Row(row, cell, Math.Min(Room / columns, MostApart) - cell));
        rays.Y = goods.Y + (boxData.Count == 1 ? Amount.Lift * cell : 0);
        if (isSeasonPass) goods.Children.Add(new Image("Pass_Emblem", Large, Large));
    }

    static Rect Row(SpecReward[] rewards, float cell, float gap)
    {
        var row = new Rect(Room, cell) { Components = { new HorizontalLayout { Spacing = gap, Along = 0.5f } } };
        foreach (var reward in rewards)
        {
            var item = new ShopRewardItem(cell);
            item.SetRewardData(reward);
            row.Children.Add(item);
        }
        return row;
    }

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    public override void OnPopupClose()
    {
        if (!IsOnTop) return;
        if (!UIManagerLobby.IsLive || IsForBooster)
        {
            base.OnPopupClose();
            return;
        }
        held.Release();
        var tell = closeEvent;
        PlayCloseSound();
        PopupManager.Instance.DeleteAllPopup();
        if (isSeasonPass) UIManagerLobby.Instance.PurchaseLobbySeasonPass();
        else if (isLobbyTab) UIManagerLobby.Instance.PurchaseLobbyItemGEt(flying);
        else UIManagerLobby.Instance.CreateRewardItem(flying);
        tell?.Invoke();
    }

    /// <summary>
    /// Whether the player has bought these coins to pay for a booster. The popup that sells the booster is still open below this one.
    /// </summary>
    bool IsForBooster => !isSeasonPass && PopupManager.Instance.TryGetPreviousPopup(out var below) && below is PopupIngamePurchaseBooster;

    protected override void OnDisable()
    {
        base.OnDisable();
        held.CatchUp();
    }

    static SceneObject Build()
    {
        var popup = new PopupShopPurchaseOK();
        return new PopupFrame(popup, PopupFrame.Medium, 560)
        {
            Ribbon = Look.GreenRibbon,
            Title = { Term = "Shop_Bought_Title" },
            Content =
            {
                popup.rays,
                new Label(Look.Body) { Term = "Shop_Bought_Desc", Anchors = Anchors.TopEdge, Margins = new(0, -56, 0, 10) },
                popup.goods,
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
    }
}
