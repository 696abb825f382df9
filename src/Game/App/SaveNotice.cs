using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.App;

/// <summary>Tells the player that the disk refuses their progress. The game goes on, and goes on trying.</summary>
public sealed class SaveNotice : Component, IUpdate
{
    /// <summary>Not over the title or a change of scenes: the player has to be there.</summary>
    static bool IsHeard => !SystemDialog.IsUp && !SceneControlManager.IsIn(E_SCENE.Null) && !SceneControlManager.Instance.IsChanging;

    public void Update()
    {
        if (IsHeard && Preferences.TakeRefusal() is { } file)
            SystemDialog.Ask(Texts.Get("Save_Refused_Title"), string.Format(Texts.Culture, Texts.Get("Save_Refused_Desc"), file), Texts.Get("Popup_OK")).Forget();
    }
}
