/*
 * Sorts the arguments into words and named values once, in the constructor; the other methods only
 * read them. A missing word raises an ArgumentException, while a missing name gives null or the
 * caller's default. Numbers are read with a dot, whatever the system's language.
 */
using System.Globalization;

namespace Velmorra.Gallery;

/// <summary>What stands on the command line: plain words, and --name value pairs.</summary>
sealed class Options
{
    readonly Dictionary<string, string> named = [];

    public Options(string[] args)
    {
        // A name takes the next argument whatever it looks like, and the last value of a repeated
        // name wins.
        for (int i = 0; i < args.Length; i++)
            if (!args[i].StartsWith("--", StringComparison.Ordinal)) Words.Add(args[i]);
            else if (i + 1 < args.Length) named[args[i][2..]] = args[++i];
            else throw new ArgumentException($"{args[i]} needs a value");
    }

    public List<string> Words { get; } = [];

    public string Word(int index, string what) => index < Words.Count ? Words[index] : throw new ArgumentException($"{what} is missing");

    public float? Number(string name) => named.TryGetValue(name, out string? text) ? float.Parse(text, CultureInfo.InvariantCulture) : null;

    public string? Text(string name) => named.GetValueOrDefault(name);

    public (int Width, int Height) Size(string name, int width, int height)
    {
        if (!named.TryGetValue(name, out string? text)) return (width, height);
        var parts = text.Split('x');
        return (int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture));
    }
}
