using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>How many attempts are left, on the way into the next one. Levels have no other counter of lives.</summary>
sealed class LivesLeft : Component, IStart
{
    const float Side = 70;

    readonly Label count = new(Look.Count with { Size = 34 }) { Y = 3 };

    public LivesLeft() => Heart = new("Icon_Life", Side, Side) { KeepsAspect = true, CatchesTouches = false, Components = { this }, Children = { count } };

    public Image Heart { get; }

    public void Start()
    {
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.LifeChanged, Refresh);
        Refresh();
    }

    protected override void OnDestroy() => PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.LifeChanged, Refresh);

    public void Refresh()
    {
        bool isUnlimited = PlayerDataManager.RemainUnlimitedLifeSecond > 0;
        Heart.Show(isUnlimited ? "Icon_LifeUnlimited" : "Icon_Life");
        count.Text = isUnlimited ? "" : PlayerDataManager.Life.ToString(CultureInfo.InvariantCulture);
    }
}
