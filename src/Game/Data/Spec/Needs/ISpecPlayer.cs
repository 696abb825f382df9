namespace Velmorra.Data;

/// <summary>Where the player stands, from the player's record.</summary>
public interface ISpecPlayer
{
    int Level => 1;

    /// <summary>Whether the next level to play is a league level.</summary>
    bool PlaysLeague => false;
    int LeagueLevel => 1;

    /// <summary>Collected in the cookie event; null without a record of it.</summary>
    int? Cookies => null;
}
