using System.Runtime.InteropServices;

namespace Velmorra.Platform;

/// <summary>
/// The terminal in which the program was started. On Windows, a program with a window has to connect to the terminal first.
/// </summary>
public static partial class Terminal
{
    const uint OfParent = uint.MaxValue;

    /// <summary>Makes printed text appear in the terminal. Call this before anything is printed.</summary>
    public static void Join()
    {
        if (OperatingSystem.IsWindows()) AttachConsole(OfParent);
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(uint process);
}
