/*
 * Runs one gallery command per start: the first word picks it, and the other words and named
 * values are its arguments. The local functions at the end create the window or photographer they
 * need and dispose of it when they are done. The exit code is 0 on success, 1 when a scene fails
 * in shots, and 2 for an unknown command or an ArgumentException.
 */
using System.Globalization;
using Velmorra.Gallery;
using Velmorra.Platform;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

const string usage = """
    list                                  the names of all scenes
    open NAME                             a scene in a window
    shot NAME FILE [--after SECONDS] [--size WxH] [--strip N [--from SECONDS]]
                                          a PNG of a scene; a strip shows N moments side by side
    film NAME FILE [--language CODE] [--answer N] [--size WxH]
                                          a PNG of each line of a story scene, side by side
    shots DIR [--size WxH]                a PNG of every scene; fails on an error or an empty picture
    wav ID FILE                           a sound or a piece of music
    """;

try
{
    var options = new Options(args);
    switch (options.Words.FirstOrDefault())
    {
        case "list":
            foreach (var scene in GalleryScene.All) Console.WriteLine(scene.Name);
            return 0;
        case "open":
            Open(GalleryScene.Find(options.Word(1, "NAME")));
            return 0;
        case "shot":
            Shoot(GalleryScene.Find(options.Word(1, "NAME")), options.Word(2, "FILE"), options);
            return 0;
        case "film":
            Play(GalleryScene.Find(options.Word(1, "NAME")), options.Word(2, "FILE"), options);
            return 0;
        case "shots":
            var (width, height) = options.Size("size", 720, 1280);
            return AllShots.Take(options.Word(1, "DIR"), width, height);
        case "wav":
            Recorder.Write(options.Word(1, "ID"), options.Word(2, "FILE"));
            return 0;
        default:
            Console.WriteLine(usage);
            return 2;
    }
}
catch (ArgumentException error)
{
    // Options, GalleryScene.Find, Film and Recorder all report bad input this way: a missing word,
    // an unknown scene or a silent sound, for example.
    Console.Error.WriteLine(error.Message);
    return 2;
}

static void Open(GalleryScene scene)
{
    using var window = new GameWindow(scene.Name);
    scene.Enter();
    window.Run();
}

static void Play(GalleryScene scene, string file, Options options)
{
    // Film puts up to six lines in a row, so this smaller default keeps the result at 2160 pixels
    // wide at most.
    var (width, height) = options.Size("size", 360, 640);
    using var photographer = new Photographer(width, height);
    using var lines = new Film(photographer, (int)(options.Number("answer") ?? 1)).Shoot(scene, options.Text("language"));
    Photographer.Save(lines, file);
}

static void Shoot(GalleryScene scene, string file, Options options)
{
    var (width, height) = options.Size("size", 720, 1280);
    using var photographer = new Photographer(width, height);
    // The last picture of a strip is taken at the after time: after 2 with strip 4 gives 0.5, 1,
    // 1.5 and 2 seconds, and from 1 makes that 1.25, 1.5, 1.75 and 2. Without a strip, from has no
    // effect.
    using var picture = photographer.Shoot(scene, options.Number("after") ?? scene.After, (int)(options.Number("strip") ?? 1), options.Number("from") ?? 0);
    Photographer.Save(picture, file);
    Console.WriteLine($"{file}: {picture.Width} x {picture.Height}, {photographer.DrawCalls} draw calls");
}
