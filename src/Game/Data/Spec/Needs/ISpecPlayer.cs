namespace Velmorra.Data;

/// <summary>How far the player has come, as far as the design data depends on it.</summary>
public interface ISpecPlayer
{
    int Level => 1;

    /// <summary>Whether the next level to play is a league level.</summary>
    bool PlaysLeague => false;
    int LeagueLevel => 1;

    /// <summary>Cookies that the player has collected in the cookie event; null without a record of it.</summary>
    int? Cookies => null;
}
