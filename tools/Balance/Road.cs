using Module_3Match;
using Velmorra.Engine.Storage;

namespace Velmorra.Balance;

/// <summary>A level of the game, with the aims for its place there.</summary>
sealed record RoadLevel(int Number, string File, Aims Aims)
{
    public required int Moves { get; set; }

    public void SetMoves(int moves)
    {
        Moves = moves;
        if (!File.EndsWith(".txt"))
        {
            var record = LevelFile.Read(File);
            record.moves = moves;
            LevelFile.WriteRecord(File, record);
            return;
        }
        var lines = System.IO.File.ReadAllLines(File);
        int row = Array.FindIndex(lines, line => line.StartsWith("moves "));
        // Keeps what follows the number of moves: some levels have a second number, for a trial (an A/B test).
        lines[row] = $"moves    {moves}{(lines[row].IndexOf(',') is > 0 and var more ? lines[row][more..] : "")}";
        SafeFile.WriteText(File, string.Join('\n', lines) + "\n");
    }
}

/// <summary>All levels in the order in which players meet them, with their aims.</summary>
sealed class Road
{
    public List<RoadLevel> Levels { get; } = [];

    public Road(IEnumerable<string> files)
    {
        var known = new HashSet<Type>();
        bool wasHard = false;
        foreach (var file in files)
        {
            var level = Read(file);
            var grade = (MaptoolManager.DifficultyType)level.difficulty;
            bool isHard = grade != MaptoolManager.DifficultyType.Normal;
            bool isNew = FamiliesOf(level).Count(known.Add) > 0;
            Levels.Add(new(level.id, file, Aims.Of(level.id, grade, isNew, isFirstHard: isHard && !wasHard)) { Moves = level.moves });
            wasHard |= isHard;
        }
    }

    static GameJsonData Read(string file)
    {
        try { return LevelFile.Read(file); }
        catch (LevelTextException error) { throw new InvalidDataException($"{file}({error.Line}): {error.Message}"); }
        catch (LevelFormatException error) { throw new InvalidDataException($"{file}: {error.Message}"); }
    }

    /// <summary>The families of all blockers that the level holds or drops.</summary>
    static IEnumerable<Type> FamiliesOf(GameJsonData level)
    {
        var map = level.ConvertToData();
        return map.blocks.Cast<SlotsBlockData>().SelectMany(cell => cell.blocks).Select(key => key.id!)
            .Concat(map.globalGenerates.Select(drop => drop.id!)).Where(id => id[0] is 'O' or 'F' or 'V').Select(Families.Of);
    }
}
