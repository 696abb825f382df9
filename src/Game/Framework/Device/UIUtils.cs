using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

public static class UIUtils
{
    // Nothing in the game calls these yet.

    /// <summary>Changes the pivot and leaves the rectangle where it lies.</summary>
    public static void SetPivot(Rect? rectTransform, Vector2 pivot)
    {
        if (!rectTransform.IsAlive()) return;
        var way = rectTransform.Size * (pivot - rectTransform.Pivot) * rectTransform.Scale;
        var turn = Matrix3x2.CreateRotation(float.DegreesToRadians(rectTransform.Rotation));
        var place = rectTransform.Position + new Vector3(Vector2.Transform(way, turn), 0);
        rectTransform.Pivot = pivot;
        rectTransform.Position = place;
    }

    /// <summary>The camera of the nearest canvas above an object. A canvas on the object itself doesn't count.</summary>
    public static Camera? GetCanvasCamera(SceneObject transform) => transform.Parent?.GetUp<Canvas>()?.Camera;
}
