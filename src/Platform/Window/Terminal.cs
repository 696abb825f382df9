using System.Runtime.InteropServices;

namespace Velmorra.Platform;

/// <summary>On Windows a program with a window of its own has no console, even if it was started in one.</summary>
public static partial class Terminal
{
    const uint OfParent = uint.MaxValue;

    /// <summary>What the program prints reaches the terminal in which it was started. Before anything is printed.</summary>
    public static void Join()
    {
        if (OperatingSystem.IsWindows()) AttachConsole(OfParent);
    }

    [LibraryImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(uint process);
}
