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

/// <summary>The way to the monthly pass: a ring that fills with keys, how many gifts wait, and how long the month still lasts.</summary>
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

    /// <summary>The keys that the ring showed before the last ones came.</summary>
    public int RemainKey { get; private set; }

    /// <summary>The ring is still filling.</summary>
    public bool IsFilling => filling is { IsFinished: false };

    static float ShareOf(int keys) => Full * keys / SeasonPassKeys.GoalAfter(PlayerDataManager.SeasonPass);

    /// <summary>As the record has it.</summary>
    public void InitData()
    {
        filling?.Kill();
        RemainKey = SeasonPassKeys.Remaining;
        ResetSldData(RemainKey);
        IsLevelUp = false;
    }

    /// <summary>The ring shows so many keys towards the next level.</summary>
    public void ResetSldData(int remaineValue) => imgFill.Value = ShareOf(remaineValue);

    /// <summary>The ring fills, up to the brim if the keys reach a level.</summary>
    public void Count(int coming)
    {
        bool isReached = PlayerDataManager.currentSeasonLevel < PlayerDataManager.SeasonPass || IsLevelUp;
        filling?.Kill();
        filling = Tweens.Value(imgFill.Value, isReached ? Full : ShareOf(SeasonPassKeys.Remaining), coming * SecondsPerKey, value => imgFill.Value = value).On(imgFill);
    }

    /// <summary>The ring has filled. A level that was reached is told here until the player takes a look.</summary>
    public void ShowGain(bool isLevelUp)
    {
        RemainKey = SeasonPassKeys.Remaining;
        if (!isLevelUp || IsLevelUp) return;
        IsLevelUp = true;
        Caption.PopIn(0.3f, 0.35f);
    }

    void Refresh()
    {
        Active = PlayerDataManager.IsSeasonPassOpen;
        IsLevelUp &= Active;
        // Keys on their way fill the ring when they are here.
        if (!IsFilling && !IsLevelUp && PlayerDataManager.currentSeasonLevel == PlayerDataManager.SeasonPass) InitData();
        int gifts = PlayerDataManager.GetSeasonPassRewardCnt();
        Notice = gifts > 0 ? gifts.ToString(CultureInfo.InvariantCulture) : null;
    }

    /// <summary>A word in place of the time.</summary>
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

    /// <summary>Also while the button is out of view.</summary>
    sealed class Watch(SeasonButton button) : Component, IStart
    {
        public void Start()
        {
            button.Refresh();
            PlayerDataManager.AddEvent(PlayerDataManager.EventType.SeasonPassChanged, button.Refresh);
            TickTimeManager.AddEvent(button.ShowTime);
            button.ShowTime();
            // The first look at the track shall open at once.
            if (button.Active) Run(PopupSeasonPass.Prefetch());
        }

        protected override void OnDestroy()
        {
            PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.SeasonPassChanged, button.Refresh);
            TickTimeManager.RemoveEvent(button.ShowTime);
        }
    }
}
