/*
 * Offers one booster below the board and decides what a tap on it does: nothing, a refusal, a
 * choice or a sale. SyncItem turns the stock, the level lock and the lesson state into what is
 * shown, and runs on start and on each ItemChanged event while the button is running.
 * OnClickUseBooster relies on the lock panel that SyncItem has set. After a sale, Bought sends the
 * tap through the same checks again, so the new booster can be chosen at once.
 */
using System.Globalization;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>The button of a booster below the board. It shows how many the player has, and sells some to a player who has none.</summary>
public sealed class IngameBoosterButton : Button
{
    const float Side = 106;

    readonly Booster.Type itemType;
    readonly BoosterEnabler enabler;
    readonly Image imageItemIcon;
    readonly Label textItemCount = new(Look.GreenBadge.Text) { Y = 1 };
    /// <summary>
    /// SyncItem keeps exactly one of these active: the lock while the booster is closed, otherwise
    /// either the ribbon for a free one or the badge with the count.
    /// </summary>
    readonly Panel panelBoosterState, objFreeCount, panelLevelLock;
    bool isTutorial;

    public IngameBoosterButton(Booster.Type itemType, BoosterEnabler enabler) : base(Look.Blue, Side, 112)
    {
        (this.itemType, this.enabler) = (itemType, enabler);
        Name = itemType.ToString();
        Clicked = OnClickUseBooster;
        Children.Add(imageItemIcon = new(MNRes.GetRewardSprite(Item), 76, 76) { Y = 4, KeepsAspect = true });
        Children.Add(panelBoosterState = new(Look.GreenBadge, 44, 44) { X = 38, Y = -44, CatchesTouches = false, Children = { textItemCount } });
        Children.Add(objFreeCount = new(Look.PinkRibbon, 92, 36)
        {
            Y = -46, CatchesTouches = false, Children = { new Label(Look.PinkRibbon.Text with { Size = 20 }) { Term = "Booster_Free", Y = 2 } },
        });
        Children.Add(panelLevelLock = new(Look.Grey, Side, 112)
        {
            CatchesTouches = false,
            Children =
            {
                new Image("Icon_Lock", 40, 45) { Y = 16, Alpha = 0.8f },
                new Label(Look.Small with { Fill = Color.Hex(0x3f3833) }) { Term = "Booster_Lock", Y = -28, Width = Side - 24, Height = 30 }
                    .With("Level", PlayerDataManager.GetLevelLimitClearItem(Item).ToString(CultureInfo.InvariantCulture)),
            },
        });
    }

    ItemType Item => EnumConverter.ToItemType(itemType);

    /// <summary>The row of the coin shop's table that sells this booster.</summary>
    ShopCoin shopCoin => ShopCoin.InGameBooster_Hammer + (int)itemType;

    /// <summary>Makes this the free copy of a booster's button that a lesson shows above its dark cover.</summary>
    public void InitForTutorial()
    {
        // Must be set before SyncItem, which reads it to open a locked booster and mark it as
        // free.
        isTutorial = true;
        SyncItem();
    }

    public void SyncItem()
    {
        long stock = PlayerDataManager.GetItemCount(Item);
        bool isOpen = PlayerDataManager.IsLevelLimitClearItem(Item) || isTutorial;
        // A taught booster is free even with a stock of 0; the other reason for being free needs
        // at least one in stock.
        bool isFree = IsTaught || stock > 0 && PlayerDataManager.CheckPreBoosterUnlockLevel(Item);
        panelLevelLock.Active = !isOpen;
        imageItemIcon.Active = isOpen;
        objFreeCount.Active = isOpen && isFree;
        panelBoosterState.Active = isOpen && !isFree;
        panelBoosterState.Skin = stock > 0 ? Look.GreenBadge : Look.GoldBadge;
        // A stock of 3 shows "3" on green. A stock of 0 shows "+" on gold, where a tap leads to
        // the sale unless the booster is taught.
        textItemCount.Text = stock > 0 ? stock.ToString(CultureInfo.InvariantCulture) : "+";
    }

    bool IsTaught => isTutorial || InGameManager.Instance.CurrentTutorialBoosterType.Contains(itemType);

    public void OnClickUseBooster()
    {
        // During a lesson the ordinary buttons don't react, while the lesson's own copy does.
        if (panelLevelLock.Active || InGameManager.Instance.TutorialAssistant is { IsActive: true } && !isTutorial) return;
        // The board is checked before the stock, so nothing is offered for sale at a moment when
        // the booster couldn't be used.
        if (!enabler.IsBoosterUseable()) imageItemIcon.ShakeHead();
        else if (itemType == Booster.Type.Shuffler && !enabler.IsShuffleBoosterUseable()) enabler.ShowShuffleBoosterNonUseable();
        else if (IsTaught || PlayerDataManager.CanUseItem(Item)) Choose();
        else PopupIngamePurchaseBooster.Offer(shopCoin, Bought);
    }

    void Choose()
    {
        // Select takes the type's number plus one, since it reads 0 as none. Type 1 is passed as
        // 2, which GetBoosterType turns back into 1.
        enabler.Select((int)itemType + 1);
        if (isTutorial) (InGameManager.Instance.TutorialAssistant as CorvaltonTutorialAssistant)?.OnBoosterChosen(itemType);
    }

    void Bought()
    {
        InGameManager.Instance.EventVarAssistant?.UpdateEventVarWithAdder("payCount", 1);
        OnClickUseBooster();
    }

    protected override void OnRunningChanged()
    {
        base.OnRunningChanged();
        if (IsRunning)
        {
            // Listens only while running. The call to SyncItem that follows catches up on changes
            // made before that.
            PlayerDataManager.AddEvent(PlayerDataManager.EventType.ItemChanged, SyncItem);
            SyncItem();
        }
        else PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.ItemChanged, SyncItem);
    }
}
