/*
 * Plays effects through an `EffectManager` and follows them frame by frame, from the wait before
 * the flight to the return to the pool. `Play` fixes the times, and `arrived` counts the
 * callbacks. Paths are given as shares of the screen, so (0.5, 0.5) is the middle and becomes the
 * world's origin.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Framework;

public class EffectTests : GameTest
{
    static readonly Template spark = new("Spark", () => new SceneObject());

    readonly EffectManager manager;
    int arrived;

    public EffectTests()
    {
        var camera = Enter(new Camera());
        manager = new EffectManager { effectCamera_OnPopup = camera, effectCamera_UnderPopup = camera };
        manager.effectParent = Enter(new SceneObject { Z = -5, Components = { manager } });
    }

    SceneObject Play(params Vector3[] path) => manager.PlayEffect(spark, path, 0.1f, 0.05f, 0.05f, Ease.Linear, () => arrived++, true);

    [Fact]
    public void AnEffectWaitsFliesCallsBackAndGoesBackToThePool()
    {
        var effect = Play(new(0.5f, 0.5f, 0), new(0.5f, 0.75f, 0), new(0.5f, 1, 0));
        Assert.False(effect.Active);
        // At 60 frames a second the wait of 0.05 s takes 3 frames and the flight of 0.1 s takes 6,
        // here split into 5 and 1 to catch the callback in its exact frame. The end point (0.5, 1)
        // lies 640 above the middle, and Z comes from the effect's parent.
        Frames(3);
        Assert.True(effect.Active);
        Assert.Equal(new(0, 0, -5), effect.WorldPosition);
        Frames(5);
        Assert.Equal(0, arrived);
        Frames(1);
        Assert.Equal(1, arrived);
        Assert.Equal(new(0, 640, -5), effect.WorldPosition);
        Frames(4);
        Assert.Same(ObjectGenerator.Instance.Object, effect.Parent);
    }

    /// <summary>
    /// One frame falls into the wait before the flight, six into the flight itself.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    public void AFlightThatASceneChangeCutsShortLeavesTheNextUserOfItsObjectAlone(int frames)
    {
        var effect = Play(new(0.5f, 0.5f, 0), new(0.5f, 1, 0));
        Frames(frames);
        ObjectGenerator.Instance.ReturnActivatingObjects();
        Frames(1);
        Assert.False(effect.Active);
        Assert.Same(effect, ObjectGenerator.Instance.GenerateObject(spark, null));
        // Thirty frames outlast the whole effect, so a leftover step of the old flight would move
        // the object, hide it or call back.
        Frames(30);
        Assert.Equal((true, default(Vector3), 0), (effect.Active, effect.Position, arrived));
    }

    /// <summary>
    /// The lobby has no camera for effects alone. An effect below popups must then use the camera that shows the scene.
    /// </summary>
    [Theory]
    [InlineData(Layers.Default)]
    [InlineData(Layers.Flights)]
    public void BelowPopupsItFliesOverWhatTheSceneShows(int layer)
    {
        (manager.effectCamera_OnPopup, manager.effectCamera_UnderPopup) = (null, null);
        Scenes.Find<Camera>()!.Destroy();
        Enter(new Camera { LayerMask = Layers.Mask(layer) });
        var effect = manager.PlayEffect(spark, [new(0, 0, 0), new(1, 1, 0)], 0.1f, 0, 0, Ease.Linear, null, false);
        // Two of six frames bring the effect a third of the way along the diagonal. After three it
        // would cross the middle, where the position is zero even when all works.
        Frames(2);
        Assert.NotEqual(default, effect.WorldPosition with { Z = 0 });
    }

    [Fact]
    public void AnEffectIsSeenAlsoAfterItsPlaceHasGoneWithAScene()
    {
        // The manager keeps a reference to a destroyed parent, as after a change of scene, and
        // must still put the effect where it runs.
        manager.effectParent = Enter(new SceneObject());
        manager.effectParent!.Destroy();
        Frames(1);
        var effect = Play(new Vector3(0.5f, 0.5f, 0));
        Frames(4);
        Assert.True(effect.IsRunning);
    }
}
