using System.Globalization;
using Module_3Match;
using Velmorra.Balance;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

if (args is [Helper.Argument])
{
    Helper.Serve();
    return 0;
}
const string levels = "assets/levels";
if (!Directory.Exists(levels))
{
    Console.Error.WriteLine("""
        Balance [LEVEL or FIRST-LAST ...] [--seeds N] [--moves N] [--processes N] [--player NAME [--table FILE]]
        Plays levels with a simple player, 60 seeds each, four at a time; run it where the assets folder lies.
        The columns with a share tell how many moves a level needs to be won so often; with --moves 60 they are all filled.
        "League" is how often it is won with a tenth fewer moves. "Untaught" counts the games in which a taught move was left
        out, since a cascade had spoilt it. Behind the figures stands what misses the aims for its place on the road.
        The players Smart, Default and Multi are those of the level editor; with a file, each of their games leaves a row there.
        """);
    return 2;
}
var road = new Road(LevelFile.In(levels));
var chosen = args.TakeWhile(word => !word.StartsWith('-')).SelectMany(Span).ToHashSet();

AITesterManager.AIType? player = Word("--player") is { } name ? Enum.Parse<AITesterManager.AIType>(name, ignoreCase: true) : null;
var rows = new List<string> { AITesterMonitor.Data.Titles };

Table.PrintHead();
bool clean = true;
using (var helpers = new Helpers(Option("--processes", 4)))
    foreach (var level in road.Levels.Where(level => chosen.Count == 0 || chosen.Contains(level.Number)))
    {
        var games = helpers.Play(Enumerable.Range(1, Option("--seeds", 60)).Select(seed => new Game(level.File, seed, Option("--moves", 0), player)));
        clean &= Table.Print(level, games);
        rows.AddRange(games.Select(game => game.Row));
    }
if (Word("--table") is { } table) File.WriteAllLines(table, rows);
return clean ? 0 : 1;

string? Word(string name) => Array.IndexOf(args, name) is >= 0 and var at ? args[at + 1] : null;

int Option(string name, int without) => Word(name) is { } number ? int.Parse(number) : without;

static IEnumerable<int> Span(string words)
{
    var ends = words.Split('-').Select(int.Parse).ToArray();
    return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
}
