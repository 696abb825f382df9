using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Platform;

namespace Velmorra.Bench;

/// <summary>How long a player waits for the first picture with the title in it, from the start of the process.</summary>
static class FirstPicture
{
    public const string Argument = "first-picture";

    public static void Measure() => FreshProcess.Measure("start.first_frame_ms", Argument);

    public static double Draw()
    {
        using var picture = new OffscreenPicture(720, 1280);
        Scenes.Register(FirstLoadScene.Name, FirstLoadScene.Build);
        Scenes.Load(FirstLoadScene.Name);
        GameLoop.Step();
        using var drawn = picture.Take();
        return FreshProcess.Age;
    }
}
