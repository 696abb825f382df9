using Velmorra.Engine.UI;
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

    /// <summary>The offers that lie under a popup.</summary>
    /// <param name="grantsMoves">Whoever takes one may go on playing.</param>
    Rect? Strip(Popup popup, bool grantsMoves) => null;
}
