using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.Graphics;

/// <summary>
/// Finds sprites by name. Their pictures are drawn on worker threads, at the resolution of the
/// window. Until a picture is ready, its sprite has a size but shows nothing.
/// </summary>
public static partial class Sprites
{
    readonly record struct Finished(SpritePicture Picture, AtlasPlace Place, int Generation);

    static readonly Dictionary<string, SpritePicture?> known = new(StringComparer.Ordinal);
    static readonly ConcurrentQueue<Finished> finished = new();
    static readonly Atlas atlas = new(2048, atOnce: 6);
    static int underway, generation;

    static Sprites()
    {
        Screen.DensityChanged += DrawAllAgain;
        Screen.MarginChanged += static () => GameLoop.FrameEnded += DrawAroundAll;
    }

    /// <summary>
    /// Returns the sprite with this name. Its file may lie in any folder of assets/art. Null if there is none, which is logged once.
    /// </summary>
    public static Sprite? Get(string name)
    {
        if (known.TryGetValue(name, out var old)) return Again(old);
        if (name == "") return null;
        var picture = known[name] = Open(name);
        if (picture == null) return null;
        Draw(picture, atOnce: false);
        DrawAround(picture.Sprite);
        return picture.Sprite;
    }

    /// <summary>
    /// Returns a sprite that only has the size and pivot of a picture, without drawing it. Null if
    /// there is no such file. Can be called from any thread.
    /// </summary>
    internal static Sprite? Measure(string name)
    {
        if (ArtFolder.Find(name) is not { } path) return null;
        var file = SpriteFile.Open(path);
        return new(name, file.Size, file.Pivot);
    }

    /// <summary>Starts drawing sprites that will be needed soon.</summary>
    public static void Prefetch(params IEnumerable<string> names)
    {
        foreach (string name in names) Get(name);
    }

    /// <summary>
    /// Reads the sizes of all art on a worker thread. Otherwise each new screen would have to wait for the sizes of its own art.
    /// </summary>
    public static Task MeasureAll() => Task.Run(static () =>
    {
        foreach (string name in NamesIn("")) Measure(name);
    });

    /// <summary>The names of all art in a folder of assets/art.</summary>
    public static IEnumerable<string> NamesIn(string folder) => ArtFolder.NamesIn(folder);

    /// <summary>The folders of assets/art that hold pictures.</summary>
    public static IEnumerable<string> Folders => ArtFolder.Folders;

    /// <summary>
    /// Returns a sprite that is drawn by code. A name that was used before gives the same sprite again, whatever the callback would
    /// draw. The canvas measures in units, with (0, 0) in the upper left corner. The callback runs on a worker thread, and again
    /// each time the window's resolution changes. With <c>atOnce</c> it runs for the first time before this method returns. Throws
    /// if a file in assets/art has the same name.
    /// </summary>
    public static Sprite Paint(string name, Vector2 size, Action<SKCanvas> paint, Vector2? pivot = null,
        Vector4 border = default, Vector4 overhang = default, bool atOnce = false, float? detail = null)
    {
        if (ArtFolder.Find(name) != null) throw new ArgumentException($"{name} is a picture in assets/art");
        if (known.TryGetValue(name, out var old) && old != null) return Again(old)!;
        var picture = new SpritePicture(new(name, size, pivot ?? new(0.5f)) { Border = border, Overhang = overhang }, paint, detail);
        known[name] = picture;
        Draw(picture, atOnce);
        return picture.Sprite;
    }

    /// <summary>
    /// Returns a copy of a sprite's pixels, for code that builds other pictures from them. Null if there is no such sprite.
    /// </summary>
    public static PixelPicture? Copy(string name, float pixelsPerUnit = 1) =>
        (known.TryGetValue(name, out var picture) ? picture : Open(name))?.Copy(pixelsPerUnit);

