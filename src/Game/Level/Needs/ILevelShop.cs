using Velmorra.Framework;

namespace Velmorra.Level;

/// <summary>What the popups of a level sell besides boosters.</summary>
public interface ILevelShop
{
    /// <summary>The player lacks so many coins.</summary>
    void OfferCoins(int missing) { }
    void OfferLives() { }

    /// <summary>One last offer to a player who gives up. It tells whether it was taken; false if there is none.</summary>
    bool OfferLastChance(Action<bool> closed) => false;

    /// <summary>Puts what is offered under a popup that has just opened.</summary>
    /// <param name="grantsMoves">Whoever takes it may go on playing.</param>
    void ShowOffers(Popup popup, bool grantsMoves) { }
}
