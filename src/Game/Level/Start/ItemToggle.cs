using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>
/// The button that brings a booster into the next level. It shows how many the player has, or the level at which it opens.
/// </summary>
public sealed class ItemToggle : Toggle
{
    const float Breadth = 152, Tallness = 160;

    readonly ShopCoin shopCoin;
    readonly Image imageItem;
    readonly Panel imageBuy = Badge(Look.GoldBadge, new(Look.GreenBadge.Text, "+")), panelItemCount, panelUnlimited;
    readonly Label textItemCount = new(Look.GreenBadge.Text) { Y = 1 }, textUnlimitedTime = new(Look.PinkRibbon.Text with { Size = 20 }) { Y = 2 };
    readonly Image iconCheck = new("Icon_Check", 56, 56) { X = 44, Y = 46, CatchesTouches = false, Active = false };
    readonly Button panelLock;

    internal PopupGameStart popup = null!;

    public ItemToggle(ItemType itemType, ShopCoin shopCoin) : base(Look.Gold, Breadth, Tallness)
    {
        (ItemType, this.shopCoin) = (itemType, shopCoin);
        Name = itemType.ToString();
        OffSkin = Look.Blue;
        Changed = onValueChange;
        Children.Add(imageItem = new(MNRes.GetRewardSprite(itemType), 96, 96) { Y = 8, KeepsAspect = true });
        Children.Add(imageBuy);
        Children.Add(panelItemCount = Badge(Look.GreenBadge, textItemCount));
        Children.Add(panelUnlimited = new(Look.PinkRibbon, 128, 40) { Y = -66, CatchesTouches = false, Children = { textUnlimitedTime } });
        Children.Add(iconCheck);
        Children.Add(panelLock = new(Look.Grey, Breadth, Tallness)
        {
            Clicked = () => popup.CheckBubblePos(this),
            Children =
            {
                new Image("Icon_Lock", 64, 70) { Y = 24 },
                new Label(Look.Count with { Size = 22 }) { Term = "Booster_Lock", Y = -42 }
                    .With("Level", PlayerDataManager.GetLevelLimitClearItem(itemType).ToString(CultureInfo.InvariantCulture)),
            },
        });
    }

    public ItemType ItemType { get; }
    public bool IsOn { get => IsSelected; set => IsSelected = value; }
    public bool IsUnlimited() => PlayerDataManager.GetUnlimitedItemRemainSec(ItemType) > 0;

    /// <summary>Whether the player is at the level that opens the booster. There it is free.</summary>
    bool IsIntroduced => PlayerDataManager.CheckPreBoosterUnlockLevel(ItemType);
    internal bool IsOpen => PlayerDataManager.IsLevelLimitClearItem(ItemType);

    /// <summary>Whether the booster stays switched on because it costs nothing: it is free, or unlimited for a while.</summary>
    internal bool IsKeptOn => IsIntroduced || IsUnlimited() && PlayerDataManager.CanUseItem(ItemType);

    /// <summary>Prepares the button for the level that the popup shows. Only boosters that cost nothing are switched on.</summary>
    public void Begin()
    {
        IsOn = IsKeptOn;
        SyncItemCount();
        SyncUnlimited();
    }

    public void SyncItemCount()
    {
        long count = PlayerDataManager.GetItemCount(ItemType);
        panelLock.Active = !IsOpen;
        imageBuy.Active = IsOpen && !IsKeptOn && count <= 0;
        panelItemCount.Active = IsOpen && !IsKeptOn && count > 0;
        textItemCount.Text = count.ToString(CultureInfo.InvariantCulture);
    }

    public void SyncUnlimited()
    {
        panelUnlimited.Active = IsOpen && IsKeptOn;
        if (IsIntroduced) textUnlimitedTime.Term = "Popup_VIPPass_Free";
        else if (panelUnlimited.Active) GameUtils.SetLocalizedTimeFormat(textUnlimitedTime, PlayerDataManager.GetUnlimitedItemRemainSec(ItemType));
        if (panelUnlimited.Active) IsOn = true;
        else if (!panelItemCount.Active && !imageBuy.Active) EndUnlimited();
        iconCheck.Active = IsOn && !panelUnlimited.Active;
    }

    /// <summary>
    /// Ends the unlimited time while the popup is open. From now on the booster is taken from the player's stock, if there is any.
    /// </summary>
    void EndUnlimited()
    {
        SyncItemCount();
        if (!PlayerDataManager.CanUseItem(ItemType)) IsOn = false;
    }

    void onValueChange(bool isOn)
    {
        if (!isOn && IsKeptOn || isOn && !PlayerDataManager.CanUseItem(ItemType) && !IsIntroduced)
        {
            IsOn = !isOn;
            if (isOn && IsOpen) PopupIngamePurchaseBooster.Offer(shopCoin, Bought);
            return;
        }
        iconCheck.Active = isOn && !panelUnlimited.Active;
        Tweens.KillAll(imageItem);
        imageItem.Scale = new(1);
        if (isOn) imageItem.ScaleTo(1.1f, 0.45f).With(Ease.InOutSine).Loop(-1, true).Unscaled();
    }

    void Bought()
    {
        LevelNeeds.Lobby.RefreshCoins();
        IsOn = true;
    }

    protected override void OnRunningChanged()
    {
        base.OnRunningChanged();
        if (IsRunning)
        {
            PlayerDataManager.AddEvent(PlayerDataManager.EventType.ItemChanged, SyncItemCount);
            TickTimeManager.AddEvent(SyncUnlimited);
            // A purchase above the popup may have brought more.
            SyncItemCount();
        }
        else
        {
            PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.ItemChanged, SyncItemCount);
            TickTimeManager.RemoveEvent(SyncUnlimited);
        }
    }

    static Panel Badge(Skin skin, Label text) => new(skin, 46, 46) { X = 54, Y = -62, CatchesTouches = false, Children = { text } };
}
