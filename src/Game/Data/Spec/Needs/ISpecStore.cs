namespace Velmorra.Data;

/// <summary>The store's products and the server's keys for them.</summary>
public interface ISpecStore
{
    /// <summary>None when no product has that key.</summary>
    InAppID FindProduct(string? productKey) => InAppID.None;

    /// <summary>Null for a product that the store doesn't know.</summary>
    string? FindKey(InAppID product) => null;
}
