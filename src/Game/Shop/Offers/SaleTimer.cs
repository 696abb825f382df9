using Modules;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>How long a sale still lasts, and a clock beside it if there is room.</summary>
public sealed class SaleTimer : Panel
{
    readonly Label txtTimer;

    public SaleTimer(bool isSmall = false) : base(Look.Toast, isSmall ? 112 : 182, isSmall ? 36 : 50)
    {
        CatchesTouches = false;
        Children.Add(txtTimer = new(Look.Headline with { Size = isSmall ? 20 : 26, Fill = Color.White }) { Anchors = Anchors.Fill, Margins = new(isSmall ? 6 : 46, 4, isSmall ? 6 : 14, 4) });
        if (!isSmall) Children.Add(new Image("Icon_Clock", 46, 46) { Anchors = Anchors.Left, X = 26, Y = 1 });
    }

    public InAppID Product
    {
        get;
        set
        {
            field = value;
            if (IsRunning) Tick();
        }
    }

    /// <summary>Once a second, as long as it is seen.</summary>
    protected override void OnRunningChanged()
    {
        TickTimeManager.RemoveEvent(Tick);
        if (!IsRunning) return;
        TickTimeManager.AddEvent(Tick);
        Tick();
    }

    void Tick() => GameUtils.SetLocalizedTimeFormat(txtTimer, SpecDataManager.Instance.GetShopData(Product) is { } sold ? (long)MNTimer.ShopTimer(sold.id) : 0);
}
