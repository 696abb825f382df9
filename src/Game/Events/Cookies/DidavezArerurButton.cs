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

/// <summary>
/// The lobby's button for the cookie event: how full the jar of cookies is, how long the event lasts, and how many boxes can be opened.
/// </summary>
public sealed class DidavezArerurButton : SideButton, IEventButton
{
    const float FillSeconds = 0.5f;

    readonly CircleGauge imgSlider = new(Side);
    readonly Image objPobble = new("Cookies_Jar1", 58, 58);

    /// <summary>
    /// The event popup's large picture, which is drawn in advance once the lobby is open. Null if nothing is left to draw.
    /// </summary>
    string? ovenToDraw;

    UserPobbleCookieData? data;
    DateTime goalTime;
    int day;
    bool isCounting;

    public DidavezArerurButton()
    {
        Name = "Cookies";
        Picture.Children.Add([new Panel(Look.GoldBadge, Side - 10, Side - 10) { CatchesTouches = false }, imgSlider, objPobble]);
        Components.Add(new Ticking());
        Clicked = Open;
    }

    GameEndInfo.EventType IEventButton.Takes => GameEndInfo.EventType.DidavezArerur;
    public void Count(int coming) => Init(isAnimating: true);
    void IEventButton.CatchUp() => Init(isAnimating: false);

    /// <summary>Updates the button after the event's popup has closed, since the player may have opened boxes there.</summary>
    public static void PobbleCookieInit() => Scenes.Active.GetDown<DidavezArerurButton>(inactiveToo: true)?.Init(isAnimating: false);

    /// <param name="isAnimating">True if the ring fills up gradually, false if it is set at once.</param>
    public void Init(bool isAnimating)
    {
        day = SpecDataManager.Today;
        data = PlayerDataManager.Level < OptionDataManager.PobbleCookieStartLevel ? null : PlayerDataManager.GetCurrentPobbleCookieData();
        Active = data?.GetState() is 0 or 1;
        if (!Active) return;
        goalTime = MNTimer.CookieEnd;
        float progress = data!.GetProgressRate() * 100;
        int boxes = data.GetRewardCount();
        objPobble.Show(CookieLook.Jar(data));
        Notice = boxes > 0 ? boxes.ToString(CultureInfo.InvariantCulture) : null;
        isCounting = !data.IsOver() && (boxes == 0 || progress is > 0 and < 100);
        Caption.IsCall = !isCounting;
        if (!isCounting) Caption.Text.Term = data.IsOver() ? "Popup_VIPPass_End_Time_Desc" : "Popup_Cookie_Button_Open";
        ovenToDraw = CookieLook.Oven(data);
        Tweens.KillAll(imgSlider);
        if (isAnimating) Tweens.Value(imgSlider.Value, progress, FillSeconds, value => imgSlider.Value = value).On(imgSlider);
        else imgSlider.Value = progress;
        Tick();
    }

    static void Open()
    {
        if (!PopupManager.Instance.IsOpendedPopup()) PopupManager.Instance.Open(E_Popup.PopupPobbleCookie);
    }

    /// <summary>
    /// Shows the time that is left. On a new day everything is updated: an event may begin or end while the lobby is open.
    /// </summary>
    void Tick()
    {
        if (day != SpecDataManager.Today) Init(isAnimating: false);
        else if (isCounting) GameUtils.SetLocalizedTimeFormat(Caption.Text, (long)MNTimer.Until(goalTime));
    }

    /// <summary>Updates the button once a second, also while it is hidden.</summary>
    sealed class Ticking : Component, IStart
    {
        DidavezArerurButton Button => (DidavezArerurButton)Object;

        public void Start()
        {
            TickTimeManager.AddEvent(Tick);
            Button.Init(isAnimating: false);
        }

        protected override void OnDestroy() => TickTimeManager.RemoveEvent(Tick);

        void Tick()
        {
            if (Button.ovenToDraw is { } oven) Sprites.Prefetch(oven);
            Button.ovenToDraw = null;
            Button.Tick();
        }
    }
}
