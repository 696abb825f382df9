/*
 * Measures how hard the levels are: walkers play them in road order through a shared pool of
 * helper processes, and each level's games are judged against its aims. The same program, started
 * with Helper.Argument, is such a helper. Each walker hears of every level, by Play and GoOn or by
 * Pass, before the next one begins. The exit code is 2 without the levels folder, and 1 if the
 * road can't be read or Table.Print returns false for a level.
 */
using System.Globalization;
using Module_3Match;
using Velmorra.Balance;
using Velmorra.Data;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// Comes before all else, since a helper's standard output carries only answers, one line for each
// game.
if (args is [Helper.Argument])
{
    Helper.Serve();
    return 0;
}
const string levels = "assets/levels";
const int Plenty = 45;
if (!Directory.Exists(levels))
{
    Console.Error.WriteLine("""
        Balance [LEVEL or FIRST-LAST ...] [--seeds N] [--moves N] [--processes N] [--set-moves] [--newcomer | --player NAME [--table FILE]]
        Sixty simple players walk the road, four at a time, and bring the gifts of their streaks; run it where the assets folder
        lies. A level that isn't chosen counts as won as often as it should be.
        "First" is how often the first try is won, "again" how often one without gifts, "left" the moves after a win, the middle one
        of all, "near" how many losses lacked a tenth of the goals or two things at most, "league" the first tries with a tenth fewer
        moves. "Fits" is the fewest moves that meet the aims; --set-moves writes it into the level. "Untaught" counts the
        games in which a taught move was left out, since a cascade had spoilt it. What misses the aims stands behind the figures.
        A newcomer sees a few moves only and takes the best of them.
        The players Smart, Default and Multi are those of the level editor. They play with the level's own moves, so nothing else is
        said to fit; with a file, each of their first tries leaves a row there.
        """);
    return 2;
}
Road road;
try { road = new(LevelFile.In(levels)); }
catch (InvalidDataException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
// Levels must stand before the first option: "12 20-22 --seeds 30" chooses 12, 20, 21 and 22. An
// empty set means the whole road.
var chosen = args.TakeWhile(word => !word.StartsWith('-')).SelectMany(Span).ToHashSet();
AITesterManager.AIType? player = Word("--player") is { } name ? Enum.Parse<AITesterManager.AIType>(name, ignoreCase: true) : null;
bool isNewcomer = args.Contains("--newcomer");
int processes = Option("--processes", 4);
var walkers = Enumerable.Range(1, Option("--seeds", 60)).Select(seed => new Walker(seed, player, isNewcomer)).ToList();
var results = new List<LevelResult>();

// Loads the design tables now, as the walkers look up their gifts there from many threads.
_ = SpecDataManager.Instance;
Table.PrintHead();
bool clean = true;
using (var helpers = new Helpers(processes))
    foreach (var level in isNewcomer ? road.Levels.Select(level => level with { Aims = level.Aims.ForNewcomer }) : road.Levels)
    {
        if (chosen.Count > 0 && !chosen.Contains(level.Number))
        {
            walkers.ForEach(walker => walker.Pass(level));
            continue;
        }
        var visits = new Visit[walkers.Count];
        // Simple players get 45 moves, so one set of games can be judged for any smaller number: a
        // win after 28 moves counts with 30, but not with 25. Scripted players get just the moves
        // that are judged.
        int moves = Option("--moves", level.Moves), played = player == null ? Plenty : moves;
        // Each walker writes only its own place in the array, so the threads need no lock and the
        // order of visits stays that of the seeds.
        Parallel.For(0, walkers.Count, new() { MaxDegreeOfParallelism = processes }, i => visits[i] = walkers[i].Play(level, played, helpers));
        var result = new LevelResult(level, [.. visits], moves);
        var fitting = player == null ? result.WithFittingMoves() : result;
        // Replaces the result too, so that the walkers go on, and the table judges, by the moves
        // just written.
        if (args.Contains("--set-moves")) level.SetMoves((result = fitting).Moves);
        for (int i = 0; i < visits.Length; i++) walkers[i].GoOn(LevelResult.IsWon(visits[i].First, result.Moves));
        // Unlike &&, this still calls Print after an earlier level has missed, so no row is left
        // out.
        clean &= Table.Print(result, fitting.Moves);
        results.Add(result);
    }
Table.PrintGroups(results);
if (Word("--table") is { } table)
    File.WriteAllLines(table, results.SelectMany(result => result.Visits).Select(visit => visit.First.Row).Prepend(AITesterMonitor.Data.Titles));
return clean ? 0 : 1;

string? Word(string name) => Array.IndexOf(args, name) is >= 0 and var at ? args[at + 1] : null;

int Option(string name, int without) => Word(name) is { } number ? int.Parse(number) : without;

static IEnumerable<int> Span(string words)
{
    // A single number is both first and last: "7" gives 7 alone, "5-8" gives 5, 6, 7 and 8.
    var ends = words.Split('-').Select(int.Parse).ToArray();
    return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
}
