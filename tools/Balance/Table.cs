/*
 * Writes the balance report to the console as columns of fixed width: a heading, a line for each
 * level, then the averages of each group. The widths in the format strings match the headings only
 * by hand, so a change to one needs the same change in the other. Nothing is kept between calls;
 * the caller has to print the parts in order.
 */
namespace Velmorra.Balance;

static class Table
{
    public static void PrintHead() =>
        Console.WriteLine("level  group       moves  fits   first  aim     again  aim  left  aim  near  league  shuffled  untaught  misses");

    /// <summary>Prints one line for a level. False if something went wrong in one of its games.</summary>
    public static bool Print(LevelResult result, int fitting)
    {
        var (level, aims) = (result.Level, result.Level.Aims);
        Console.WriteLine($"{level.Number,5}  {aims.Group,-10}  {result.Moves,5}  {fitting,4}  {result.First,5:0}%  {aims.From}-{aims.To,-3}  {result.Again,5:0}%  {aims.Again,3}  "
            + $"{result.MovesLeft,4}  {aims.LeastLeft}-{aims.MostLeft}  {(result.Near is { } near ? $"{near:0}%" : "-"),4}  {result.League,5:0}%  {result.Shuffled,7:0}%  {result.Untaught,8}  "
            + string.Join(", ", result.Misses()));
        var troubles = result.Troubled.Select(game => game.Trouble).ToList();
        foreach (var trouble in troubles.Distinct().Take(3)) Console.WriteLine($"       {troubles.Count} games: {trouble}");
        return troubles.Count == 0;
    }

    /// <summary>Prints the averages of each group of levels.</summary>
    public static void PrintGroups(List<LevelResult> results)
    {
        Console.WriteLine("\ngroup       levels  miss  first  again  left  near");
        // Average leaves out levels whose Near is null, and gives null if the group has no others;
        // such a group shows 100%. Values of 80, null and 60 show 70%.
        foreach (var group in results.GroupBy(result => result.Level.Aims.Group))
            Console.WriteLine($"{group.Key,-10}  {group.Count(),6}  {group.Count(result => result.Misses().Any()),4}  {group.Average(result => result.First),4:0}%  "
                + $"{group.Average(result => result.Again),4:0}%  {group.Average(result => result.MovesLeft),4:0.0}  {group.Average(result => result.Near) ?? 100,3:0}%");
    }
}
