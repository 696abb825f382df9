namespace Velmorra.Data;

/// <summary>A product that was paid for, and whose goods this record has had. Two records that meet tell by it what one of them lacks.</summary>
public sealed record UserPurchaseData : ListedUserData
{
    /// <summary>Drawn when it was paid for.</summary>
    public long id;
    public int shop_id;

    /// <summary>What came with the product's own goods.</summary>
    public List<SpecReward> extras = [];

    /// <summary>Of the Pacific calendar when the goods were handed out: a pass lasts as long.</summary>
    public int year, month;

    public object GetDictionaryKeyValue() => id;

    public bool Equals(UserPurchaseData? other) => id == other?.id;

    public override int GetHashCode() => id.GetHashCode();
}
