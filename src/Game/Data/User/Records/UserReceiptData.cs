using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>Something from outside the record whose goods it has had. Two records that meet tell by it what one of them lacks.</summary>
public sealed record UserReceiptData : ListedUserData
{
    /// <summary>Of what isn't a purchase so many are kept.</summary>
    const int MostGifts = 40;

    /// <summary>As <see cref="IFromOutside.Key"/> names it.</summary>
    public string key = "";

    /// <summary>Unix seconds.</summary>
    public long received;

    /// <summary>For a purchase these only came with the product's own.</summary>
    public List<UserItemData_Real> goods = [];

    /// <summary>Of a purchase, with its month on the Pacific calendar: a pass lasts as long.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int shop_id, year, month;

    public object GetDictionaryKeyValue() => key;

    public bool Equals(UserReceiptData? other) => key == other?.key;

    public override int GetHashCode() => key.GetHashCode(StringComparison.Ordinal);

    /// <summary>An old gift that isn't among the kept ones any more was one of them.</summary>
    public bool IsKnownTo(List<UserReceiptData> receipts)
    {
        if (receipts.Contains(this)) return true;
        var gifts = receipts.FindAll(static one => one.shop_id == 0);
        return shop_id == 0 && gifts.Count >= MostGifts && received < gifts.Min(static one => one.received);
    }

    public static void Thin(List<UserReceiptData> receipts)
    {
        while (receipts.Count(static one => one.shop_id == 0) > MostGifts)
            receipts.Remove(receipts.Where(static one => one.shop_id == 0).MinBy(static one => one.received)!);
    }
}
