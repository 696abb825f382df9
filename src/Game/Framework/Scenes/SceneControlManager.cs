using Velmorra.Engine;
using Velmorra.Engine.Graphics;

namespace Velmorra.Framework;

/// <summary>Changes scenes behind a loading screen. Its object survives the changes, since they run on it.</summary>
public sealed class SceneControlManager : SceneSingleton<SceneControlManager>, IStart
{
    const float LongestWait = 8;

    public SceneClass? currentScene;
    public E_SCENE currentSceneType, oldSceneType;
    public SceneLoading? sceneLoading;

    Engine.Routine? loadSceneRoutine;
    Action? unseen;

    public static bool IsIn(E_SCENE scene) => Instance.currentSceneType == scene;

    /// <summary>True from the start of a change until its loading screen is gone.</summary>
    public bool IsChanging => loadSceneRoutine is { IsDone: false };

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance == this) Scenes.KeepForever(Object);
    }

    /// <summary>Tells the first scene that it is shown. Later scenes are told when a change brings them.</summary>
    public void Start() => currentScene.OrNone()?.OnSceneShow();

    /// <summary>
    /// Changes the scene behind a loading screen. Ignored while another change runs. The delay passes before the loading screen appears,
    /// the wait time while it hides everything; both are in real seconds.
    /// </summary>
    public void LoadSceneAsync(E_SCENE sceneType, LoadingType loadType, float waitTime, float delay)
    {
        if (sceneType == E_SCENE.Null || IsChanging) return;
        oldSceneType = currentSceneType;
        currentScene.OrNone()?.OnSceneHide();
        loadSceneRoutine = Run(Change(sceneType, loadType, waitTime, delay));
    }

    /// <summary>
    /// Runs an action when the player sees nothing that it could change: behind the next loading screen, or now if there is only the title.
    /// </summary>
    public void DoUnseen(Action act)
    {
        if (currentSceneType is E_SCENE.Null or E_SCENE.FirstLoadScene && !IsChanging) act();
        else unseen += act;
    }

    IEnumerator<Wait> Change(E_SCENE sceneType, LoadingType loadType, float waitTime, float delay)
    {
        yield return Wait.RealSeconds(delay);
        var load = Scenes.LoadInBackground(sceneType.ToString());
        yield return Run((sceneLoading = sceneLoading.OrNone() ?? MakeScreens()).LoadingStart(loadType));

        PopupManager.Instance.DeleteAllPopup();
        ObjectGenerator.Instance.ReturnActivatingObjects();
        yield return Wait.RealSeconds(waitTime);
        (var waiting, unseen) = (unseen, null);
        waiting?.Invoke();

        load.MayActivate = true;
        yield return Wait.Until(() => load.IsDone);
        Template.ForgetUnused();
        ObjectGenerator.Instance.ReleaseUnused();
        yield return Wait.NextFrame;
        Sprites.ReleaseUnused();

        currentSceneType = sceneType;
        Tell(static root => root.OnSceneShow());
        float latest = Time.UnscaledNow + LongestWait;
        while (currentScene.OrNone() is { IsReady: false } && Time.UnscaledNow < latest) yield return Wait.NextFrame;
        yield return Run(sceneLoading.LoadingEnd(loadType));
        Tell(static root => root.OnSceneLoadComplete());
    }

    /// <summary>
    /// Calls a hook of the new scene. An error is only logged. Otherwise the player would be stuck behind the loading screen.
    /// </summary>
    void Tell(Action<SceneClass> step)
    {
        if (!currentScene.IsAlive()) return;
        try { step(currentScene); }
        catch (Exception error) { Log.Exception(error, $"scene {currentSceneType}"); }
    }

    /// <summary>Makes the loading screens, if no scene has provided any.</summary>
    SceneLoading MakeScreens()
    {
        var screens = LoadingScreens.Build();
        Object.Children.Add(screens);
        return screens.Get<SceneLoading>()!;
    }

    // Nothing in the game calls this yet.

    /// <summary>Changes at once, without a loading screen. Popups stay.</summary>
    public void LoadScene(E_SCENE sceneType)
    {
        if (sceneType == E_SCENE.Null || IsChanging) return;
        oldSceneType = currentSceneType;
        currentSceneType = sceneType;
        currentScene.OrNone()?.OnSceneHide();
        ObjectGenerator.Instance.ReturnActivatingObjects();
        Scenes.Load(sceneType.ToString());
    }
}
