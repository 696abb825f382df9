using System.Globalization;
using Velmorra.Balance;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

if (args is [Helper.Argument, var path, var first, var count])
{
    Helper.Play(path, int.Parse(first), int.Parse(count));
    return 0;
}
const string levels = "assets/levels";
int seeds = args is [.., "--seeds", var number] ? int.Parse(number) : 60;
var chosen = args.TakeWhile(word => word != "--seeds").Select(int.Parse).ToList();
if (!Directory.Exists(levels))
{
    Console.Error.WriteLine("Balance [LEVEL ...] [--seeds N]: plays levels with a simple player; run it where the assets folder lies");
    return 2;
}
var files = Directory.GetFiles(levels, "*.txt").Order().Where(file => chosen.Count == 0 || chosen.Contains(int.Parse(Path.GetFileNameWithoutExtension(file))));

Console.WriteLine("level  won  moves left  shuffles  seconds  trouble");
bool clean = true;
foreach (var file in files) clean &= Table.Print(file, Helper.PlayAll(file, seeds));
return clean ? 0 : 1;
