using System.Diagnostics;

namespace Velmorra.Bench;

/// <summary>
/// Runs measurements in new processes, where nothing is loaded yet. Each process runs this program with the name
/// of a job, and prints one number.
/// </summary>
static class FreshProcess
{
    const int Starts = 5;

    public static void Measure(string figure, string job, int starts = Starts) => Figures.Tell(figure, Middle([job], starts));

    /// <summary>The median of the numbers that several new processes print for the same job.</summary>
    public static double Middle(string[] job, int starts = Starts)
    {
        var values = new double[starts];
        for (int i = 0; i < starts; i++)
        {
            var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
            if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(FreshProcess).Assembly.Location);
            foreach (string word in job) start.ArgumentList.Add(word);
            using var process = Process.Start(start)!;
            values[i] = double.Parse(process.StandardOutput.ReadToEnd());
        }
        Array.Sort(values);
        return values[starts / 2];
    }

    public static double Age => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
}
