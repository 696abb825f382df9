namespace Velmorra.Teams;

/// <summary>The player has bought the pass, which holds something for each mate. This stands in <see cref="Data.Dues"/> until the team has heard of it.</summary>
public sealed class PassNews;
