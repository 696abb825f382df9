using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>The canvas and the camera of the popups, which the manager makes itself if no scene has set any.</summary>
public sealed partial class PopupManager
{
    const float CameraDepth = 100;

    /// <summary>The sorting order of counters that show above popups.</summary>
    public const int AboveAllPopups = 1000;

    /// <summary>The parent of all popups, also before the first one opens.</summary>
    public SceneObject Stage
    {
        get
        {
            PrepareStage();
            return popupParent!;
        }
    }

    void PrepareStage()
    {
        if (!popupParent.IsAlive()) MakeCanvas();
        if (popupCamera != null || Scenes.Find<Camera>() == null) return;
        Scenes.Active.Children.Add(new Camera { Name = "PopupCamera", Depth = CameraDepth, LayerMask = Layers.Mask(Layers.Popup, Layers.PopupEffects) });
    }

    void MakeCanvas() => Object.Children.Add(new Rect
    {
        Name = "PopupCanvas",
        Layer = Layers.Popup,
        Components = { new Canvas() },
        Children =
        {
            (popupParent = new Rect { Name = "Popups", Anchors = Anchors.Fill }),
            (currencyParents = new Rect { Name = "Counters", Anchors = Anchors.Fill, Components = { new Canvas { SortingOrder = AboveAllPopups } } }),
        },
    });
}
