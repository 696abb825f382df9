namespace Velmorra.Data;

/// <summary>Where products are sold.</summary>
public interface IPlayerStore
{
    /// <summary>Hands out what was paid for and the player doesn't have.</summary>
    void GrantLeftovers() { }
}
