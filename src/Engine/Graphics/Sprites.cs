using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.Graphics;

/// <summary>
/// All sprites by name. Their pictures are drawn on worker threads at the window's pixel density and appear at the head
/// of a frame; until then a sprite has its size but shows nothing.
/// </summary>
public static partial class Sprites
{
    readonly record struct Finished(SpritePicture Picture, AtlasPlace Place, int Generation);

    static readonly Dictionary<string, SpritePicture?> known = new(StringComparer.Ordinal);
    static readonly ConcurrentQueue<Finished> finished = new();
    static readonly Atlas atlas = new(2048, atOnce: 6);
    static int underway, generation;

    static Sprites() => Screen.DensityChanged += DrawAllAgain;

    /// <summary>The art of this name, from whatever folder. A missing one is nothing to the player, and logged once.</summary>
    public static Sprite? Get(string name)
    {
        if (known.TryGetValue(name, out var old)) return Again(old);
        if (name == "") return null;
        var picture = known[name] = Open(name);
        if (picture == null) return null;
        Draw(picture, atOnce: false);
        // What lies beside a picture shall be there together with it.
        if (Screen.IsTaller && picture.Sprite.Beyond != default) DrawEnds(picture.Sprite);
        else if (Screen.Margin != default && ArtFolder.Find(OnSides(name)) != null) Distant(picture.Sprite);
        return picture.Sprite;
    }

    /// <summary>The size and pivot of some art, which isn't drawn. Can be asked from any thread.</summary>
    internal static Sprite? Measure(string name)
    {
        if (ArtFolder.Find(name) is not { } path) return null;
        var file = SpriteFile.Open(path);
        return new(name, file.Size, file.Pivot);
    }

    /// <summary>Starts drawing what will be needed soon.</summary>
    public static void Prefetch(params IEnumerable<string> names)
    {
        foreach (string name in names) Get(name);
    }

    /// <summary>Reads on a worker thread how large all art is, which a new screen would else wait for.</summary>
    public static Task MeasureAll() => Task.Run(static () =>
    {
        foreach (string name in NamesIn("")) Measure(name);
    });

    /// <summary>The names of all art in a folder of assets/art.</summary>
    public static IEnumerable<string> NamesIn(string folder) => ArtFolder.NamesIn(folder);

    /// <summary>The folders of assets/art that hold pictures.</summary>
    public static IEnumerable<string> Folders => ArtFolder.Folders;

    /// <summary>
    /// A sprite drawn by code, once for each name. The canvas measures in units, (0, 0) being the upper left corner. The
    /// callback runs on a worker thread, now and again after a change of density; with atOnce its first run is done on return.
    /// The name of a picture in assets/art is refused: whichever came first would stand for both.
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

    /// <summary>The pixels of a sprite, for code that builds other pictures from them.</summary>
    public static PixelPicture? Copy(string name, float pixelsPerUnit = 1) =>
        (known.TryGetValue(name, out var picture) ? picture : Open(name))?.Copy(pixelsPerUnit);

    /// <summary>True when nothing is being drawn any more.</summary>
    public static bool Ready => Volatile.Read(ref underway) == 0 && finished.IsEmpty;

    /// <summary>For frames stepped by hand: goes on when every sprite asked for has its picture.</summary>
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
            job.Picture.Paint(job.Place);
            finished.Enqueue(job);
            MainThread.Post(ShowFinished);
            Interlocked.Decrement(ref underway);
        }, job, preferLocal: false);
    }

    static void ShowFinished()
    {
        while (finished.TryDequeue(out var job))
        {
            if (job.Generation == generation && !job.Picture.IsGone) job.Picture.Show(job.Place);
            else job.Place.Leave();
            Picture.Changed();
        }
    }

    /// <summary>The art stays. What was finished but not yet shown has lost its call with the frames that were to come.</summary>
    internal static void Reset() => ShowFinished();

    /// <summary>Old pictures stay until the new ones are there.</summary>
    static void DrawAllAgain()
    {
        generation++;
        atlas.Renew();
        foreach (var picture in known.Values)
            if (picture != null) Draw(picture, atOnce: false);
    }
}
