using System.Diagnostics;

namespace Velmorra.Window;

/// <summary>The program, as somebody starts it. What it logs is kept; an error there fails the test.</summary>
sealed class RunningGame : IDisposable
{
    static readonly string[] faults = ["[Error]", "[Exception]", "[Assert]", "Unhandled exception"];

    /// <summary>How long the program may take for anything: a machine may be slow, and do other things besides.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(8);

    readonly Process process;
    readonly List<string> log = [];

    public RunningGame(string program, string folder, HiddenScreen screen)
    {
        process = new()
        {
            StartInfo = new(program, ["--data", folder])
            {
                RedirectStandardError = true, Environment = { ["DISPLAY"] = screen.Name, ["SDL_VIDEO_DRIVER"] = "x11" },
            },
        };
        process.ErrorDataReceived += (_, line) => { lock (log) log.Add(line.Data ?? ""); };
        process.Start();
        process.BeginErrorReadLine();
    }

    string Log { get { lock (log) return string.Join('\n', log); } }

    /// <summary>Repeats an action until this holds.</summary>
    public void Until(Func<bool> holds, Action act)
    {
        for (var since = Stopwatch.StartNew(); !holds(); act())
        {
            CheckLog();
            if (process.HasExited) throw new InvalidOperationException($"the program has ended with {process.ExitCode}\n{Log}");
            if (since.Elapsed > patience) throw new TimeoutException($"it never came to that\n{Log}");
        }
    }

    /// <summary>Asks the program to end, as the system does at the end of a session.</summary>
    public void AskToEnd()
    {
        using var kill = Process.Start("kill", $"{process.Id}");
        kill.WaitForExit();
    }

    /// <summary>Waits for the program to end by itself.</summary>
    public void End()
    {
        if (!process.WaitForExit(patience)) throw new TimeoutException($"the program doesn't end\n{Log}");
        process.WaitForExit();
        CheckLog();
        if (process.ExitCode != 0) throw new InvalidOperationException($"the program has ended with {process.ExitCode}\n{Log}");
    }

    void CheckLog()
    {
        if (Array.Exists(faults, Log.Contains)) throw new InvalidOperationException($"the log has an error\n{Log}");
    }

    public void Dispose()
    {
        if (!process.HasExited) process.Kill(entireProcessTree: true);
        process.Dispose();
    }
}
