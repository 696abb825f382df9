/*
 * Checks the pool that lends scene objects made from a Template and takes them back for reuse. A
 * test borrows with GenerateObject, gives back with UnActiveObject, and borrows again to see which
 * instance it gets and in what state. Destruction and making in advance take effect only when the
 * frame ends, so GameLoop.Step has to run before their results are checked; the board's own pool
 * fills at once. The last test turns to ResourcesManager, which keeps a loaded instance per path.
 */
using Velmorra.Engine;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Framework;

public class PoolTests : GameTest
{
    static readonly Template box = new("Box", () => new SceneObject { Scale = new(2), Rotation = 30, Components = { new Marker() } });

    sealed class Marker : Component;

    static ObjectGenerator Pool => ObjectGenerator.Instance;

    [Fact]
    public void AReturnedObjectIsHandedOutAgainWithTheTemplatesPose()
    {
        var parent = Enter(new SceneObject { X = 100, Scale = new(3) });
        var first = Pool.GenerateObject(box, null)!;
        Pool.UnActiveObject(first);
        Assert.False(first.Active);

        Assert.Same(first, Pool.GenerateObject<Marker>(box, parent)!.Object);
        Assert.True(first.IsRunning);
        // The pose is local: below a parent at X 100 with scale 3, the object still reads X 0 and
        // scale 2.
        Assert.Equal((parent, "Box", 0f, 2f, 30f), (first.Parent, first.Name, first.X, first.Scale.X, first.WorldRotation));
    }

    [Fact]
    public void ASecondReturnIsIgnoredSoThatTwoUsersNeverShareAnObject()
    {
        var thing = Pool.GenerateObject(box, null);
        Pool.UnActiveObject(thing);
        Pool.UnActiveObject(thing);
        // Had the second return been stored as well, both requests would get the same instance.
        Assert.NotSame(Pool.GenerateObject(box, null), Pool.GenerateObject(box, null));
    }

    sealed class Homing : Component
    {
        /// <summary>
        /// UnActiveObject switches the object off, which runs this and enters UnActiveObject again
        /// before the outer call has ended.
        /// </summary>
        protected override void OnDisable() => Pool.UnActiveObject(Object);
    }

    [Fact]
    public void AnObjectThatReturnsItselfAsItIsSwitchedOffIsHandedOutOnce()
    {
        var pigeon = new Template("Pigeon", () => new SceneObject { Components = { new Homing() } });
        Pool.UnActiveObject(Pool.GenerateObject(pigeon, null));
        Assert.NotSame(Pool.GenerateObject(pigeon, null), Pool.GenerateObject(pigeon, null));
    }

    [Fact]
    public void DestroyedInstancesAreSkippedAndStrangersDestroyed()
    {
        var thing = Pool.GenerateObject(box, null)!;
        var stranger = Enter(box.Create());
        Pool.UnActiveObject(thing);
        Pool.UnActiveObject(stranger);
        thing.Destroy();
        GameLoop.Step();
        Assert.False(stranger.IsAlive());
        Assert.True(Pool.GenerateObject(box, null).IsAlive());
    }

    [Fact]
    public void InstancesMadeInAdvanceJoinThePoolAtTheFramesEnd()
    {
        Pool.GenerateInAdvance(box, 2);
        GameLoop.Step();
        Assert.Equal(2, Pool.Object.Children.Count);
        Pool.GenerateInAdvance(box, 5);
        Pool.GenerateInAdvance(box, 5);
        Assert.Equal(2, Pool.Object.Children.Count);
        GameLoop.Step();
        // Eight fits two calls that each add the 3 missing from 5, neither counting what the other
        // has pending: 2 + 3 + 3.
        Assert.Equal(8, Pool.Object.Children.Count);
    }

    [Fact]
    public void TheBoardsPoolHasWhatIsMadeInAdvanceAtOnce()
    {
        var pool = Module_3Match.ObjectGenerator.Instance;
        for (int i = 0; i < 2; i++) pool.GenerateInAdvance(box, 5);
        // The second call finds five there already and adds none.
        Assert.Equal(5, pool.Object.Children.Count);

        var first = pool.Object.Children[0];
        Assert.Same(first, pool.GenerateObject(box, null));
        pool.UnActiveObject(first);
        Assert.Equal((pool.Object, false), (first.Parent, first.Active));
    }

    [Fact]
    public void ASceneChangeTakesBackAllButWhatSurvivesIt()
    {
        var mortal = Pool.GenerateObject(box, null)!;
        var kept = Pool.GenerateObject(box, Scenes.Persistent)!;
        Pool.ReturnActivatingObjects();
        Assert.False(mortal.Active);
        Assert.True(kept.Active);
    }

    [Fact]
    public void WhatIsLoadedByPathIsKeptUntilUnloaded()
    {
        Assert.Null(ResourcesManager.Load<Marker>("things/box"));
        Assets.Add("things/box", box);
        var loaded = ResourcesManager.Load<Marker>("things/box");
        // The path now leads to another template, yet Load goes on giving the kept instance until
        // Unload drops it.
        Assets.Add("things/box", new Template("Other", () => new SceneObject { Components = { new Marker() } }));
        Assert.Same(loaded, ResourcesManager.Load<Marker>("things/box"));
        ResourcesManager.Unload("things/box");
        Assert.NotSame(loaded, ResourcesManager.Load<Marker>("things/box"));
    }
}
