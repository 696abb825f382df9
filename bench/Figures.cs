using System.Diagnostics;

namespace Velmorra.Bench;

/// <summary>
/// Takes measurements, and prints each as "name value". If the value is the worst of several, the line also
/// names where it was measured.
/// </summary>
static class Figures
{
    public static void Tell(string name, double value, string whose = "") => Console.WriteLine($"{name} {value:0.##} {whose}".TrimEnd());

    /// <summary>How many microseconds one run takes: the median of many rounds.</summary>
    public static double Microseconds(Action run, int rounds = 200, int runs = 10, int warmUp = 2000)
    {
        for (int i = 0; i < warmUp; i++) run();
        var times = new double[rounds];
        for (int i = 0; i < rounds; i++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int j = 0; j < runs; j++) run();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds / runs;
        }
        Array.Sort(times);
        return times[rounds / 2];
    }
}
