namespace Velmorra.Shop;

/// <summary>How far the player is with a gift of the track.</summary>
public enum PassGift
{
    /// <summary>The gift's level isn't reached yet.</summary>
    Ahead,

    /// <summary>The gift's level is reached, but the gift is only for owners of the pass.</summary>
    Locked,
    Claimable,
    Claimed,

    /// <summary>Nothing can be taken now.</summary>
    None,
}
