using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Where popups stand, for a manager that no scene has set up.</summary>
public sealed partial class PopupManager
{
    const float CameraDepth = 100;

    /// <summary>The order of counters that show above popups.</summary>
    public const int AboveAllPopups = 1000;

    /// <summary>Where popups and what shows above them stand, also before the first one.</summary>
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
