/*
 * On waking, hooks the click of the button it sits on; fields are read at each click, so later
 * changes to them count.
 */
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Makes its button lead to another scene.</summary>
public sealed class ButtonChangeScene : Component
{
    public E_SCENE targetScene;
    public LoadingType loadingType = LoadingType.Dissolve;

    protected override void OnWake()
    {
        if (Object is Button button) button.Clicked += () => SceneControlManager.Instance.LoadSceneAsync(targetScene, loadingType, 0, 0);
    }
}
