using System.Diagnostics;
using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Gallery;
using Velmorra.Platform;

namespace Velmorra.Bench;

/// <summary>How long a screen takes to show all its art for the first time, after the title scene has prefetched it.</summary>
static class ScreenOpening
{
    public const string Argument = "screen-opening";

    const int Starts = 3;

    /// <summary>The least number of frames to draw. Popups of the gallery open only after 6 frames.</summary>
    const int Entrance = 10;

    public static double Measure(GalleryScene screen) => FreshProcess.Middle([Argument, screen.Name], Starts);

    public static double AfterTitle(string name)
    {
        using var picture = new OffscreenPicture(720, 1280);
        var screen = GalleryScene.Find(name);
        // Compiles the gallery's code beforehand. The game doesn't contain it, so players never wait for it.
        CodeMaking.MakeAll(typeof(GalleryScene).Assembly);
        var prefetching = new Prefetching(screen);
        var code = new CodeMaking();
        Scenes.Register(FirstLoadScene.Name, scene =>
        {
            FirstLoadScene.Build(scene);
            scene.Components.Add(prefetching);
            scene.Components.Add(code);
        });
        Scenes.Register(name, scene => scene.Children.Add(screen.Build()));
        Scenes.Load(FirstLoadScene.Name);
        Sprites.Prefetch(PopupRoom.Backdrop);
        do Draw(picture);
        while (!prefetching.IsDone || !code.IsDone || !Sprites.Ready);

        var opened = Stopwatch.StartNew();
        Scenes.Load(name);
        for (int frame = 0; frame < Entrance || !ShowsAll; frame++) Draw(picture);
        return opened.Elapsed.TotalMilliseconds;
    }

    /// <summary>Whether all pictures on the screen are loaded. Pictures for later screens may still be loading.</summary>
    static bool ShowsAll => Scenes.Active.GetAll<Image>().Concat(Scenes.Persistent.GetAll<Image>()).All(static image => image.Sprite is not { Page: null });

    sealed class Prefetching(GalleryScene screen) : Component, IStart
    {
        Engine.Routine? work;

        /// <summary>True also if the prefetching ended with an error, which is in the log.</summary>
        public bool IsDone => work is { IsDone: true };

        public void Start() => work = Run(Prefetch());

        IEnumerator<Wait> Prefetch()
        {
            SamplePlayer.ReadTables();
            SamplePlayer.Enter(new());
            if (screen.Prefetch is { } prefetch) yield return Wait.For(Run(prefetch()));
            // Builds the screen twice beforehand, so that the sample player's record is read and up to date, as after a login in the game.
            screen.Build();
            screen.Build();
        }
    }

    /// <summary>
    /// Plays a frame without its graphics calls. They take almost no time on a graphics card, but
    /// this machine may not have one.
    /// </summary>
    static void Draw(OffscreenPicture picture)
    {
        GameLoop.Step();
        picture.Prepare();
    }
}
