using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.UI;

/// <summary>
/// The counter of lives: how many there are, and the time until the next. While lives are unlimited, it shows for how long.
/// </summary>
public sealed class HeartPanel(Action openMoreLives, Action getNotification) : Component, IStart
{
    readonly CounterFrame frame = new("Icon_Life");
    readonly Label textHeart = new(Look.Count with { Size = 34 }) { Y = 3 };
    readonly Panel pnNoti =
        new(Look.RedBadge, CounterFrame.PlusSize, CounterFrame.PlusSize) { Anchors = Anchors.Right, X = -4, CatchesTouches = false, Active = false };
    readonly Label txtNoti = new(Look.Count with { Size = 22 }) { Anchors = Anchors.Fill };
    Action? more;
    int held;

    /// <summary>Tells how many hearts from the player's team wait to be taken.</summary>
    public Func<int> TeamHearts { get; set; } = static () => 0;

    /// <param name="openMoreLives">Offers lives to a player who lacks some.</param>
    /// <param name="getNotification">
    /// Rewards a player who agrees to reminders. The player is asked about them before lives are offered.
    /// </param>
    public static Rect Build(Action openMoreLives, Action getNotification)
    {
        var panel = new HeartPanel(openMoreLives, getNotification);
        panel.frame.Picture.Children.Add(panel.textHeart);
        panel.frame.Children.Add(panel.pnNoti);
        panel.pnNoti.Children.Add(panel.txtNoti);
        panel.frame.Components.Add(panel);
        return panel.frame;
    }

    public void Start()
    {
        TickTimeManager.AddEvent(Tick);
        Tick();
    }

    protected override void OnDestroy() => TickTimeManager.RemoveEvent(Tick);

    /// <summary>
    /// Shows this many seconds of unlimited lives less than the player has, while they still fly to the counter. After they have landed,
    /// call this with a negative number.
    /// </summary>
    public void Hold(int seconds)
    {
        if (seconds == 0) return;
        held = Math.Max(0, held + seconds);
        Tick();
    }

    public void Tick()
    {
        long unlimited = PlayerDataManager.RemainUnlimitedLifeSecond - held;
        bool isShort = unlimited <= 0 && PlayerDataManager.Life < PlayerDataManager.SeasonPassMoreLife();
        frame.Picture.Show(unlimited > 0 ? "Icon_LifeUnlimited" : "Icon_Life");
        textHeart.Text = unlimited > 0 ? "" : PlayerDataManager.Life.ToString(CultureInfo.InvariantCulture);
        if (unlimited > 0) GameUtils.SetLocalizedTimeFormat(frame.Number, unlimited);
        else if (isShort) GameUtils.SetLocalizedTimeFormat(frame.Number, Math.Max(1, PlayerDataManager.RemainLifeRecoverSecond));
        else frame.Number.Term = "Lives_Full";
        int waiting = TeamHearts();
        // If the player lacks lives, the number of hearts from the team covers the plus. If not, there is no plus, but a tap still leads to
        // these hearts.
        if (pnNoti.Active = isShort && waiting > 0) GameUtils.GetThousandCommaText(txtNoti, waiting);
        more ??= OpenPopupSetting;
        if (!isShort && waiting > 0) frame.NoMore = more;
        else frame.More = isShort ? more : null;
    }

    void OpenPopupSetting()
    {
        if (!PopupNotifications.OpenForLives(getNotification, openMoreLives)) openMoreLives();
    }
}
