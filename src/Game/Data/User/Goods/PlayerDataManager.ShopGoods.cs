using System.Globalization;

namespace Velmorra.Data;

/// <summary>Counts how often the player has bought each product. Offers with a limit depend on this.</summary>
public static partial class PlayerDataManager
{
    public static List<UserShopGoodsData> GetShopGoodsData() => Record.user_shop_period_list;

    public static UserShopGoodsData? GetShopGoodsData(int shopId) => Record.user_shop_period_list.Find(goods => goods.shop_id == shopId);

    public static void IncreaseShopGoodsPurchaseCount(int shopId) =>
        UpdateShopGoodsData(shopId, (GetShopGoodsData(shopId)?.purchase_count ?? 0) + 1);

    /// <summary>
    /// Sets how often the player has bought a product in the present sale. When a new sale resets this count, the earlier
    /// purchases are added to <see cref="UserShopGoodsData.earlier_count"/>.
    /// </summary>
    public static void UpdateShopGoodsData(int shopId, int maxCnt)
    {
        string date = SpecNeeds.Calendar.PacificNow.ToString("g", CultureInfo.InvariantCulture);
        if (GetShopGoodsData(shopId) is not { } goods)
        {
            Record.user_shop_period_list.Add(new(shopId, maxCnt, date));
            return;
        }
        goods.earlier_count += Math.Max(0, goods.purchase_count - maxCnt);
        (goods.purchase_count, goods.purchase_datetime) = (maxCnt, date);
    }
}
