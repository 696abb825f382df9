namespace Velmorra.Data;

/// <summary>What the design data needs to know about the player's progress.</summary>
public interface ISpecPlayer
{
    int Level => 1;

    /// <summary>Whether the next level to play is a league level.</summary>
    bool PlaysLeague => false;
    int LeagueLevel => 1;

    /// <summary>Cookies that the player has collected in the cookie event; null without a record of it.</summary>
    int? Cookies => null;
}
