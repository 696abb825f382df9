/*
 * Checks that of two SceneSingleton components the first to wake is kept, and that one made on
 * demand outlives a change of scene.
 */
using Velmorra.Engine;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Framework;

public class SceneSingletonTests : GameTest
{
    sealed class Manager : SceneSingleton<Manager>;

    [Fact]
    public void The_first_to_wake_stays_and_the_second_goes_at_the_end_of_the_frame()
    {
        var first = Enter(new SceneObject()).Add(new Manager());
        var second = Enter(new SceneObject()).Add(new Manager());

        Assert.Same(first, Manager.Instance);
        Frames(1);
        // Once the second has gone, IsLive reads false until Instance is asked again, which then
        // finds the first.
        Assert.Equal((false, true, false), (first.IsDestroyed, second.IsDestroyed, Manager.IsLive));
        Assert.Same(first, Manager.Instance);
    }

    [Fact]
    public void One_comes_to_be_when_asked_for_and_outlives_the_scene()
    {
        var manager = Manager.Instance;
        Scenes.Register("next", _ => { });
        Scenes.Load("next");
        Frames(2);

        Assert.Same(manager, Manager.Instance);
        Assert.False(manager.IsDestroyed);
    }
}
