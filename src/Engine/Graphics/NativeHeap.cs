using System.Runtime.InteropServices;

namespace Velmorra.Engine.Graphics;

/// <summary>The memory of the C library, in which pictures are drawn. What they leave behind stays with the program until it is asked for.</summary>
public static unsafe class NativeHeap
{
    const int ArenaMax = -8, Shared = 2;

    /// <summary>None where the system's library takes care of it.</summary>
    static readonly delegate* unmanaged<nint, int> trim = (delegate* unmanaged<nint, int>)Find("malloc_trim");

    /// <summary>Each worker thread would else keep a heap of its own, and all that its largest picture once took. To be called before there are any.</summary>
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
