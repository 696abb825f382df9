using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Gallery;

/// <summary>A room in which popups open as they do in the game.</summary>
public static class PopupRoom
{
    public const string Backdrop = "Room_Living";

    /// <summary>Opens a popup of the game and fills it in.</summary>
    public static SceneObject Of<T>(E_Popup type, Action<T> fill) where T : Popup => With(() => Open(type, fill));

    public static SceneObject With(Func<IEnumerator<Wait>> steps, Button? button = null)
    {
        Assets.Add(PopupTemplates.List());
        var room = new Rect
        {
            Name = "Room",
            Components = { new Canvas(), new SceneClass(), new Acting(_ => steps()) },
            Children = { new Image(Backdrop) { Anchors = Anchors.Fill } },
        };
        if (button != null) room.Children.Add(button);
        return room;
    }

    static IEnumerator<Wait> Open<T>(E_Popup type, Action<T> fill) where T : Popup
    {
        yield return Wait.Seconds(0.1f);
        fill((T)PopupManager.Instance.Open(type));
    }
}
