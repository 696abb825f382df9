/*
 * Checks how managers and assets are found through a static Instance, and how RoutineUtils runs
 * delayed calls. Reading Manager.Instance either finds the component in the scene or makes one, so
 * the tests differ mainly in whether they ask before or after a manager has woken. Surplus
 * managers go at the end of a frame, which is why GameLoop.Step comes before those checks.
 */
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Routine;
using Xunit;

namespace Velmorra.Tests.Framework;

public class SingletonTests : GameTest
{
    sealed class Manager : SceneSingleton<Manager>;
    sealed class Table : SingletonAsset<Table>;

    /// <summary>
    /// Runs the given action as it wakes, to ask for a manager at a moment when others may still be
    /// asleep.
    /// </summary>
    sealed class Early(Action wake) : Component
    {
        protected override void OnWake() => wake();
    }

    [Fact]
    public void TheFirstToWakeIsRegisteredAndASecondLosesOnlyItsComponent()
    {
        var first = Enter(new SceneObject { Components = { new Manager() } }).Get<Manager>();
        var second = Enter(new SceneObject { Components = { new Manager() } });
        Assert.Same(first, Manager.Instance);

        GameLoop.Step();

        Assert.True(second.IsAlive());
        // Only the surplus component goes; its object stays, as other components may live on it.
        Assert.Null(second.Get<Manager>());
        Assert.False(Manager.IsLive);
        Assert.Same(first, Manager.Instance);
        Assert.True(Manager.IsLive);
    }

    [Fact]
    public void AskingForAMissingManagerMakesOneThatSurvivesSceneChanges()
    {
        var made = Manager.Instance;
        Scenes.Register("Next", _ => { });
        Scenes.Load("Next");
        GameLoop.Step();
        Assert.True(made.IsAlive());
        Assert.Same(made, Manager.Instance);
    }

    [Fact]
    public void OneMadeTooEarlyGivesWayToThatOfTheSceneAndTheLogSaysSo()
    {
        var errors = new List<string>();
        Log.Written += (text, _, type) => { if (type == LogType.Error) errors.Add(text); };
        // No manager exists yet, so this makes one. The scene's own, which wakes later, must
        // replace it and not be taken for the surplus one.
        var early = Manager.Instance;
        var real = Enter(new SceneObject { Components = { new Manager() } }).Get<Manager>()!;
        Assert.Same(real, Manager.Instance);

        GameLoop.Step();

        Assert.Equal((true, false, true), (early.IsDestroyed, real.IsDestroyed, Manager.IsLive));
        Assert.Same(real, Manager.Instance);
        // The replacement is logged as one error that names the type.
        Assert.Contains(nameof(Manager), Assert.Single(errors));
    }

    [Fact]
    public void AskingBeforeTheManagerOfTheSceneWokeFindsIt()
    {
        Manager? found = null;
        // The asker sits on the root and the manager on a child, so the asker wakes first.
        // Instance has to find the sleeping manager and not make a second one.
        var tree = new SceneObject { Components = { new Early(() => found = Manager.Instance) } };
        var manager = new Manager();
        tree.Children.Add(new SceneObject { Components = { manager } });
        Enter(tree);
        GameLoop.Step();
        Assert.Same(manager, found);
        Assert.Same(manager, Manager.Instance);
        Assert.True(manager.IsAlive());
    }

    [Fact]
    public void AnAssetIsFoundOnceItIsLoaded()
    {
        Assert.Null(Table.Instance);
        var table = new Table();
        Assets.Add(table);
        Assert.Same(table, Table.Instance);
    }

    [Fact]
    public void ConditionsAndDelaysCallBackAtOnceWhenNothingIsToWaitFor()
    {
        var log = new List<string>();
        bool ready = false;
        RoutineUtils.CallWaitForCondition(() => true, () => log.Add("holds"));
        RoutineUtils.CallWaitForSeconds(0, () => log.Add("no time"));
        // No frame has run, so both callbacks were called before their methods returned.
        Assert.Equal(["holds", "no time"], log);

        RoutineUtils.CallWaitForCondition(() => ready, () => log.Add("later"));
        RoutineUtils.CallWaitForSeconds(0.05f, () => log.Add("3 frames"));
        Frames(2);
        ready = true;
        // At 60 frames a second 0.05 s are 3 frames, so after two neither call is due. The
        // condition, now true, isn't looked at before the next step.
        Assert.Equal(2, log.Count);
        GameLoop.Step();
        Assert.Equal(["later", "3 frames"], log[2..]);
    }

    [Fact]
    public void ADestroyedRoutineHostIsMadeAnew()
    {
        // Starts an empty routine just to bring the RoutineBehaviour that hosts routines into
        // being, so that it can be destroyed.
        RoutineUtils.StartRoutine(Nothing());
        Scenes.Find<RoutineBehaviour>()!.Object.Destroy();
        GameLoop.Step();
        bool called = false;
        RoutineUtils.CallWaitForSeconds(0.01f, () => called = true);
        // One frame lasts about 0.017 s, longer than the 0.01 s asked for, so a single step is
        // enough if a new host runs.
        GameLoop.Step();
        Assert.True(called);

        static IEnumerator<Wait> Nothing() { yield break; }
    }
}
