/*
 * Shows how many of one booster the player owns and passes a tap on to the enabler. UpdateState
 * reads the stock into isUseable, and OnClick relies on that value. The state is refreshed when
 * the button starts running and after each click, not when the stock itself changes.
 */
using System.Globalization;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;
using static Module_3Match.InGameManager;

namespace Velmorra.Level;

/// <summary>
/// A booster's button in the <see cref="InGameItemPanelController"/>. It works only while the player has some: nothing is sold there.
/// </summary>
public sealed class InGameItemButton : Button
{
    readonly ItemType type;
    /// <summary>
    /// One-based, as BoosterEnabler.Select expects, where anything below 1 means no booster.
    /// </summary>
    readonly int index;
    readonly BoosterEnabler boosterEnabler;
    readonly Image boosterImage, lockImage = new("Icon_Lock", 50, 56) { Active = false };
    readonly Label text = new(Look.GreenBadge.Text) { Y = 1 };
    readonly Panel boosterCounter;

    public InGameItemButton(ItemType type, int index, BoosterEnabler boosterEnabler) : base(Look.Blue, 106, 112)
    {
        (this.type, this.index, this.boosterEnabler) = (type, index, boosterEnabler);
        Children.Add(boosterImage = new(MNRes.GetRewardSprite(type), 76, 76) { KeepsAspect = true });
        Children.Add(boosterCounter = new(Look.GreenBadge, 44, 44) { X = 38, Y = -44, CatchesTouches = false, Children = { text } });
        Children.Add(lockImage);
    }

    public bool isUseable { get; private set; }

    protected override void OnClick()
    {
        // Tests the stock as last read. The refresh comes afterwards, so it counts for the next
        // tap.
        if (InGameManager.Instance.state == GameState.Play && isUseable) boosterEnabler.Select(index);
        UpdateState();
    }

    public void UpdateState()
    {
        long count = PlayerDataManager.GetItemCount(type);
        isUseable = count > 0;
        text.Text = isUseable ? count.ToString(CultureInfo.InvariantCulture) : "";
        boosterCounter.Skin = isUseable ? Look.GreenBadge : Look.GoldBadge;
        // Each refresh takes the lock away, so a lock set from outside lasts until the next click
        // or restart at the latest.
        Lock(false);
    }

    public void Lock(bool isActive)
    {
        lockImage.Active = isActive;
        boosterImage.Active = boosterCounter.Active = !isActive;
    }

    protected override void OnRunningChanged()
    {
        base.OnRunningChanged();
        if (IsRunning) UpdateState();
    }
}
