/*
 * Measures the art of level 3 in fresh processes, so that nothing is loaded beforehand. Measure
 * starts them with a job name, which leads the new process to FromStart or DrawCalls. Both open
 * the level on an offscreen picture and draw until its sprites are ready.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Gallery;
using Velmorra.Level;
using Velmorra.Platform;

namespace Velmorra.Bench;

/// <summary>How long a level takes to show all its art, from the start of the process, and how many draw calls its frames need.</summary>
static class LevelPicture
{
    public const string Cold = "level-art-cold", Calls = "level-draw-calls";

    const int Level = 3;

    public static void Measure()
    {
        FreshProcess.Measure("art.cold_ms", Cold);
        FreshProcess.Measure("level.draw_calls", Calls, starts: 1);
    }

    public static double FromStart()
    {
        using var picture = new OffscreenPicture(720, 1280);
        Open(picture);
        // The age counts from the start of the process, so it includes the runtime's own start.
        return FreshProcess.Age;
    }

    public static double DrawCalls()
    {
        using var picture = new OffscreenPicture(720, 1280);
        Open(picture);
        for (int i = 0; i < 120; i++) Draw(picture);
        return picture.DrawCalls;
    }

    static void Open(OffscreenPicture picture)
    {
        SamplePlayer.Enter(new());
        Enter(scene => LevelScene.Build(scene, Level));
        // Draws before it asks, so that at least one frame has run when Ready is read. The extra
        // frame afterwards shows the pictures that came last.
        do Draw(picture);
        while (!Sprites.Ready);
        Draw(picture);
    }

    static void Enter(Action<SceneObject> build)
    {
        var scene = new SceneObject();
        build(scene);
        Scenes.Active.Children.Add(scene);
    }

    static void Draw(OffscreenPicture picture)
    {
        GameLoop.Step();
        picture.Take().Dispose();
    }
}
