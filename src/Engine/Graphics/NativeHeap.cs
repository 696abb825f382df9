using System.Runtime.InteropServices;

namespace Velmorra.Engine.Graphics;

/// <summary>The memory of the C library, in which pictures are drawn. What they leave behind stays with the program until it is asked for.</summary>
static unsafe class NativeHeap
{
    /// <summary>None where the system's library takes care of it.</summary>
    static readonly delegate* unmanaged<nint, int> trim =
        NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out nint found) ? (delegate* unmanaged<nint, int>)found : null;

    public static void GiveBack()
    {
        if (trim != null) trim(0);
    }
}
