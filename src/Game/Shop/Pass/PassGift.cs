namespace Velmorra.Shop;

/// <summary>The state of a gift on the pass's track.</summary>
public enum PassGift
{
    /// <summary>The gift's level isn't reached yet.</summary>
    Ahead,

    /// <summary>The gift's level is reached, but the gift is only for owners of the pass.</summary>
    Locked,
    Claimable,
    Claimed,

    /// <summary>There is nothing to take: the level has no such gift, or the month is over.</summary>
    None,
}
