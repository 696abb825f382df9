using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>Shows toasts on any screen. If the same text is still shown, its toast starts again, so that they don't pile up.</summary>
public static class SimpleAlert
{
    /// <summary>Shows a toast with the text of a term, above all popups.</summary>
    /// <param name="number">What stands for {0} in the text.</param>
    public static void ShowOverPopups(string term, float y, int number = 0) =>
        ShowAlert(PopupManager.Instance.Stage, Texts.Get(term).Replace("{0}", number.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal), y);

    /// <param name="place">Anything on the canvas where the toast shall appear.</param>
    /// <param name="text">What the toast says, translated already.</param>
    /// <param name="y">The toast's height above the middle of that canvas.</param>
    public static void ShowAlert(SceneObject place, string text, float y)
    {
        var canvas = place.GetUp<Canvas>()?.Object;
        var toast = canvas?.GetAll<UIAlert>().Find(shown => shown.Text == text) ?? ObjectGenerator.Instance.GenerateObject<UIAlert>(UIAlert.Template, canvas)!;
        toast.Init(text, y);
    }
}
