using System.Diagnostics;
using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Platform;

namespace Velmorra.Bench;

/// <summary>How long a player waits for the first picture with the title in it, from the start of the process.</summary>
static class FirstPicture
{
    public const string Argument = "first-picture";
    const int Starts = 5;

    public static void Measure()
    {
        var times = new double[Starts];
        for (int i = 0; i < Starts; i++)
        {
            var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
            if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(typeof(FirstPicture).Assembly.Location);
            start.ArgumentList.Add(Argument);
            using var process = Process.Start(start)!;
            times[i] = double.Parse(process.StandardOutput.ReadToEnd());
        }
        Array.Sort(times);
        Figures.Tell("start.first_frame_ms", times[Starts / 2]);
    }

    public static void DrawAndTell()
    {
        using var picture = new OffscreenPicture(720, 1280);
        Scenes.Register(WelcomeScene.Name, WelcomeScene.Build);
        Scenes.Load(WelcomeScene.Name);
        GameLoop.Step();
        using var drawn = picture.Take();
        Console.WriteLine((DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds);
    }
}
