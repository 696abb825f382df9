namespace Velmorra.Engine.Storage;

/// <summary>
/// Waits for files that another program is using. On Windows, a backup or a virus scanner often blocks a file for a moment.
/// </summary>
public static class HeldFile
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(2), pause = TimeSpan.FromMilliseconds(50);

    /// <summary>The error codes by which Windows, Linux and macOS say that another program holds the file.</summary>
    static readonly int[] held = [unchecked((int)0x80070020), unchecked((int)0x80070021), 11, 35];

    public static bool Is(Exception error) => error is IOException && held.Contains(error.HResult);

    /// <summary>Does the work, and retries it for up to two seconds while another program blocks the file.</summary>
    internal static T WaitFor<T>(Func<T> work, bool isPatient = true)
    {
        for (long start = Environment.TickCount64; ; Thread.Sleep(pause))
        {
            try { return work(); }
            catch (Exception error) when (isPatient && MayPass(error) && Environment.TickCount64 - start < patience.TotalMilliseconds) { }
        }
    }

    /// <summary>
    /// Whether the error may be gone in a moment. On Windows, replacing a held file fails with errors of its own: access
    /// denied, or a file that can't be moved.
    /// </summary>
    static bool MayPass(Exception error) =>
        Is(error) || OperatingSystem.IsWindows()
        && (error is UnauthorizedAccessException || error.HResult is >= unchecked((int)0x80070497) and <= unchecked((int)0x80070499));
}
