using Velmorra.Engine.Storage;
using Velmorra.Server.Teams;

namespace Velmorra.Server.Chat;

/// <summary>
/// What bots say in the chat and what they understand, from assets/texts/LANGUAGE/mates.json. Bots speak English. The server also sends the
/// name of each line, so that the game can translate it.
/// </summary>
sealed class MateLines
{
    /// <summary>
    /// The maximum length of a text that counts as a greeting, a goodbye or thanks. Longer texts are about something else.
    /// </summary>
    const int LongestSmallTalk = 40;

    readonly Dictionary<string, string> lines;
    readonly Dictionary<Deed, string[]> heard;

    public MateLines(string assets)
    {
        string[] files = Directory.GetFiles(Path.Combine(assets, "texts"), "mates.json", SearchOption.AllDirectories);
        lines = Read(Path.Combine(assets, "texts", "en", "mates.json"));
        var languages = files.Select(Read).ToList();
        heard = new Dictionary<Deed, string> { [Deed.Gladly] = "Thanks", [Deed.Bye] = "Bye", [Deed.Greet] = "Hello" }
            .ToDictionary(static word => word.Key,
                word => languages.SelectMany(language => language[$"Mate_Hears_{word.Value}"].Split(' ')).Distinct().ToArray());
    }

    /// <summary>The names of all lines for an occasion.</summary>
    public IEnumerable<string> For(Deed deed) => lines.Keys.Where(term => term.StartsWith($"Mate_{deed}_", StringComparison.Ordinal));

    /// <summary>The names of the lines that begin a conversation.</summary>
    public IEnumerable<string> Openings => For(Deed.Talk).Where(static term => term.EndsWith("_1", StringComparison.Ordinal));

    public bool Has(string term) => lines.ContainsKey(term);

    public string Text(string term, string name = "", int count = 0) =>
        lines[term].Replace("{Name}", name, StringComparison.Ordinal).Replace("{Count}", $"{count}", StringComparison.Ordinal);

    /// <summary>
    /// The kind of answer that a bot gives to a text. If the bot doesn't understand the text, the answer only shows that the text was
    /// heard.
    /// </summary>
    public Deed Answer(string text) =>
        text.Length > LongestSmallTalk ? Deed.Hear
            : heard.Where(words => words.Value.Any(word => Holds(text, word))).Select(static words => (Deed?)words.Key).FirstOrDefault() ?? Deed.Hear;

    /// <summary>
    /// Whether a text contains a word. A word in Latin letters has to stand alone. In other scripts, there may be no spaces between words.
    /// </summary>
    static bool Holds(string text, string word)
    {
        int at = text.IndexOf(word, StringComparison.OrdinalIgnoreCase);
        if (at < 0 || !IsLatin(word[0])) return at >= 0;
        int end = at + word.Length;
        return (at == 0 || !char.IsLetter(text[at - 1])) && (end == text.Length || !char.IsLetter(text[end]));
    }

    static bool IsLatin(char letter) => letter < '\u0250';

    static Dictionary<string, string> Read(string file) => Json.Read<Dictionary<string, string>>(File.ReadAllBytes(file))!;
}
