namespace Velmorra.Data;

/// <summary>What the design data needs from the store: its products, and the server's keys for them.</summary>
public interface ISpecStore
{
    /// <summary>None when no product has that key.</summary>
    InAppID FindProduct(string? productKey) => InAppID.None;

    /// <summary>Null for a product that the store doesn't know.</summary>
    string? FindKey(InAppID product) => null;
}
