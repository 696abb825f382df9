using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Velmorra.Tests;

/// <summary>Each test starts from a clean game: every static is cleared before and after it, and nothing is saved.</summary>
public abstract class GameTest : IDisposable
{
    readonly string playerFolder = Path.Combine(Path.GetTempPath(), $"velmorra-test-{Guid.NewGuid():N}");

    protected GameTest()
    {
        GameLoop.Reset();
        Screen.SetDensity(1);
        AppFolders.Use(playerFolder);
    }

    public virtual void Dispose()
    {
        GameLoop.Reset();
        if (Directory.Exists(playerFolder)) Directory.Delete(playerFolder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected static T Enter<T>(T thing) where T : SceneObject
    {
        Scenes.Active.Children.Add(thing);
        return thing;
    }

    /// <summary>Steps frames of 1/60 s.</summary>
    protected static void Frames(int count)
    {
        for (int i = 0; i < count; i++) GameLoop.Step();
    }
}
