namespace Velmorra.Teams;

/// <summary>
/// The player has bought the pass, which holds a gift for each member of the team. This is kept in <see cref="Data.Dues"/> until the team
/// knows.
/// </summary>
public sealed class PassNews;
