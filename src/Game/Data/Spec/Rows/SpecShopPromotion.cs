namespace Velmorra.Data;

/// <summary>Where an offer stands for players of one spending tier.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecShopPromotion
{
    public int id;
    public int pu_tier;
    public int shop_id;

    /// <summary>Place in the shop; 0 hides it.</summary>
    public int priority;

    /// <summary>1 to 9: place in the rolling promotion; from 10: in the folded shop.</summary>
    public int fold_priority;
    public int is_popular;
    public int ready_candidate;
    public int continue_candidate;
    public int fail_candidate;
    public int morelives_candidate;
}
