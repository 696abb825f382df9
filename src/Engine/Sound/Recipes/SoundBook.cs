/*
 * Parses text into named recipes, materials and songs, and renders them to samples on request. A
 * heading line makes Define register a new definition; the indented lines below go to that
 * definition, which can look up earlier ones in this book. Rendering starts from a name in these
 * dictionaries, so reading must come first.
 */
namespace Velmorra.Engine.Sound;

/// <summary>
/// All sounds and music that a folder of text files describes. Files are read in the order of their names; a definition may refer only to
/// those above it or in earlier files.
/// </summary>
public sealed class SoundBook
{
    internal Dictionary<string, Material> Materials { get; } = [];
    internal Dictionary<string, Recipe> Recipes { get; } = [];
    internal Dictionary<string, Song> Songs { get; } = [];

    /// <summary>The ids of effects.</summary>
    public IEnumerable<string> Sounds => from recipe in Recipes.Values where recipe.IsHeard select recipe.Name;

    /// <summary>The ids of pieces of music.</summary>
    public IEnumerable<string> Music => Songs.Keys;

    public static SoundBook Read(string folder)
    {
        var book = new SoundBook();
        // Ordinal order compares character codes, so 10.txt is read before 2.txt.
        foreach (string? file in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal))
            book.Read(Path.GetFileName(file), File.ReadAllLines(file));
        return book;
    }

    public void Read(string file, IEnumerable<string> lines)
    {
        // Starts empty for each file, so a definition can't continue from one file into the next.
        Definition? current = null;
        Words? heading = null;
        int number = 0;
        foreach (string line in lines)
        {
            var words = new Words(file, ++number, line);
            if (words.AtEnd) continue;
            string keyword = words.Next("a word");
            if (words.Indented)
            {
                if (current is null) throw words.Error("an indented line needs a sound, a material or music above it");
                current.Read(keyword, words, this);
            }
            else
            {
                // The definition above ends here. What it lacks has no line of its own, so the
                // error points at its heading.
                RequireComplete(current, heading);
                current = Define(keyword, words);
                heading = words;
            }
            // Next also moves the error's column to the surplus word.
            if (!words.AtEnd) throw words.Error($"'{words.Next("")}' is not expected here");
        }
        RequireComplete(current, heading);
    }

    /// <summary>Makes one sound or piece of music, finished as it is heard in the game.</summary>
    public float[] Make(string name) => Samples.Unpack(Songs.ContainsKey(name) ? MakeMusic(name).Stereo : SoundMaker.Make(Recipes[name]));

    internal short[][] MakeTakes(string name) => [.. Enumerable.Range(0, Recipes[name].Takes).Select(take => SoundMaker.Make(Recipes[name], take))];

    internal SongMaker.Music MakeMusic(string name, CancellationToken cancelled = default) => SongMaker.Make(Songs[name], cancelled);

    Definition Define(string keyword, Words words)
    {
        string name = words.Next("a name");
        // The three kinds share one set of names, since Make is given a name without its kind.
        if (Recipes.ContainsKey(name) || Songs.ContainsKey(name) || Materials.ContainsKey(name))
            throw words.Error($"there is a '{name}' already");
        // The entry exists before its own lines are read, so Recipe.Copy has to reject a recipe
        // that names itself.
        return keyword switch
        {
            "sound" => Recipes[name] = new Recipe(name, isHeard: true),
            "timbre" => Recipes[name] = new Recipe(name, isHeard: false),
            "music" => Songs[name] = new Song(name),
            "material" => Materials[name] = new Material(name),
            _ => throw words.Error($"'{keyword}' is none of sound, timbre, music, material"),
        };
    }

    static void RequireComplete(Definition? definition, Words? heading)
    {
        // The heading is set together with the current definition, so it can't be null here.
        if (definition?.Lacks is { } missing) throw heading!.Error($"'{definition.Name}' needs {missing}");
    }
}
