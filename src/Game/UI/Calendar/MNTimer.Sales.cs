using Velmorra.Data;
using Velmorra.Engine.Regional;

namespace Velmorra.UI;

/// <summary>Sales of products. They run on certain days of every week, by the clock of the device.</summary>
public static partial class MNTimer
{
    /// <summary>Seconds until today's sale of a product is over, or the offer that sells it; -1 if there is neither.</summary>
    public static double ShopTimer(int shopId)
    {
        var now = PlayerNeeds.Clock.GetLocalNow();
        if (SaleOn(shopId, now.Date) is { } sale)
            return (PlayerNeeds.OnDevice(now.Date.AddDays(sale.end_weekday + 1 - SpecDataManager.WeekDay(now.Date))) - now).TotalSeconds;
        return IsAlwaysOnSale(shopId) && SpecDataManager.Instance.GetShopData(shopId) is { } item ? OfferSeconds?.Invoke(item.InAppID) ?? -1 : -1;
    }

    /// <summary>
    /// The number of the weekly sale of a product that runs at the given Pacific time. The sales of a week count from 1. Without a sale it
    /// is -1.
    /// </summary>
    public static int CheckShopReset(int shopId, DateTime saveDataTime) =>
        SaleOn(shopId, DayOnDevice(saveDataTime)) is { } sale ? SpecDataManager.Instance.GetShopPeriod(shopId).IndexOf(sale) + 1 : -1;

    /// <summary>
    /// Whether the sale in which a product was bought is over, even if the same sale runs again in a new week. False for products that are
    /// always on sale.
    /// </summary>
    public static bool isResetShop(int shopId, DateTime saveDataTime)
    {
        if (IsAlwaysOnSale(shopId)) return false;
        int sale = CheckShopReset(shopId, saveDataTime);
        return sale == -1 || sale != CheckShopReset(shopId, Now) || Monday(saveDataTime) != Monday(Now);
    }

    static SpecShopPeriod? SaleOn(int shopId, DateTime day)
    {
        int weekDay = SpecDataManager.WeekDay(day);
        return SpecDataManager.Instance.FindShopPeriod(shopId, weekDay, weekDay);
    }

    static bool IsAlwaysOnSale(int shopId) => SpecDataManager.Instance.FindShopPeriod(shopId) == null;

    static DateTime Monday(DateTime pacific)
    {
        var day = DayOnDevice(pacific);
        return day.AddDays(1 - SpecDataManager.WeekDay(day));
    }

    static DateTime DayOnDevice(DateTime pacific) =>
        TimeZoneInfo.ConvertTime(DateTime.SpecifyKind(pacific, DateTimeKind.Unspecified), PacificTime.Zone, PlayerNeeds.Clock.LocalTimeZone).Date;
}
