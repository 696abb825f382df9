namespace Velmorra.Data;

/// <summary>Where an offer stands for players of one spending tier.</summary>
[GenerateSpecDataJsonConverter]
public sealed class SpecShopPromotion
{
    public int id;
    public int pu_tier;
    public int shop_id;

    /// <summary>The offer's place in the whole shop; 0 hides it there.</summary>
    public int priority;

    /// <summary>
    /// The offer's place in the short shop, which opens when coins are missing: 1 to 9 in its carousel, from 10 on in its list; 0 for none.
    /// </summary>
    public int fold_priority;
    public int is_popular;

    /// <summary>
    /// The offer's place in the strip below four popups: before a level, to continue a lost level, after a loss, and for more lives. 0: not
    /// shown there. 1 to 9: shown only to players who have bought the offer lately. From 10 on: shown to everybody.
    /// </summary>
    public int ready_candidate;
    public int continue_candidate;
    public int fail_candidate;
    public int morelives_candidate;
}
