using Velmorra.Engine;
using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Velmorra.Tests;

/// <summary>Each test starts from a clean game: every static is cleared before and after it.</summary>
public abstract class GameTest : IDisposable
{
    protected GameTest() => GameLoop.Reset();

    public virtual void Dispose()
    {
        GameLoop.Reset();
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
