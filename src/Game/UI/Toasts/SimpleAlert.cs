using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>Shows toasts, from any screen.</summary>
public static class SimpleAlert
{
    /// <param name="place">Anything on the canvas where the toast shall appear.</param>
    /// <param name="text">Translated already.</param>
    /// <param name="y">Its height above the middle of that canvas.</param>
    public static void ShowAlert(SceneObject place, string text, float y)
    {
        var toast = ObjectGenerator.Instance.GenerateObject<UIAlert>(UIAlert.Template, place.GetUp<Canvas>()?.Object)!;
        toast.Object.Position = new(0, y, 0);
        toast.Init(text);
    }
}
