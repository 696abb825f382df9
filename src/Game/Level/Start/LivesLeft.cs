using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Net;

namespace Velmorra.Level;

/// <summary>Shows on the start button how many lives are left. Levels have no other counter of lives.</summary>
public sealed class LivesLeft : Component, IStart
{
    const float Side = 70;

    readonly Label count = new(Look.Count with { Size = 34 }) { Y = 3 };

    public LivesLeft() => Heart = new("Icon_Life", Side, Side) { KeepsAspect = true, CatchesTouches = false, Components = { this }, Children = { count } };

    public Image Heart { get; }

    /// <summary>Listens to everything that changes the number of lives. Unlimited lives count as an item, and end by the clock.</summary>
    public void Start()
    {
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.LifeChanged, Refresh);
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.ItemChanged, Refresh);
        TickTimeManager.AddEvent(Refresh);
        Refresh();
    }

    protected override void OnDestroy()
    {
        PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.LifeChanged, Refresh);
        PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.ItemChanged, Refresh);
        TickTimeManager.RemoveEvent(Refresh);
    }

    public void Refresh()
    {
        bool isUnlimited = PlayerDataManager.RemainUnlimitedLifeSecond > 0;
        Heart.Show(isUnlimited ? "Icon_LifeUnlimited" : "Icon_Life");
        count.Text = isUnlimited ? "" : PlayerDataManager.Life.ToString(CultureInfo.InvariantCulture);
    }
}