    /// <summary>Whether all requested sprites have their pictures.</summary>
    public static bool Ready => Volatile.Read(ref underway) == 0 && finished.IsEmpty;

    /// <summary>Waits until all requested sprites have their pictures. For tests and tools that step through frames themselves.</summary>
    public static void WaitUntilReady()
    {
        var wait = new SpinWait();
        while (!Ready)
        {
            ShowFinished();
            wait.SpinOnce();
        }
    }

    static SpritePicture? Open(string name)
    {
        if (ArtFolder.Find(name) is not { } path)
        {
            Log.Once($"There is no sprite {name}");
            return null;
        }
        try
        {
            var file = SpriteFile.Open(path);
            return new(new(name, file.Size, file.Pivot) { Border = file.Border, Beyond = file.Beyond }, file.Paint, file.Detail);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"sprite {name}");
            return null;
        }
    }

    static void Draw(SpritePicture picture, bool atOnce)
    {
        var job = new Finished(picture, picture.Reserve(atlas, Screen.Density), generation);
        if (atOnce)
        {
            picture.Paint(job.Place);
            picture.Show(job.Place);
            return;
        }
        Interlocked.Increment(ref underway);
        ThreadPool.UnsafeQueueUserWorkItem(static job =>
        {
            if (IsNeeded(job)) job.Picture.Paint(job.Place);
            finished.Enqueue(job);
            MainThread.Post(ShowFinished);
            Interlocked.Decrement(ref underway);
        }, job, preferLocal: false);
    }

    static void ShowFinished()
    {
        while (finished.TryDequeue(out var job))
        {
            if (IsNeeded(job)) job.Picture.Show(job.Place);
            else job.Place.Leave();
            Picture.Changed();
        }
    }

    /// <summary>
    /// Whether a picture is still needed at the resolution for which it was requested. While the window's edge is dragged, most aren't. But
    /// one at an old resolution is better than none, until the new one is ready. Can be called from any thread: what isn't needed any more
    /// never will be again.
    /// </summary>
    static bool IsNeeded(Finished job) => !job.Picture.IsGone && (job.Generation == generation || !job.Picture.IsShown);

    /// <summary>
    /// Keeps all sprites for the next game. Pictures that have just been drawn are shown now, because a
    /// reset also drops the callbacks that would show them.
    /// </summary>
    internal static void Reset() => ShowFinished();

    /// <summary>
    /// Draws all pictures again, at the new resolution of the window. The old ones are shown until the new ones are ready.
    /// </summary>
    static void DrawAllAgain()
    {
        generation++;
        atlas.Renew();
        // Those that were never shown come first: often the sides of a window that has just been maximized.
        foreach (var picture in known.Values.OfType<SpritePicture>().OrderBy(static picture => picture.IsShown)) Draw(picture, atOnce: false);
        GameLoop.FrameEnded -= ReleaseOldPages;
        GameLoop.FrameEnded += ReleaseOldPages;
    }

    /// <summary>
    /// Starts drawing what the new shape of the window needs, also for pictures that will only be shown later. The prologue's follow each
    /// other quickly. This waits for the end of the frame: what is shown asks for its own art while it is drawn, and has to come first.
    /// </summary>
    static void DrawAroundAll()
    {
        GameLoop.FrameEnded -= DrawAroundAll;
        foreach (var picture in known.Values.OfType<SpritePicture>().ToList()) DrawAround(picture.Sprite);
    }

    /// <summary>
    /// Starts drawing the art that continues a picture outside the screen, if the window shows it. It has to appear together with the picture.
    /// </summary>
    static void DrawAround(Sprite sprite)
    {
        if (Screen.IsTaller && sprite.Beyond != default) DrawEnds(sprite);
        else if (Screen.Margin != default && sprite.Distant == null && sprite.Size.X >= Screen.Width
            && (sprite.Sides != null || ArtFolder.Find(OnSides(sprite.Name)) != null)) Distant(sprite);
    }
}
