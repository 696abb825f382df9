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
public sealed class SeasonButton : Button, IEventButton
{
    const float Side = 110, SecondsPerKey = 0.2f, Full = 100;

    readonly CircleGauge imgFill = new(Side);
    readonly TimeTag timer = new(isSmall: true) { Y = -64, Title = "Popup_VIPPass_Title" };
    readonly Label txtNotiCnt = new(Look.RedBadge.Text with { Size = 24 }) { Y = 2 };
    readonly Panel noti, titleBg;
    Tween? filling;

    public SeasonButton() : base(null, Side, Side + 26 + TimeTag.TitleHeight)
    {
        Name = "SeasonPass";
        noti = new(Look.RedBadge, 44, 44) { X = 38, Y = 42, CatchesTouches = false, Children = { txtNotiCnt } };
        titleBg = new(Look.Gold, Side, 38)
        {
            Y = -23, Active = false, CatchesTouches = false,
            Children = { new Label(Look.Gold.Text with { Size = 19 }) { Term = "Lobby_Pass_LevelUp", Anchors = Anchors.Fill, Margins = new(7, 4, 7, 7) } },
        };
        Children.Add(new Rect(Side, Side) { Y = 13 + TimeTag.TitleHeight / 2, Children = { imgFill, new Image("Pass_Emblem", 78, 78), timer, titleBg, noti } });
        Components.Add(new Watch(this));
        Clicked = PassAtHome.OnClick;
    }

    GameEndInfo.EventType IEventButton.Takes => GameEndInfo.EventType.SeasonPass;

    /// <summary>The keys that the ring showed before the last ones came.</summary>
    public int RemainKey { get; private set; }

    /// <summary>The ring is still filling.</summary>
    public bool IsFilling => filling is { IsFinished: false };

    static float Share => Full * SeasonPassKeys.Remaining / SeasonPassKeys.GoalAfter(PlayerDataManager.SeasonPass);

    /// <summary>As the record has it.</summary>
    public void InitData()
    {
        filling?.Kill();
        RemainKey = SeasonPassKeys.Remaining;
        imgFill.Value = Share;
        titleBg.Active = false;
    }

    /// <summary>The ring fills, up to the brim if the keys reach a level.</summary>
    public void Count(int coming)
    {
        bool isReached = PlayerDataManager.currentSeasonLevel < PlayerDataManager.SeasonPass || titleBg.Active;
        filling?.Kill();
        filling = Tweens.Value(imgFill.Value, isReached ? Full : Share, coming * SecondsPerKey, value => imgFill.Value = value).On(imgFill);
    }

    /// <summary>The ring has filled. A level that was reached is told here until the player takes a look.</summary>
    public void ShowGain(bool isLevelUp)
    {
        RemainKey = SeasonPassKeys.Remaining;
        if (!isLevelUp || titleBg.Active) return;
        titleBg.Active = true;
        titleBg.PopIn(0.3f, 0.35f);
    }

    void Refresh()
    {
        Active = PlayerDataManager.IsSeasonPassOpen;
        titleBg.Active &= Active;
        // Keys on their way fill the ring when they are here.
        if (!IsFilling && !titleBg.Active && PlayerDataManager.currentSeasonLevel == PlayerDataManager.SeasonPass) InitData();
        int gifts = PlayerDataManager.GetSeasonPassRewardCnt();
        noti.Active = gifts > 0;
        txtNotiCnt.Text = gifts.ToString(CultureInfo.InvariantCulture);
    }

    void ShowTime() => GameUtils.SetLocalizedTimeFormat(timer.Text, (long)MNTimer.GetSeasonPassTime());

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
