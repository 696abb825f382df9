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

/// <summary>Each test starts from a clean game: every static is cleared before and after it, and nothing is saved.</summary>
public abstract class GameTest : IDisposable
{
    readonly string playerFolder = Path.Combine(Path.GetTempPath(), $"velmorra-test-{Guid.NewGuid():N}");

    protected GameTest()
    {
        GameLoop.Reset();
        Screen.SetDensity(1);
        Screen.SetMargin(default);
        SystemLanguage.Use("en");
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

    /// <summary>Goes on from the title, through the lobby, until the next level can be played.</summary>
    protected static void EnterNextLevel()
    {
        PlayUntil(static () => SceneControlManager.IsIn(E_SCENE.Lobby) && !SceneControlManager.Instance.IsChanging);
        UIManagerLobby.Instance.OnClickPlay();
        PlayUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupGameStart);
        PopupManager.Instance.GetCurrentPopup()!.Object.GetDown<GameStartPanel>()!.OnClickGameStart();
        PlayUntil(static () => CorvaltonIngameManager.Current?.SwapAssistant is { isBoardInitialized: true });
    }

    /// <summary>As a click does it: what it waits for goes on in the game too, not beside it.</summary>
    protected static void Play(Action act)
    {
        MainThread.Post(act);
        Frames(1);
    }

    /// <summary>Plays on until the answer is there.</summary>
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

    /// <summary>Plays on until something holds that other threads or the network bring, however slow the machine is.</summary>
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

    /// <summary>As fast as a hand does it, and what comes of it.</summary>
    protected static void DoubleClick(Rect control)
    {
        var place = control.ToScreen(default);
        for (int i = 0; i < 2; i++)
        {
            InputQueue.Press(place.X, place.Y);
            Frames(3);
            InputQueue.Release(place.X, place.Y);
            Frames(4);
        }
        Frames(30);
    }

    /// <summary>Steps frames of 1/60 s.</summary>
    protected static void Frames(int count)
    {
        for (int i = 0; i < count; i++) GameLoop.Step();
    }
}
