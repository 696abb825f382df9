namespace Velmorra.Teams;

/// <summary>
/// A reminder to tell the team about the gifts of the player's pass. <see cref="Data.Dues"/> keeps it until the team knows.
/// </summary>
public sealed class PassNews;
