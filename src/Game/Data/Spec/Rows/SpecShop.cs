namespace Velmorra.Data;

/// <summary>A product of the store and what it holds.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecShop
{
    public int id;
    public string? item_name;

    /// <summary>The key under which the server and the store know the product.</summary>
    public string? item_bundle;
    public int reward_group_id;

    /// <summary>In US dollars.</summary>
    public float price;
    public int is_show;

    /// <summary>1 = on sale.</summary>
    public int is_open;

    /// <summary>
    /// 1 for a product with a limit. The game doesn't read this value: the limit is max_purchase_count, or none if that is 0.
    /// </summary>
    public int is_period;
    public int max_purchase_count;
    public string? gatcha_group_id_list;
    public int sale;

    InAppID inAppID;

    /// <summary>The store's product, or None as long as the store doesn't know it.</summary>
    public InAppID InAppID => inAppID != InAppID.None ? inAppID : inAppID = SpecNeeds.Store.FindProduct(item_bundle);
}
