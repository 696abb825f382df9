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

    /// <summary>Tells the player of the last damaged file once more, as when they want to play a level that can't be read.</summary>
    public static void Remind() => untold = latest;

    /// <summary>
    /// The damaged file to tell the player of now, if any. Of many that turn up at once only the last is
    /// told; the log names all.
    /// </summary>
    public static string? Take() => Interlocked.Exchange(ref untold, null);

    /// <summary>
    /// Reports a file that can't be opened because another program has it. It isn't damaged, but the game
    /// has to go on without it.
    /// </summary>
    public static void ReportHeld(string path) => held = path;

    public static string? TakeHeld() => Interlocked.Exchange(ref held, null);

    static void Reset()
    {
        lock (all) all.Clear();
        latest = untold = held = null;
    }
}
