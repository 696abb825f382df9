using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Velmorra.Engine;
using static SDL.SDL3;

namespace Velmorra.Platform;

/// <summary>
/// Saves the game when the player signs out of Windows or shuts it down. The program gets no signal in this case. Windows only sends
/// messages to the window, and waits for the answers.
/// </summary>
sealed unsafe partial class SignOut : IDisposable
{
    /// <summary>The Windows messages WM_QUERYENDSESSION and WM_ENDSESSION.</summary>
    const uint MayEnd = 0x11, Ends = 0x16;

    readonly nint window;

    public SignOut(SDL_Window* of)
    {
        if (!OperatingSystem.IsWindows()) return;
        window = SDL_GetPointerProperty(SDL_GetWindowProperties(of), SDL_PROP_WINDOW_WIN32_HWND_POINTER, 0);
        SetWindowSubclass(window, &Hear, 0, 0);
    }

    public void Dispose()
    {
        if (window != 0) RemoveWindowSubclass(window, &Hear, 0);
    }

    /// <summary>
    /// Handles the window's messages about the end of a session. Everything is saved before the last message is answered.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    static nint Hear(nint window, uint message, nuint isCertain, nint why, nuint id, nuint data)
    {
        if (message == MayEnd && AppSignals.MayClose?.Invoke() == false) return 0;
        if (message == Ends && isCertain != 0) AppSignals.CloseWindow();
        return DefSubclassProc(window, message, isCertain, why);
    }

    [LibraryImport("comctl32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool SetWindowSubclass(
        nint window, delegate* unmanaged[Stdcall]<nint, uint, nuint, nint, nuint, nuint, nint> hear, nuint id, nuint data);

    [LibraryImport("comctl32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool RemoveWindowSubclass(
        nint window, delegate* unmanaged[Stdcall]<nint, uint, nuint, nint, nuint, nuint, nint> hear, nuint id);

    [LibraryImport("comctl32")]
    private static partial nint DefSubclassProc(nint window, uint message, nuint isCertain, nint why);
}
