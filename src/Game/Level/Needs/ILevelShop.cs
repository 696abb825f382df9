using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>What the popups of a level sell besides boosters.</summary>
public interface ILevelShop
{
    /// <summary>Offers coins to a player who lacks this many.</summary>
    void OfferCoins(int missing) { }
    void OfferLives() { }

    /// <summary>
    /// Makes one last offer to a player who gives up. The callback tells whether the player took it. Returns false if there is no such
    /// offer.
    /// </summary>
    bool OfferLastChance(Action<bool> closed) => false;

    /// <summary>Shows offers below a popup that has just opened.</summary>
    /// <param name="grantsMoves">Whether a purchase also lets the player go on with the lost level.</param>
    void ShowOffers(Popup popup, bool grantsMoves) { }
}
