using System.Numerics;
using System.Runtime.CompilerServices;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.Regional;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Velmorra.Tests;

/// <summary>
/// The base of tests that play the game. Resets all static fields before and after each test, and deletes the files that the test
/// has saved.
/// </summary>
public abstract class GameTest : IDisposable
{
    protected GameTest()
    {
        GameLoop.Reset();
        Screen.SetDensity(1);
        Screen.SetMargin(default);
        SystemLanguage.Use("en");
    }

    public virtual void Dispose()
    {
        GameLoop.Reset();
        if (Directory.Exists(AppFolders.DefaultWritable)) Directory.Delete(AppFolders.DefaultWritable, recursive: true);
        ChooseFolder();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Gives the tests a new player's folder, to which each reset returns. Otherwise they would play on with the game of whoever uses this machine.
    /// </summary>
    [ModuleInitializer]
    internal static void ChooseFolder() => AppFolders.DefaultWritable = Path.Combine(Path.GetTempPath(), $"velmorra-test-{Guid.NewGuid():N}");

    protected static T Enter<T>(T thing) where T : SceneObject
    {
        Scenes.Active.Children.Add(thing);
        return thing;
    }

    /// <summary>Goes on from the title, through the lobby, until the next level can be played.</summary>
    protected static void EnterNextLevel()
    {
        PlayUntil(static () => SceneControlManager.IsIn(E_SCENE.Lobby) && !SceneControlManager.Instance.IsChanging);
        UIManagerLobby.Instance.OnClickPlay();
        PlayUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupGameStart);
        PopupManager.Instance.GetCurrentPopup()!.Object.GetDown<GameStartPanel>()!.OnClickGameStart();
        PlayUntil(static () => CorvaltonIngameManager.Current?.SwapAssistant is { isBoardInitialized: true });
    }

    /// <summary>Runs an action on the game's thread, as a click does. What follows an await in it then runs there too.</summary>
    protected static void Play(Action act)
    {
        MainThread.Post(act);
        Frames(1);
    }

    /// <summary>Steps the game until the task is done, and returns its result.</summary>
    protected static T Await<T>(Task<T> call)
    {
        PlayUntil(() => call.IsCompleted);
        return call.Result;
    }

    protected static void Await(Task call)
    {
        PlayUntil(() => call.IsCompleted);
        call.Wait();
    }

    /// <summary>Steps the game until the condition holds. Fails after a minute, which is enough even on a busy machine.</summary>
    protected static void PlayUntil(Func<bool> holds)
    {
        bool held = SpinWait.SpinUntil(() =>
        {
            GameLoop.Step();
            Thread.Sleep(1);
            return holds();
        }, TimeSpan.FromSeconds(60));
        Assert.True(held, "it never came to that");
    }

    /// <summary>Clicks twice in the same place, by default as fast as a hand can, and plays on for half a second.</summary>
    protected static void DoubleClick(Rect control, int between = 4)
    {
        var place = control.ToScreen(default);
        Swipe(place, 0, rest: between);
        Swipe(place, 0, rest: 34);
    }

    /// <summary>Swipes to the right, or taps if the way is 0, and plays on for some frames.</summary>
    protected static void Swipe(Vector2 place, float way, int rest)
    {
        InputQueue.Press(place.X, place.Y);
        Frames(2);
        InputQueue.MoveTo(place.X + way, place.Y);
        Frames(1);
        InputQueue.Release(place.X + way, place.Y);
        Frames(rest);
    }

    /// <summary>Steps frames of 1/60 s.</summary>
    protected static void Frames(int count)
    {
        for (int i = 0; i < count; i++) GameLoop.Step();
    }
}
