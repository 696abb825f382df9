namespace Velmorra.Data;

/// <summary>The store, as far as the player's record needs it.</summary>
public interface IPlayerStore
{
    /// <summary>Hands out the goods of purchases that were paid for and never reached the player.</summary>
    void GrantLeftovers() { }
}
