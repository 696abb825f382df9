using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// Base of the component at the root of each scene. It is told when the scene is shown and left, answers the back key, and can lock the
/// scene's touches. Overrides of the engine's hooks must call the base first.
/// </summary>
public class SceneClass : Component, IStart, IUpdate
{
    protected int inputLockCount;
    protected Canvas[] raycasterArray = [];

    protected override void OnWake()
    {
        var manager = SceneControlManager.Instance;
        manager.currentScene = this;
        manager.currentSceneType = Enum.TryParse(Scenes.Active.Name, out E_SCENE type) ? type : E_SCENE.Null;
        raycasterArray = [.. Object.GetAll<Canvas>()];
    }

    public virtual void Start() { }

    /// <summary>Called when a change away from this scene begins.</summary>
    public virtual void OnSceneHide() { }

    /// <summary>Called when the loading screen before this scene is gone.</summary>
    public virtual void OnSceneLoadComplete() { }

    /// <summary>Called before each popup opens and after each closes: the place to move the interface between layers.</summary>
    public virtual void SetUILayer() { }

    /// <summary>Called for the back key, while no popup is open.</summary>
    public virtual void OnPressEscapeButton() { }

    public virtual void OnSceneShow() => SetUILayer();

    /// <summary>Whether everything is loaded that the player sees first. The loading screen waits for this, though not for ever.</summary>
    public virtual bool IsReady => true;

    public virtual void Update()
    {
        if (!Keys.WentDown(Key.Escape) || SceneControlManager.Instance.IsChanging) return;
        if (SystemDialog.GoBack() || Loading.Instance.IsLoading() || CheckTutorial()) return;
        if (PopupManager.Instance.GetCurrentPopup() is not { } popup) OnPressEscapeButton();
        else if (popup is { canBackButtonClose: true, IsWaiting: false }) popup.OnClickBackKey();
    }

    /// <summary>While true, a tutorial owns the input and the back key does nothing.</summary>
    public virtual bool CheckTutorial() => false;

    // Nothing in the game calls these yet.

    /// <summary>
    /// Makes the scene ignore touches until each lock is taken back. Canvases that were added after its start aren't locked.
    /// </summary>
    public virtual void LockInput()
    {
        inputLockCount++;
        foreach (var canvas in raycasterArray) canvas.TakesTouches = false;
    }

    public virtual void UnlockInput()
    {
        inputLockCount--;
        if (inputLockCount > 0) return;
        foreach (var canvas in raycasterArray) canvas.TakesTouches = true;
    }
}
