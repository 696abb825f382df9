namespace Velmorra.Shop;

/// <summary>The popup that says more than that it is closed.</summary>
public interface ILastOffer
{
    /// <summary>Once for each opening, with whether it was bought. Who listened is forgotten then.</summary>
    event Action<bool>? OnCustomPopupClose;
}
