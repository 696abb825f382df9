using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>Shows toasts, from any screen.</summary>
public static class SimpleAlert
{
    /// <summary>The text of a term, above all popups. What is still being said begins anew, so that nothing piles up.</summary>
    /// <param name="number">What stands for {0} in the text.</param>
    public static void ShowOverPopups(string term, float y, int number = 0)
    {
        var place = PopupManager.Instance.popupParent!;
        string text = Texts.Get(term).Replace("{0}", number.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
        var same = place.GetUp<Canvas>()!.Object.GetAll<UIAlert>().Find(toast => toast.Text == text);
        if (same == null) ShowAlert(place, text, y);
        else same.Init(text, y);
    }

    /// <param name="place">Anything on the canvas where the toast shall appear.</param>
    /// <param name="text">Translated already.</param>
    /// <param name="y">Its height above the middle of that canvas.</param>
    public static void ShowAlert(SceneObject place, string text, float y)
    {
        var toast = ObjectGenerator.Instance.GenerateObject<UIAlert>(UIAlert.Template, place.GetUp<Canvas>()?.Object)!;
        toast.Init(text, y);
    }
}
