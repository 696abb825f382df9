namespace Velmorra.Shop;

/// <summary>An offer's popup that tells, when it closes, whether the player has bought the offer.</summary>
public interface ILastOffer
{
    /// <summary>Raised once when the popup has closed, with whether the offer was bought. Its listeners are removed then.</summary>
    event Action<bool>? OnCustomPopupClose;
}
