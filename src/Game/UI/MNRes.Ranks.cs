namespace Velmorra.UI;

/// <summary>The pictures that rankings show beside names.</summary>
public static partial class MNRes
{
    public const int LogoCount = 12;

    /// <summary>
    /// The picture of a team's crest. This is an empty crest if the team has none, or if this version of the game doesn't know the crest.
    /// </summary>
    /// <param name="idx">The number of the crest, from 0.</param>
    public static string GetLogoSprite(int idx) => idx is >= 0 and < LogoCount ? $"Team_Logo{idx + 1}" : "Team_NoLogo";

    /// <summary>The medal for one of the first three ranks.</summary>
    public static string GetMedalSprite(int rank) => $"Medal_{Math.Clamp(rank, 1, 3)}";
}
