using Velmorra.Data;
using Velmorra.Engine.Regional;

namespace Velmorra.UI;

/// <summary>Sales run on some weekdays of the device, and come back with them.</summary>
public static partial class MNTimer
{
    /// <summary>Seconds until the sale that runs today is over; -1 if none does.</summary>
    public static double ShopTimer(int shopId)
    {
        var now = PlayerNeeds.Clock.GetLocalNow();
        if (SaleOn(shopId, now.Date) is { } sale) return (PlayerNeeds.OnDevice(now.Date.AddDays(sale.end_weekday + 1 - SpecDataManager.WeekDay(now.Date))) - now).TotalSeconds;
        return IsAlwaysOnSale(shopId) && SpecDataManager.Instance.GetShopData(shopId) is { } item ? OfferSeconds?.Invoke(item.InAppID) ?? -1 : -1;
    }

    /// <summary>Which of a product's sales runs at a time on the Pacific clock, from 1; -1 for none.</summary>
    public static int CheckShopReset(int shopId, DateTime saveDataTime) =>
        SaleOn(shopId, DayOnDevice(saveDataTime)) is { } sale ? SpecDataManager.Instance.GetShopPeriod(shopId).IndexOf(sale) + 1 : -1;

    /// <summary>Whether the sale in which something was bought is over, be it that it runs again this week. What is always on sale has none.</summary>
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
