namespace Velmorra.Engine.Storage;

/// <summary>Files that came with the program and can't be read. It goes on without them, and the player hears of it.</summary>
public static class DamagedFiles
{
    static readonly HashSet<string> all = [];
    static string? latest, untold, held;

    static DamagedFiles() => GameLoop.OnReset(Reset);

    public static void Report(string path, string damage)
    {
        lock (all)
        {
            if (!all.Add(path)) return;
            latest = untold = path;
        }
        Log.Error($"{path}: {damage}");
    }

    /// <summary>The player asks for what can't be shown.</summary>
    public static void Remind() => untold = latest;

    /// <summary>One that the player hasn't heard of. Of many at once the log names the others.</summary>
    public static string? Take() => Interlocked.Exchange(ref untold, null);

    /// <summary>It isn't damaged, but can't be opened: somebody else has it. The game goes on without what it is for.</summary>
    public static void ReportHeld(string path) => held = path;

    public static string? TakeHeld() => Interlocked.Exchange(ref held, null);

    static void Reset()
    {
        lock (all) all.Clear();
        latest = untold = held = null;
    }
}
