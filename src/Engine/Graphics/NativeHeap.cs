using System.Runtime.InteropServices;

namespace Velmorra.Engine.Graphics;

/// <summary>
/// The memory of the C library, which is used to draw pictures. Memory that is free again stays
/// with the program until <see cref="GiveBack"/> returns it to the system.
/// </summary>
public static unsafe class NativeHeap
{
    const int ArenaMax = -8, Shared = 2;

    /// <summary>The function that returns free memory to the system. Null if the C library has no such function.</summary>
    static readonly delegate* unmanaged<nint, int> trim = (delegate* unmanaged<nint, int>)Find("malloc_trim");

    /// <summary>
    /// Makes all threads share two heaps. Otherwise each worker thread has its own, which stays as
    /// large as its largest picture. Has to be called before any other thread starts.
    /// </summary>
    public static void ShareAmongThreads()
    {
        var set = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (set != null) set(ArenaMax, Shared);
    }

    internal static void GiveBack()
    {
        if (trim != null) trim(0);
    }

    static nint Find(string function) => NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out nint found) ? found : 0;
}
