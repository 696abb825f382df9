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

    /// <summary>Place under the popup before a level, and so on: from 10 for everybody, lower only for who has bought it before.</summary>
    public int ready_candidate;
    public int continue_candidate;
    public int fail_candidate;
    public int morelives_candidate;
}
