using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>Something from outside the record whose goods it has had. Two records that meet tell by it what one of them lacks.</summary>
public sealed record UserReceiptData : ListedUserData
{
    /// <summary>So many of each kind are kept, and none pushes out another kind's.</summary>
    const int MostFromMates = 60, MostPrizes = 100, MostPurchases = 200;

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

    /// <summary>Of a pass that was bought on a clock that was behind: the latest time that had been seen by then. See <see cref="PlayerDataManager.HoldsPass"/>.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public long latest;

    public object GetDictionaryKeyValue() => key;

    /// <summary>Nothing else ever changes.</summary>
    public bool Equals(UserReceiptData? other) => (key, year, month) == (other?.key, other?.year, other?.month);

    public override int GetHashCode() => HashCode.Combine(key, year, month);

    public bool IsIn(List<UserReceiptData> receipts) => receipts.Exists(other => other.key == key);

    /// <summary>An old one that isn't among the kept ones any more was one of them.</summary>
    public bool IsKnownTo(List<UserReceiptData> receipts)
    {
        if (IsIn(receipts)) return true;
        var others = receipts.FindAll(other => other.Most == Most);
        return others.Count >= Most && byAge.Compare(this, others.Min(byAge)) < 0;
    }

    public static void Thin(List<UserReceiptData> receipts)
    {
        foreach (var kind in receipts.ToLookup(static receipt => receipt.Most))
        {
            if (kind.Count() <= kind.Key) continue;
            var oldest = kind.OrderDescending(byAge).ElementAt(kind.Key - 1);
            receipts.RemoveAll(receipt => receipt.Most == kind.Key && byAge.Compare(receipt, oldest) < 0);
        }
    }

    /// <summary>Of this kind; each has another number.</summary>
    int Most => shop_id != 0 ? MostPurchases
        : key.StartsWith("life:", StringComparison.Ordinal) || key.StartsWith("card:", StringComparison.Ordinal) ? MostFromMates : MostPrizes;
}
