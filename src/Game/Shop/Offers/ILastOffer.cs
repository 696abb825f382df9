namespace Velmorra.Shop;

/// <summary>An offer's popup that tells, when it closes, whether the player has bought the offer.</summary>
public interface ILastOffer
{
    /// <summary>
    /// Raised once when the popup has closed, and told whether the player has bought the offer. All listeners are then removed.
    /// </summary>
    event Action<bool>? OnCustomPopupClose;
}
