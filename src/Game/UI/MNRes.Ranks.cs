namespace Velmorra.UI;

/// <summary>What rankings show beside names.</summary>
public static partial class MNRes
{
    public const int LogoCount = 12;

    /// <summary>The crest of a team. Who has none, or one of a later version, has an empty one.</summary>
    /// <param name="idx">From 0.</param>
    public static string GetLogoSprite(int idx) => idx is >= 0 and < LogoCount ? $"Team_Logo{idx + 1}" : "Team_NoLogo";

    /// <summary>For the first three.</summary>
    public static string GetMedalSprite(int rank) => $"Medal_{Math.Clamp(rank, 1, 3)}";
}
