using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

public enum StoreState { Loading, Loaded, Failed }

/// <summary>What a product costs in the player's country.</summary>
public readonly record struct StorePrice(decimal Amount, string Currency, bool IsForSale)
{
    /// <summary>As the player reads it.</summary>
    public string Text => string.Create(Texts.Culture, $"{Amount} {Currency}");
}

/// <summary>A store that sells products for money. It hands out the goods itself; whoever asked it to sell only shows them.</summary>
public interface IStore : ISpecStore
{
    /// <summary>How far the list of products is.</summary>
    StoreState State { get; }
    event Action? StateChanged;

    /// <summary>Another try at the list.</summary>
    void Load();

    /// <summary>Null for what isn't on the list.</summary>
    StorePrice? FindPrice(InAppID product);

    /// <summary>Ends in exactly one of the two calls. At the first the goods are in the player's record.</summary>
    /// <param name="place">Where in the game it was sold.</param>
    /// <param name="extras">What the player gets besides the product's own goods.</param>
    /// <param name="isMore">The player had the whole shop in view, not only its first offers.</param>
    void Buy(InAppID product, string place, Action succeeded, Action failed, IReadOnlyList<(ItemType type, int amount)>? extras = null, bool isMore = false);

    /// <summary>Something was bought, and the buyer knows it.</summary>
    event Action<(InAppID Product, string Place)>? Purchased;
}
