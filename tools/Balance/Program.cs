using System.Globalization;
using Module_3Match;
using Velmorra.Balance;
using Velmorra.Tools;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

if (args is [Helper.Argument])
{
    Helper.Serve();
    return 0;
}
const string levels = "assets/levels";
const int Plenty = 60;
if (!Directory.Exists(levels))
{
    Console.Error.WriteLine("""
        Balance [LEVEL or FIRST-LAST ...] [--seeds N] [--moves N] [--processes N] [--set-moves]
                [--newcomer | --player NAME [--table FILE]]
        Plays levels with a simple player, 60 seeds each, four at a time; run it where the assets folder lies.
        The columns with a share tell how many moves a level needs to be won so often; with --moves 60 they are all filled.
        "League" is how often it is won with a tenth fewer moves. "Untaught" counts the games in which a taught move was left
        out, since a cascade had spoilt it. Behind the figures stands what misses the aims for its place on the road.
        With --set-moves each chosen level first gets the moves that fit its aim.
        A newcomer sees a few moves only and takes the best of them; even so the first levels are nearly always won.
        The players Smart, Default and Multi are those of the level editor; with a file, each of their games leaves a row there.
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
var chosen = args.TakeWhile(word => !word.StartsWith('-')).SelectMany(Span).ToHashSet();
AITesterManager.AIType? player = Word("--player") is { } name ? Enum.Parse<AITesterManager.AIType>(name, ignoreCase: true) : null;
var rows = new List<string> { AITesterMonitor.Data.Titles };

Table.PrintHead();
bool clean = true;
using (var helpers = new Helpers(Option("--processes", 4)))
    foreach (var level in road.Levels.Where(level => chosen.Count == 0 || chosen.Contains(level.Number)))
    {
        if (args.Contains("--set-moves")) level.SetMoves(new LevelResult(level, Play(helpers, level, Plenty)).MovesFor(level.Aim));
        var games = Play(helpers, level, Option("--moves", 0));
        clean &= Table.Print(level, games);
        rows.AddRange(games.Select(game => game.Row));
    }
if (Word("--table") is { } table) File.WriteAllLines(table, rows);
return clean ? 0 : 1;

List<PlayedLevel> Play(Helpers helpers, RoadLevel level, int moves) =>
    helpers.Play(Enumerable.Range(1, Option("--seeds", 60)).Select(seed => new Game(level.File, seed, moves, player, args.Contains("--newcomer"))));

string? Word(string name) => Array.IndexOf(args, name) is >= 0 and var at ? args[at + 1] : null;

int Option(string name, int without) => Word(name) is { } number ? int.Parse(number) : without;

static IEnumerable<int> Span(string words)
{
    var ends = words.Split('-').Select(int.Parse).ToArray();
    return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
}
