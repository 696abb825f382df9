namespace Velmorra.Server.Chat;

/// <summary>What the computer's players say, from assets/texts/en/mates.txt: greetings, an empty line, and small talk.</summary>
sealed class MateLines
{
    readonly HashSet<string> openings;

    public MateLines(string assets)
    {
        string[] lines = [.. File.ReadLines(Path.Combine(assets, "texts", "en", "mates.txt")).Where(static line => !line.StartsWith('#'))];
        int end = Array.IndexOf(lines, "");
        (Greetings, Talk) = (lines[..end], lines[(end + 1)..]);
        openings = Greetings.Select(FirstWord).ToHashSet(StringComparer.OrdinalIgnoreCase);
    }

    public string[] Greetings { get; }
    public string[] Talk { get; }

    public bool Greets(string text) => openings.Contains(FirstWord(text));

    static string FirstWord(string text) => string.Concat(text.TrimStart().TakeWhile(char.IsLetter));
}
