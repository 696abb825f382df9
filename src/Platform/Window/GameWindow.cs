using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;
using SDL;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.UI;
using static SDL.SDL3;

namespace Velmorra.Platform;

public sealed unsafe partial class GameWindow : IDisposable
{
    /// <summary>How long the window must keep its size before art is redrawn for the new size.</summary>
    static readonly TimeSpan resizeRest = TimeSpan.FromMilliseconds(150);

    readonly GlContext context;
    readonly GlRenderer renderer;
    readonly WindowInput input;
    readonly FramePacer pacer = new();
    readonly AppIcon icon = new();
    readonly TextEntry textEntry;
    readonly EndRequests endRequests;
    readonly Func<Vector2, Vector2> toWindow;
    GCHandle self;
    bool open = true, exposed = true;
    int width, height;
    TimeSpan sinceResize = resizeRest;

    public GameWindow(string title)
    {
        SDL_SetAppMetadata(title, null, AppInfo.Identifier);
        // On Windows, SDL tells what an input method is composing only if we say that we show it. That would also hold for X11, but there a
        // syllable that a click has ended may come back with the next one.
        if (OperatingSystem.IsWindows()) SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
        if (!Sdl.TryStart(SDL_InitFlags.SDL_INIT_VIDEO)) throw new HopelessException("Start_Display", cause: new InvalidOperationException(SDL_GetError()));
        context = Open(title);
        renderer = new(context.Gl);
        input = new(this);
        Place();
        SDL_SetWindowMinimumSize(context.Window, 180, 320);
        SDL_SetWindowIcon(context.Window, icon.Surface);
        textEntry = new(context.Window);
        toWindow = ToWindow;
        Reminders.Service = new DesktopNotifications(icon);
        Clipboard.Service = new DesktopClipboard();
        context.Describe();
        Measure();
        Screen.SetDensity(Area.Scale);
        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(self));
        endRequests = new();
    }

    /// <summary>
    /// Called in each frame. Returns true if the player has started the program again, which brings this window to the front.
    /// </summary>
    public Func<bool> IsCalled { get; init; } = static () => false;

    ViewArea Area => ViewArea.Fit(Screen.Size, width, height);

    /// <summary>Runs the game until it quits or the window is closed. Throws the error that ended it, if there was one.</summary>
    public void Run()
    {
        using var signOut = new SignOut(context.Window);
        AppSignals.Quit += () => open = false;
        pacer.Restart();
        while (open)
        {
            // Input is read right before the frame, so that the frame can react to it at once.
            var elapsed = AppSignals.IsPaused ? Rest() : pacer.Wait();
            TakeEvents();
            if (IsCalled()) ComeBack();
            Reminders.ShowDue();
            if (!open || AppSignals.IsPaused) continue;
            AdaptDensity(elapsed);
            Screen.SetMargin(Area.Margin);
            GameLoop.Run(elapsed);
            textEntry.Follow(TextField.Focused, toWindow);
            Show();
        }
        if (Vital.Failure is { } failure) ExceptionDispatchInfo.Throw(failure);
    }

    /// <summary>
    /// Waits for the next window event while the game is paused, for a quarter of a second at most. Returns zero, so that the pause doesn't
    /// count as game time.
    /// </summary>
    TimeSpan Rest()
    {
        SDL_WaitEventTimeout(null, 250);
        pacer.Restart();
        return TimeSpan.Zero;
    }

    /// <summary>Converts a position in the window to a position on the virtual screen.</summary>
    public Vector2 ToScreen(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(context.Window);
        return Area.ToScreen(x * density, y * density, height);
    }

    Vector2 ToWindow(Vector2 place) => Area.FromScreen(place, height) / SDL_GetWindowPixelDensity(context.Window);

    /// <summary>Brings the window to the front, when the player has clicked a notification or started the program again.</summary>
    internal void ComeBack()
    {
        SDL_RestoreWindow(context.Window);
        SDL_RaiseWindow(context.Window);
    }

    /// <summary>Draws the picture of the last frame, unless the window already shows it.</summary>
    public void Show()
    {
        if (!renderer.Update(Picture.List) && !exposed) return;
        exposed = false;
        renderer.Draw(Area, width, height);
        SDL_GL_SwapWindow(context.Window);
    }

    public void Dispose()
    {
        // Removes the shown notifications, because a click on them would no longer open anything.
        Reminders.RemoveShown();
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(self));
        self.Free();
        renderer.Dispose();
        context.Dispose();
        icon.Dispose();
        SDL_Quit();
        // Tells a waiting signal handler that everything is saved. This comes last, because the program still saves after the last frame.
        endRequests.Dispose();
    }

    void TakeEvents()
    {
        SDL_Event e;
        while (open && SDL_PollEvent(&e)) input.Take(e);
    }

    void AdaptDensity(TimeSpan elapsed)
    {
        if (sinceResize >= resizeRest) return;
        sinceResize += elapsed;
        if (sinceResize >= resizeRest) Screen.SetDensity(Area.Scale);
    }

    void Measure()
    {
        int w, h;
        SDL_GetWindowSizeInPixels(context.Window, &w, &h);
        (width, height) = (Math.Max(w, 1), Math.Max(h, 1));
    }

    /// <summary>Redraws the window while the user drags its edge. On some systems, the main loop stops until the user lets go.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Watch(nint self, SDL_Event* e)
    {
        if (e->Type is SDL_EventType.SDL_EVENT_WINDOW_EXPOSED or SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED
            && GCHandle.FromIntPtr(self).Target is GameWindow window) window.OnExposed(e->window);
        return true;
    }

    void OnExposed(in SDL_WindowEvent e)
    {
        exposed = true;
        if (e.type == SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED)
        {
            Measure();
            sinceResize = TimeSpan.Zero;
        }
        else if (e.data1 == 1) Show();
    }
}
