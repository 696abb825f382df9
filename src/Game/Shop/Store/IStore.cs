using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

public enum StoreState { Loading, Loaded, Failed }

/// <summary>What a product costs in the player's country.</summary>
public readonly record struct StorePrice(decimal Amount, string Currency, bool IsForSale)
{
    /// <summary>The price as the player sees it, like "4.99 USD".</summary>
    public string Text => string.Create(Texts.Culture, $"{Amount} {Currency}");
}

/// <summary>A store that sells products for money. The store itself gives the player the goods; its callers only show them.</summary>
public interface IStore : ISpecStore
{
    /// <summary>Whether the store's list of products is loaded.</summary>
    StoreState State { get; }
    event Action? StateChanged;

    /// <summary>Tries again to load the list of products.</summary>
    void Load();

    /// <summary>The price of a product. Null if it isn't on the store's list.</summary>
    StorePrice? FindPrice(InAppID product);

    /// <summary>
    /// Sells a product. In the end exactly one of the two callbacks is called. When "succeeded" is called, the player already has the
    /// goods.
    /// </summary>
    /// <param name="place">Where in the game the product is sold, as reports name it.</param>
    /// <param name="extras">What the player gets besides the product's own goods.</param>
    /// <param name="isMore">The player had the whole shop in view, not only its first offers.</param>
    void Buy(InAppID product, string place, Action succeeded, Action failed, IReadOnlyList<(ItemType type, int amount)>? extras = null, bool isMore = false);

    /// <summary>Raised after each purchase, once the caller of Buy has been told.</summary>
    event Action<(InAppID Product, string Place)>? Purchased;
}
