using Module_3Match;
using Velmorra.Engine.Storage;

namespace Velmorra.Balance;

/// <summary>A level with what its place on the road asks of it: how often a simple player should win, from and to.</summary>
sealed record RoadLevel(int Number, string File, int From, int To)
{
    public int Aim => (From + To) / 2;
    public required int Moves { get; set; }

    public void SetMoves(int moves)
    {
        if (moves == 0) return;
        Moves = moves;
        if (!File.EndsWith(".txt"))
        {
            var record = LevelFile.Read(File);
            record.moves = moves;
            LevelFile.WriteRecord(File, record);
            return;
        }
        var lines = System.IO.File.ReadAllLines(File);
        lines[Array.FindIndex(lines, line => line.StartsWith("moves "))] = $"moves    {moves}";
        SafeFile.WriteText(File, string.Join('\n', lines) + "\n");
    }
}

/// <summary>All levels in their order. What is new is easy, and so is what follows a hard level.</summary>
sealed class Road
{
    /// <summary>Levels below this have their own, wider bounds.</summary>
    const int Tuned = 41, Later = 101;

    public List<RoadLevel> Levels { get; } = [];

    public Road(IEnumerable<string> files)
    {
        var known = new HashSet<string>();
        var before = MaptoolManager.DifficultyType.Normal;
        foreach (var file in files)
        {
            var level = Read(file);
            var grade = (MaptoolManager.DifficultyType)level.difficulty;
            bool isNew = KindsOf(level).Count(known.Add) > 0;
            var (from, to) = Aim(level.id, grade, isNew || before != MaptoolManager.DifficultyType.Normal);
            Levels.Add(new(level.id, file, from, to) { Moves = level.moves });
            before = grade;
        }
    }

    static GameJsonData Read(string file)
    {
        try { return LevelFile.Read(file); }
        catch (LevelTextException error) { throw new InvalidDataException($"{file}({error.Line}): {error.Message}"); }
        catch (LevelFormatException error) { throw new InvalidDataException($"{file}: {error.Message}"); }
    }

    static (int From, int To) Aim(int number, MaptoolManager.DifficultyType grade, bool isEasy) => grade switch
    {
        MaptoolManager.DifficultyType.Hard => Around(number < Later ? 60 : 55),
        MaptoolManager.DifficultyType.SuperHard => Around(number < Later ? 50 : 40),
        _ when number < Tuned => (75, 100),
        _ => Around(isEasy ? 90 : number < Later ? 80 : 75),
    };

    static (int From, int To) Around(int share) => (share - 5, share + 5);

    /// <summary>Everything but pieces.</summary>
    static IEnumerable<string> KindsOf(GameJsonData level)
    {
        var map = level.ConvertToData();
        return map.blocks.Cast<SlotsBlockData>().SelectMany(cell => cell.blocks).Select(key => key.id!)
            .Concat(map.globalGenerates.Select(drop => drop.id!)).Where(id => id[0] is 'O' or 'F' or 'V');
    }
}
