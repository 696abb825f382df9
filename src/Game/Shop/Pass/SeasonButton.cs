using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>
/// The lobby's button for the monthly pass: a ring that fills with keys, how many gifts wait, and how long the month still lasts.
/// </summary>
public sealed class SeasonButton : SideButton, IEventButton
{
    const float SecondsPerKey = 0.2f, Full = 100;

    readonly CircleGauge imgFill = new(Side);
    Tween? filling;

    public SeasonButton()
    {
        Name = "SeasonPass";
        Picture.Children.Add([imgFill, new Image("Pass_Emblem", 66, 66), new Label(Look.Count with { Size = 20 }, "VIP") { Y = -17 }]);
        Components.Add(new Watch(this));
        Clicked = PassAtHome.OnClick;
    }

    GameEndInfo.EventType IEventButton.Takes => GameEndInfo.EventType.SeasonPass;

    /// <summary>How many keys the ring showed before those of the last won level arrived. The track's gauge fills from there.</summary>
    public int RemainKey { get; private set; }

    public bool IsFilling => filling is { IsFinished: false };

    static float ShareOf(int keys) => Full * keys / SeasonPassKeys.GoalAfter(PlayerDataManager.SeasonPass);

    /// <summary>Shows the keys that the player has, without an animation.</summary>
    public void InitData()
    {
        filling?.Kill();
        RemainKey = SeasonPassKeys.Remaining;
        ResetSldData(RemainKey);
        IsLevelUp = false;
    }

    /// <summary>Shows a number of keys towards the next level on the ring.</summary>
    public void ResetSldData(int remaineValue) => imgFill.Value = ShareOf(remaineValue);

    /// <summary>Fills the ring with the keys that arrive. If they reach a new level, the ring fills completely.</summary>
    public void Count(int coming)
    {
        bool isReached = PlayerDataManager.currentSeasonLevel < PlayerDataManager.SeasonPass || IsLevelUp;
        filling?.Kill();
        filling = Tweens.Value(
            imgFill.Value, isReached ? Full : ShareOf(SeasonPassKeys.Remaining), coming * SecondsPerKey, value => imgFill.Value = value).On(imgFill);
    }

    /// <summary>Called once the ring has filled. If a level was reached, the button says so until the player opens the track.</summary>
    public void ShowGain(bool isLevelUp)
    {
        RemainKey = SeasonPassKeys.Remaining;
        if (IsLevelUp) return;
        // The track may have shown the new level in the meantime, as after a purchase. The ring is still full then.
        if (!isLevelUp) ResetSldData(RemainKey);
        else
        {
            IsLevelUp = true;
            Caption.PopIn(0.3f, 0.35f);
        }
    }

    void Refresh()
    {
        Active = PlayerDataManager.IsSeasonPassOpen;
        IsLevelUp &= Active;
        // Keys that still fly to the button only fill the ring when they arrive.
        if (!IsFilling && !IsLevelUp && PlayerDataManager.currentSeasonLevel == PlayerDataManager.SeasonPass) InitData();
        int gifts = PlayerDataManager.GetSeasonPassRewardCnt();
        Notice = gifts > 0 ? gifts.ToString(CultureInfo.InvariantCulture) : null;
    }

    /// <summary>Whether the button tells of a new level, in place of the time that is left.</summary>
    bool IsLevelUp
    {
        get;
        set
        {
            if (field == value) return;
            Caption.IsCall = field = value;
            ShowTime();
        }
    }

    void ShowTime()
    {
        if (IsLevelUp) Caption.Text.Term = "Lobby_Pass_LevelUp";
        else GameUtils.SetLocalizedTimeFormat(Caption.Text, (long)MNTimer.GetSeasonPassTime());
    }

    /// <summary>Keeps the button up to date, also while it is hidden.</summary>
    sealed class Watch(SeasonButton button) : Component, IStart
    {
        public void Start()
        {
            button.Refresh();
            PlayerDataManager.AddEvent(PlayerDataManager.EventType.SeasonPassChanged, button.Refresh);
            TickTimeManager.AddEvent(button.ShowTime);
            button.ShowTime();
            // Draws the track's pictures in advance, so that the track opens without a delay.
            if (button.Active) Run(PopupSeasonPass.Prefetch());
        }

        protected override void OnDestroy()
        {
            PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.SeasonPassChanged, button.Refresh);
            TickTimeManager.RemoveEvent(button.ShowTime);
        }
    }
}
