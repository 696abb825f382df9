using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The jar of cookies beside the room: how full it is, for how long still, and how many boxes wait.</summary>
public sealed class DidavezArerurButton : Rect, IEventButton
{
    const float Side = 106, FillSeconds = 0.5f;

    readonly CircleGauge imgSlider = new(Side) { Y = 16 };
    readonly Image objPobble = new("Cookies_Jar1", 66, 66) { Y = 16 };
    readonly TimeTag tag = new(isSmall: true) { Y = -50, Title = "Lobby_Cookies" };
    readonly Label txtNotice = new(Look.RedBadge.Text) { Y = 1 };
    readonly Panel objNotice;

    UserPobbleCookieData? data;
    DateTime goalTime;
    int day;
    bool isCounting;

    public DidavezArerurButton() : base(Side, Side + 34 + TimeTag.TitleHeight)
    {
        Name = "Cookies";
        objNotice = new(Look.RedBadge, 40, 40) { X = 38, Y = 56, CatchesTouches = false, Children = { txtNotice } };
        Components.Add(new Ticking());
        Children.Add(new Button(null, Width, Height)
        {
            Clicked = OnClick,
            Children =
            {
                new Rect
                {
                    Y = TimeTag.TitleHeight / 2,
                    Children = { new Panel(Look.GoldBadge, Side - 12, Side - 12) { Y = 16, CatchesTouches = false }, imgSlider, objPobble, tag, objNotice },
                },
            },
        });
    }

    public GameEndInfo.EventType Takes => GameEndInfo.EventType.DidavezArerur;
    public void Count(int coming) => Init(isAnimating: true);

    /// <summary>For whoever has changed the player's cookies.</summary>
    public static void PobbleCookieInit() => Scenes.Active.GetDown<DidavezArerurButton>(inactiveToo: true)?.Init(isAnimating: false);

    /// <param name="isAnimating">The ring moves on from where it was.</param>
    public void Init(bool isAnimating)
    {
        day = SpecDataManager.Today;
        data = PlayerDataManager.Level < OptionDataManager.PobbleCookieStartLevel ? null : PlayerDataManager.GetCurrentPobbleCookieData();
        // A jar that nobody has explained would only puzzle, unless a box waits.
        Active = data?.GetState() == 0 || data?.GetState() == 1 && FirstCookies.AreKnown;
        if (!Active) return;
        goalTime = MNTimer.CookieEnd;
        float progress = data!.GetProgressRate() * 100;
        int boxes = data.GetRewardCount();
        objPobble.Show(CookieLook.Jar(data));
        objNotice.Active = boxes > 0;
        txtNotice.Text = boxes.ToString(CultureInfo.InvariantCulture);
        isCounting = !data.IsOver() && (boxes == 0 || progress is > 0 and < 100);
        tag.IsCall = !isCounting;
        if (!isCounting) tag.Text.Term = data.IsOver() ? "Popup_VIPPass_End_Time_Desc" : "Popup_Cookie_Button_Open";
        Sprites.Prefetch(CookieLook.Oven(data));
        Tweens.KillAll(imgSlider);
        if (isAnimating) Tweens.Value(imgSlider.Value, progress, FillSeconds, value => imgSlider.Value = value).On(imgSlider);
        else imgSlider.Value = progress;
        Tick();
    }

    public void OnClick()
    {
        if (!PopupManager.Instance.IsOpendedPopup()) PopupManager.Instance.Open(E_Popup.PopupPobbleCookie);
    }

    /// <summary>An event may begin or end in an open lobby.</summary>
    void Tick()
    {
        if (day != SpecDataManager.Today) Init(isAnimating: false);
        else if (isCounting) GameUtils.SetLocalizedTimeFormat(tag.Text, (long)MNTimer.Until(goalTime));
    }

    /// <summary>Goes on while the button hides.</summary>
    sealed class Ticking : Component, IStart
    {
        DidavezArerurButton Button => (DidavezArerurButton)Object;

        public void Start()
        {
            TickTimeManager.AddEvent(Tick);
            Button.Init(isAnimating: false);
        }

        protected override void OnDestroy() => TickTimeManager.RemoveEvent(Tick);
        void Tick() => Button.Tick();
    }
}
