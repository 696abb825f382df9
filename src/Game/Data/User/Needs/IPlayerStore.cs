namespace Velmorra.Data;

/// <summary>What the player's record needs from the store.</summary>
public interface IPlayerStore
{
    /// <summary>Hands out the goods of purchases that were paid for and never reached the player.</summary>
    void GrantLeftovers() { }
}
