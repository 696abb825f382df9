using System.Globalization;

namespace Velmorra.Data;

/// <summary>Purchases on this device. They decide which offers the player sees.</summary>
public static partial class LocalUserDataManager
{
    public static LocalPurchaseData? GetShopPurchaseData(int shopId) => DataOfServer.localPurchaseList.Find(purchase => purchase.shopId == shopId);

    public static void IncreaseShopPurchaseCount(int shopId)
    {
        var history = WritableDataOfServer().purchaseHistory;
        Array.Copy(history, 0, history, 1, history.Length - 1);
        history[0] = shopId;
        UpdateShopPurchaseData(shopId, (GetShopPurchaseData(shopId)?.purchaseCount ?? 0) + 1);
    }

    public static void UpdateShopPurchaseData(int shopId, int maxCnt)
    {
        var purchases = WritableDataOfServer().localPurchaseList;
        string date = SpecNeeds.Calendar.PacificNow.ToString("g", CultureInfo.InvariantCulture);
        if (GetShopPurchaseData(shopId) is { } purchase) (purchase.purchaseCount, purchase.purchaseDatetime) = (maxCnt, date);
        else purchases.Add(new(shopId, maxCnt, date));
        SaveLocalUserData();
    }

    /// <summary>
    /// The product that the player has bought more than once lately; 0 for none. The range is the number of last purchases that count.
    /// </summary>
    public static int GetDuplicatedShopId(int range)
    {
        var met = new HashSet<int>();
        return DataOfServer.purchaseHistory.Take(range).FirstOrDefault(shopId => !met.Add(shopId));
    }

    public static int GetLastPurchaseShopId() => DataOfServer.purchaseHistory[0];
}
