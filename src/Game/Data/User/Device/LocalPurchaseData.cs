namespace Velmorra.Data;

/// <summary>How often a product was bought on this device. For offers that return, only the present sale counts.</summary>
public sealed record LocalPurchaseData : ListedUserData
{
    public int shopId;
    public int purchaseCount;

    /// <summary>US Pacific time in the invariant pattern "g".</summary>
    public string? purchaseDatetime;

    public LocalPurchaseData() { }

    public LocalPurchaseData(int shopId, int purchaseCount, string? purchaseDatetime)
    {
        this.shopId = shopId;
        this.purchaseCount = purchaseCount;
        this.purchaseDatetime = purchaseDatetime;
    }

    public object GetDictionaryKeyValue() => shopId;

    public bool Equals(LocalPurchaseData? other) =>
        other is not null && (shopId, purchaseCount) == (other.shopId, other.purchaseCount);

    public override int GetHashCode() => HashCode.Combine(shopId, purchaseCount);
}
