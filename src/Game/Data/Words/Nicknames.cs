namespace Velmorra.Data;

/// <summary>
/// What a player may be called: English letters only. The game checks a name while it is typed, and the server checks it again.
/// </summary>
public static class Nicknames
{
    public const int MaxLength = 14;

    /// <summary>What players are called who haven't chosen a name. Nobody can choose it, or the game would go on asking them.</summary>
    public const string Unnamed = "Player";

    public static bool Takes(char letter) => char.IsAsciiLetter(letter);

    public static bool IsAllowed(string? name) =>
        name is { Length: > 0 and <= MaxLength } and not Unnamed && name.All(Takes) && !BadWords.AreIn(name);
}
