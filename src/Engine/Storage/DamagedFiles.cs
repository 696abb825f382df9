namespace Velmorra.Engine.Storage;

/// <summary>Files that came with the program but can't be read. The program goes on without them, and tells the player.</summary>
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

    /// <summary>
    /// Reports the last damaged file to the player again, for example when the player wants to
    /// play a level that can't be read.
    /// </summary>
    public static void Remind() => untold = latest;

    /// <summary>
    /// Returns the damaged file to tell the player about, or null. If several were found since the last call, only the last
    /// one is returned. The log names all of them.
    /// </summary>
    public static string? Take() => Interlocked.Exchange(ref untold, null);

    /// <summary>
    /// Reports a file that can't be opened because another program is using it. The file isn't damaged, but the
    /// game has to go on without it.
    /// </summary>
    public static void ReportHeld(string path) => held = path;

    public static string? TakeHeld() => Interlocked.Exchange(ref held, null);

    static void Reset()
    {
        lock (all) all.Clear();
        latest = untold = held = null;
    }
}
