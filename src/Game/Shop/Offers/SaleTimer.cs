using Modules;
using Velmorra.Data;
using Velmorra.Net;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>How long a sale still lasts.</summary>
public sealed class SaleTimer(bool isSmall = false) : TimeTag(isSmall)
{
    public InAppID Product
    {
        get;
        set
        {
            field = value;
            if (IsRunning) Tick();
        }
    }

    /// <summary>Updates the time once a second, as long as the timer is visible.</summary>
    protected override void OnRunningChanged()
    {
        TickTimeManager.RemoveEvent(Tick);
        if (!IsRunning) return;
        TickTimeManager.AddEvent(Tick);
        Tick();
    }

    void Tick() => GameUtils.SetLocalizedTimeFormat(Text, SpecDataManager.Instance.GetShopData(Product) is { } sold ? (long)MNTimer.ShopTimer(sold.id) : 0);
}
