/*
 * Binds the calls of Xlib and its XTest extension with which HiddenScreen plays the user: open a
 * display, find and measure windows, move the pointer, press buttons, read pixels. Open comes
 * first, since the handle it returns goes into the calls that work on the display. Xlib may hold
 * requests back in a buffer, so a caller ends a group of them with Sync.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Velmorra.Window;

/// <summary>The functions of the X Window System by which a program acts like a user.</summary>
static partial class X11
{
    const string Library = "libX11.so.6", Test = "libXtst.so.6";

    public const int ClientMessage = 33;

    /// <summary>A message to a window, laid out as on all 64-bit systems. The rest of its bytes are for other kinds of events.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    public struct Message
    {
        /// <summary>
        /// Xlib's serial number, sent flag and display pointer lie between this field and Window,
        /// in bytes 8 to 31.
        /// </summary>
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public nuint Window;
        [FieldOffset(40)] public nuint Kind;
        [FieldOffset(48)] public int Format;
        [FieldOffset(56)] public nuint Content;
    }

    /// <summary>
    /// The start of Xlib's XImage, for reading through the pointer that Look returns. Four ints of
    /// 4 bytes each come first, so the pixel pointer is at 16.
    /// </summary>
    [StructLayout(LayoutKind.Explicit)]
    public unsafe struct Picture
    {
        [FieldOffset(16)] public int* Pixels;
    }

    [LibraryImport(Library, EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint Open(string name);

    /// <summary>An error, as of a window that has just closed, would end this program.</summary>
    public static unsafe void IgnoreErrors() => Handle(&Ignore);

    /// <summary>
    /// Xlib calls this through a bare function pointer, so it must stay static and keep the C
    /// calling convention. Xlib ignores the value returned.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Ignore(nint display, nint error) => 0;

    [LibraryImport(Library, EntryPoint = "XSetErrorHandler")]
    private static unsafe partial nint Handle(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport(Library, EntryPoint = "XFree")]
    public static unsafe partial int Free(void* list);

    [LibraryImport(Library, EntryPoint = "XDefaultRootWindow")]
    public static partial nuint Root(nint display);

    [LibraryImport(Library, EntryPoint = "XQueryTree")]
    public static unsafe partial int Query(nint display, nuint window, out nuint root, out nuint parent, out nuint* children, out uint count);

    [LibraryImport(Library, EntryPoint = "XGetGeometry")]
    public static partial int Measure(nint display, nuint window, out nuint root, out int x, out int y,
        out uint width, out uint height, out uint border, out uint depth);

    [LibraryImport(Library, EntryPoint = "XGetImage")]
    public static unsafe partial Picture* Look(nint display, nuint window, int x, int y, uint width, uint height, nuint planes, int format);

    [LibraryImport(Library, EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nuint Atom(nint display, string name, int onlyIfExists);

    /// <summary>
    /// With propagate 0 and an empty mask, the event goes to the client that created the window.
    /// </summary>
    [LibraryImport(Library, EntryPoint = "XSendEvent")]
    public static partial int Send(nint display, nuint window, int propagate, nint mask, in Message message);

    [LibraryImport(Library, EntryPoint = "XSync")]
    public static partial int Sync(nint display, int discard);

    [LibraryImport(Test, EntryPoint = "XTestFakeMotionEvent")]
    public static partial int Move(nint display, int screen, int x, int y, nuint delay);

    [LibraryImport(Test, EntryPoint = "XTestFakeButtonEvent")]
    public static partial int Press(nint display, uint button, int isDown, nuint delay);
}
