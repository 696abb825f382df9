namespace Velmorra.Data;

/// <summary>
/// How often the player has bought a product, on any device. For offers that return, the count is only for the present sale.
/// </summary>
public sealed record UserShopGoodsData : ListedUserData
{
    public int shop_id;
    public int purchase_count;

    /// <summary>Purchases in all earlier sales.</summary>
    public int earlier_count;

    /// <summary>US Pacific time in the invariant pattern "g".</summary>
    public string? purchase_datetime;

    public UserShopGoodsData() { }

    public UserShopGoodsData(int shop_id, int purchase_count, string? purchase_datetime)
    {
        this.shop_id = shop_id;
        this.purchase_count = purchase_count;
        this.purchase_datetime = purchase_datetime;
    }

    public object GetDictionaryKeyValue() => shop_id;

    public bool Equals(UserShopGoodsData? other) =>
        other is not null && (shop_id, purchase_count, earlier_count) == (other.shop_id, other.purchase_count, other.earlier_count);

    public override int GetHashCode() => HashCode.Combine(shop_id, purchase_count, earlier_count);
}
