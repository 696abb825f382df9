using System.Diagnostics;
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Platform;

namespace Velmorra.Window;

/// <summary>A virtual screen that nobody sees, with a mouse. It holds one window.</summary>
sealed unsafe class HiddenScreen : IDisposable
{
    /// <summary>Small, since the processor draws it.</summary>
    const string Size = "400x740x24";

    readonly Process server;
    readonly nint display;

    public HiddenScreen()
    {
        server = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", Size, "-nolisten", "tcp"]) { RedirectStandardOutput = true })!;
        Name = $":{server.StandardOutput.ReadLine()}";
        display = X11.Open(Name);
        X11.IgnoreErrors();
        if (display == 0) throw new InvalidOperationException($"There is no display {Name}");
    }

    /// <summary>The name under which programs find the screen.</summary>
    public string Name { get; }

    /// <param name="place">The place on the game's own screen, in its units.</param>
    public void Tap(Vector2 place)
    {
        Move(place);
        Press(true);
        Press(false);
    }

    /// <param name="rest">The pause before each step, so that a slow machine draws a frame in between.</param>
    public void Drag(Vector2 from, Vector2 to, TimeSpan rest)
    {
        const int steps = 4;
        Move(from);
        Press(true);
        for (int i = 1; i <= steps; i++)
        {
            Thread.Sleep(rest);
            Move(Vector2.Lerp(from, to, i / (float)steps));
        }
        Thread.Sleep(rest);
        Press(false);
    }

    /// <summary>Closes the window as the cross in its frame does.</summary>
    public void CloseWindow()
    {
        if (Find() is not { Window: not 0 } found) return;
        var message = new X11.Message
        {
            Type = X11.ClientMessage, Window = found.Window, Kind = X11.Atom(display, "WM_PROTOCOLS", 0),
            Format = 32, Content = X11.Atom(display, "WM_DELETE_WINDOW", 0),
        };
        X11.Send(display, found.Window, 0, 0, message);
        X11.Sync(display, 0);
    }

    /// <summary>How many colours the window shows along its middle.</summary>
    public int CountColours()
    {
        const int wholePixels = 2;
        var (window, _, _, width, height) = Find();
        var picture = X11.Look(display, window, width / 2, 0, 1, (uint)height, nuint.MaxValue, wholePixels);
        return picture == null ? 0 : new ReadOnlySpan<int>(picture->Pixels, height).ToArray().Distinct().Count();
    }

    void Move(Vector2 place)
    {
        var (_, x, y, width, height) = Find();
        var pixel = ViewArea.Fit(Screen.Size, width, height).FromScreen(place, height);
        X11.Move(display, -1, x + (int)pixel.X, y + (int)pixel.Y, 0);
        Rest();
    }

    void Press(bool isDown)
    {
        X11.Press(display, 1, isDown ? 1 : 0, 0);
        Rest();
    }

    /// <summary>Waits a moment after each input: no hand is faster.</summary>
    void Rest()
    {
        X11.Sync(display, 0);
        Thread.Sleep(40);
    }

    /// <summary>Finds the largest window: the program may have others, which nobody sees.</summary>
    (nuint Window, int X, int Y, int Width, int Height) Find()
    {
        (nuint Window, int X, int Y, int Width, int Height) found = (0, 0, 0, 1, 1);
        if (X11.Query(display, X11.Root(display), out _, out _, out var children, out uint count) == 0) return found;
        for (uint i = 0; i < count; i++)
            if (X11.Measure(display, children[i], out _, out int x, out int y, out uint width, out uint height, out _, out _) != 0
                && width * height > found.Width * found.Height)
                found = (children[i], x, y, (int)width, (int)height);
        X11.Free(children);
        return found;
    }

    public void Dispose()
    {
        server.Kill();
        server.Dispose();
    }
}
