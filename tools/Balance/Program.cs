using System.Globalization;
using Velmorra.Balance;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

if (args is [Helper.Argument, var path, .. var numbers])
{
    Helper.Play(path, [.. numbers.Select(int.Parse)]);
    return 0;
}
const string levels = "assets/levels";
var chosen = args.TakeWhile(word => !word.StartsWith('-')).Select(int.Parse).ToList();
if (!Directory.Exists(levels))
{
    Console.Error.WriteLine("""
        Balance [LEVEL ...] [--seeds N] [--moves N]
        Plays levels with a simple player, 60 seeds each; run it where the assets folder lies.
        With --moves 99 the middle columns tell how many moves a level needs to be won by that share of players.
        "Untaught" counts the games in which a taught move was left out, since a cascade had spoilt it.
        """);
    return 2;
}
var files = Directory.GetFiles(levels, "*.txt").Order().Where(file => chosen.Count == 0 || chosen.Contains(int.Parse(Path.GetFileNameWithoutExtension(file))));

Table.PrintHead();
bool clean = true;
foreach (var file in files) clean &= Table.Print(file, Helper.PlayAll(file, Option("--seeds", 60), Option("--moves", 0)));
return clean ? 0 : 1;

int Option(string name, int without) => Array.IndexOf(args, name) is >= 0 and var at ? int.Parse(args[at + 1]) : without;
