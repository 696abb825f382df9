/*
 * Turns a level text into the record GameJsonData. Parse splits the text into entries and checks
 * their keywords before it reads any, because One takes the first entry without asking whether
 * there is one. The legend is filled before the board that is built with it, and colours and drops
 * before the board's record is made from them. Goals come last, since their limits are worked out
 * from a map built on the record filled so far.
 */
using System.Globalization;

namespace Module_3Match;

/// <summary>
/// Levels as people write them: a picture of the board and a few words, in assets/levels/001.txt and so on. The build
/// turns them into the records that the game loads.
/// </summary>
public static class LevelTextFile
{
    /// <summary>
    /// The order matters: the first Needed words must stand in each level text, so a new optional
    /// keyword belongs behind "board".
    /// </summary>
    static readonly string[] keywords = ["moves", "colours", "goals", "board", "drops", "legend", "difficulty", "teach"];
    const int Needed = 4;

    /// <summary>
    /// NumberStyles.None takes digits only, without sign or spaces. "001" gives 1, while "000"
    /// fails because the number must be above 0.
    /// </summary>
    public static GameJsonData Read(string path) =>
        int.TryParse(Path.GetFileNameWithoutExtension(path), NumberStyles.None, CultureInfo.InvariantCulture, out int id) && id > 0
            ? Parse(id, File.ReadAllText(path)) : throw new LevelTextException(1, "the file's name is the level's number");

    public static GameJsonData Parse(int id, string text)
    {
        var entries = LevelEntry.Split(text);
        foreach (var entry in entries)
        {
            if (!keywords.Contains(entry.Keyword)) throw entry.Wrong($"\"{entry.Keyword}\" is none of {string.Join(", ", keywords)}");
            if (entry.Keyword != "teach" && All(entry.Keyword).First() != entry) throw entry.Wrong($"\"{entry.Keyword}\" stands there twice");
        }
        if (keywords[..Needed].FirstOrDefault(keyword => !All(keyword).Any()) is { } missing)
            throw new LevelTextException(1, $"\"{missing}\" is missing");

        var legend = new LevelLegend();
        var drops = new LevelDrops();
        foreach (var entry in All("legend")) legend.Add(entry);
        foreach (var entry in All("colours")) drops.AddColours(entry);
        foreach (var entry in All("drops")) drops.AddDrops(entry);
        var board = new LevelBoard(One("board"), legend);
        int[] moves = Moves(One("moves"));
        var level = new GameJsonData
        {
            id = id,
            board = board.ToRecord(drops),
            moves = moves[0],
            moves_b = moves.ElementAtOrDefault(1),
            dynamic_balance = "20,15,0,45,0,0,40,X",
            tutorials = string.Join('/', All("teach").Select(entry => TaughtMove.ToRecord(entry, board))),
            difficulty = All("difficulty").Select(Difficulty).FirstOrDefault(),
        };
        level.missions = LevelGoals.ToRecord(One("goals"), new(level));
        return level;

        IEnumerable<LevelEntry> All(string keyword) => entries.Where(entry => entry.Keyword == keyword);
        LevelEntry One(string keyword) => All(keyword).First();
    }

    static int[] Moves(LevelEntry entry)
    {
        int[] moves = Array.ConvertAll(entry.Items, item => LevelTextNumber.Read(item, entry));
        return moves.Length <= 2 ? moves : throw entry.Wrong("a level has one number of moves, and one for trials");
    }

    static int Difficulty(LevelEntry entry)
    {
        var name = entry.Text.Replace(" ", "");
        // Enum.TryParse takes numbers as well as names, so IsDefined is needed to turn away a
        // number without a grade.
        if (Enum.TryParse(name, ignoreCase: true, out MaptoolManager.DifficultyType grade) && Enum.IsDefined(grade)) return (int)grade;
        throw entry.Wrong($"\"{entry.Text}\" is none of normal, hard, super hard");
    }
}
