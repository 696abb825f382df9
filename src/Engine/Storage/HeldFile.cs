namespace Velmorra.Engine.Storage;

/// <summary>A file that another program holds, as a backup or a virus scanner does on Windows, is free again in a moment.</summary>
public static class HeldFile
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(2), pause = TimeSpan.FromMilliseconds(50);

    /// <summary>What Windows, Linux and macOS say of one.</summary>
    static readonly int[] held = [unchecked((int)0x80070020), unchecked((int)0x80070021), 11, 35];

    public static bool Is(Exception error) => error is IOException && held.Contains(error.HResult);

    /// <summary>Tries the work until it is done, for two seconds at most.</summary>
    internal static T WaitFor<T>(Func<T> work, bool isPatient = true)
    {
        for (long start = Environment.TickCount64; ; Thread.Sleep(pause))
        {
            try { return work(); }
            catch (Exception error) when (isPatient && MayPass(error) && Environment.TickCount64 - start < patience.TotalMilliseconds) { }
        }
    }

    /// <summary>Who replaces one on Windows hears that it isn't theirs, or that it can't be moved.</summary>
    static bool MayPass(Exception error) =>
        Is(error) || OperatingSystem.IsWindows() && (error is UnauthorizedAccessException || error.HResult is >= unchecked((int)0x80070497) and <= unchecked((int)0x80070499));
}
