using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.App;

/// <summary>The root of the prologue: its pictures follow each other and lead to the lobby.</summary>
public sealed class ScenePrologue : SceneClass
{
    const float PictureSeconds = 0.5f;

    public required Image imageCutSceneMain;
    public Sprite?[] cutSceneSprites = [];

    public override void OnSceneShow() => AppEventManager.SendAppEventFunnel(AppEventManager.FunnelStep.CutSceneDisplayed);

    /// <summary>Starts the pictures only now: behind the loading screen the first ones would go unseen.</summary>
    public override void OnSceneLoadComplete() => Run(PlayAnimation());

    public IEnumerator<Wait> PlayAnimation()
    {
        foreach (var picture in cutSceneSprites)
        {
            imageCutSceneMain.Sprite = picture;
            yield return Wait.Seconds(PictureSeconds);
        }
        NextScene();
    }

    public void OnPressButtonSkip() => NextScene();

    public void NextScene()
    {
        if (SceneControlManager.IsIn(E_SCENE.NewIntro)) Run(Leave());
    }

    /// <summary>
    /// Changes to the lobby once the change into this scene is over. A change that is requested earlier would be ignored.
    /// </summary>
    static IEnumerator<Wait> Leave()
    {
        yield return Wait.Until(static () => !SceneControlManager.Instance.IsChanging);
        SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.Dissolve, 0, 0);
    }

    // Nothing in the game calls this yet.
    public void OnClickNextScene() => NextScene();
}
