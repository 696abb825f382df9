using System.Globalization;
using System.Text.Json.Serialization;

namespace Velmorra.Data;

/// <summary>
/// The receipt for a purchase, gift or other thing from outside that the player has received in this record. If the player has
/// two records, receipts show what one of them lacks.
/// </summary>
public sealed record UserReceiptData : ListedUserData
{
    /// <summary>
    /// How many receipts are kept for things from team mates, for prizes and for purchases, so that no kind pushes out another.
    /// </summary>
    const int MostFromMates = 60, MostPrizes = 100, MostPurchases = 200;

    /// <summary>
    /// The order by age. Receipts of the same second are ordered by their keys, so that every device forgets the same ones.
    /// </summary>
    static readonly Comparer<UserReceiptData> byAge = Comparer<UserReceiptData>.Create(static (one, other) =>
        one.received != other.received ? one.received.CompareTo(other.received) : string.CompareOrdinal(one.key, other.key));

    /// <summary>The <see cref="IFromOutside.Key"/> of what the player received.</summary>
    public string key = "";

    /// <summary>Unix seconds.</summary>
    public long received;

    /// <summary>What the player received. For a purchase only the extras: the shop table lists the product's own goods.</summary>
    public List<UserItemData_Real> goods = [];

    /// <summary>For a purchase: the product, and the month in US Pacific time. A pass is valid for that month.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public int shop_id, year, month;

    /// <summary>
    /// For a pass that was bought while the clock was behind: the latest time that the clock had shown before, in Unix seconds.
    /// Else 0. See <see cref="PlayerDataManager.HoldsPass"/>.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)] public long latest;

    /// <summary>The day on which the player got a present for coming back, counted from 1970. Null for any other receipt.</summary>
    internal int? ComebackDay => key.Split(':') is ["comeback", _, var text] && int.TryParse(text, CultureInfo.InvariantCulture, out int day) ? day : null;

    public object GetDictionaryKeyValue() => key;

    /// <summary>
    /// The key identifies a receipt. The other values are compared too because the month of a pass changes when a wrong clock is
    /// set right.
    /// </summary>
    public bool Equals(UserReceiptData? other) => (key, year, month, latest) == (other?.key, other?.year, other?.month, other?.latest);

    public override int GetHashCode() => HashCode.Combine(key, year, month, latest);

    public bool IsIn(List<UserReceiptData> receipts) => receipts.Exists(other => other.key == key);

    /// <summary>
    /// Whether a list of receipts contains this one, or must have dropped it: the list keeps a fixed number of each kind, and has
    /// that many newer ones.
    /// </summary>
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

    /// <summary>
    /// How many receipts of this kind are kept. Each kind has a different number, which therefore identifies the kind as well.
    /// </summary>
    int Most => shop_id != 0 ? MostPurchases
        : key.StartsWith("life:", StringComparison.Ordinal) || key.StartsWith("card:", StringComparison.Ordinal) ? MostFromMates : MostPrizes;
}
