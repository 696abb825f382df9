using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>Something from outside the record whose goods it has had. Two records that meet tell by it what one of them lacks.</summary>
public sealed record UserReceiptData : ListedUserData
{
    /// <summary>Of what isn't a purchase so many are kept.</summary>
    const int MostGifts = 60;

    /// <summary>Several may come in one second, of which every device has to forget the same.</summary>
    static readonly Comparer<UserReceiptData> byAge = Comparer<UserReceiptData>.Create(static (one, other) =>
        one.received != other.received ? one.received.CompareTo(other.received) : string.CompareOrdinal(one.key, other.key));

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
        var gifts = receipts.FindAll(IsGift);
        return IsGift(this) && gifts.Count >= MostGifts && byAge.Compare(this, gifts.Min(byAge)) < 0;
    }

    public static void Thin(List<UserReceiptData> receipts)
    {
        while (receipts.Count(IsGift) > MostGifts) receipts.Remove(receipts.Where(IsGift).Min(byAge)!);
    }

    static bool IsGift(UserReceiptData receipt) => receipt.shop_id == 0;
}
