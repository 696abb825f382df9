using System.Globalization;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// "teach Swap at 0.8" with a picture of the board below: an arrow swaps its cell, "o" is tapped, "x" waits for any touch,
/// "*" only lights up. The word names the text, the number its height on the screen.
/// </summary>
static class TaughtMove
{
    const string Signs = "^v<>ox";
    static readonly Int2[] ways = [(0, 1), (0, -1), (-1, 0), (1, 0)];

    /// <summary>Turns the entry into a tutorial step as the level's record holds it.</summary>
    public static string ToRecord(LevelEntry entry, LevelBoard board)
    {
        var words = entry.Text.Split(' ');
        if (words is not [var name, "at", var height] || !name.All(char.IsLetterOrDigit)
            || !float.TryParse(height, CultureInfo.InvariantCulture, out float anchor) || anchor is < 0 or > 1)
            throw entry.Wrong("a text's name and its height from 0 to 1, as in \"teach Swap at 0.8\"");

        var picture = new CellPicture(entry);
        if (picture.Size != board.Size || picture.Places.Any(place => board.Has(place) != (picture[place] != ' ')))
            throw entry.Wrong("the picture of a taught move has the board's shape");
        if (picture.Places.FirstOrDefault(place => !(Signs + ".* ").Contains(picture[place]), (-1, -1)) is { X: >= 0 } odd)
            throw new LevelTextException(picture.LineOf(odd), $"'{picture[odd]}' teaches nothing; there are {Signs} and *");
        if (picture.Places.Where(place => Signs.Contains(picture[place])).ToList() is not [var start])
            throw entry.Wrong($"one cell shows the move: {Signs}");

        int move = Signs.IndexOf(picture[start]);
        var lit = picture.Places.Where(place => picture[place] is '*').Append(start);
        if (move < ways.Length)
        {
            if (!board.Has(start + ways[move])) throw new LevelTextException(picture.LineOf(start), "the arrow points to no cell");
            lit = lit.Append(start + ways[move]).Distinct();
        }
        var type = (TutorialInfo.MoveType)move;
        return string.Create(CultureInfo.InvariantCulture, $"{string.Join(':', lit.Select(Text))}-{Text(start)}-{type}-{name}-{anchor}");
    }

    static string Text(Int2 place) => string.Create(CultureInfo.InvariantCulture, $"{place.X},{place.Y}");
}
