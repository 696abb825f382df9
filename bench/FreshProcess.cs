using System.Diagnostics;

namespace Velmorra.Bench;

/// <summary>Figures that only a new process can tell: it is started with a job's name and prints one number.</summary>
static class FreshProcess
{
    const int Starts = 5;

    public static void Measure(string figure, string job, int starts = Starts)
    {
        var values = new double[starts];
        for (int i = 0; i < starts; i++)
        {
            var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
            if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(FreshProcess).Assembly.Location);
            start.ArgumentList.Add(job);
            using var process = Process.Start(start)!;
            values[i] = double.Parse(process.StandardOutput.ReadToEnd());
        }
        Array.Sort(values);
        Figures.Tell(figure, values[starts / 2]);
    }

    public static double Age => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
}
