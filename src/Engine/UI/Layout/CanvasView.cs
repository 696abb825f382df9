using System.Numerics;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.UI;

/// <summary>The matrix that turns world positions of the user interface into positions on the screen.</summary>
static class CanvasView
{
    public static Matrix3x2 Of(SceneObject thing) =>
        thing.Layer == Layers.Screen ? Matrix3x2.Identity : Camera.For(thing.Layer)?.View ?? Picture.CentredView;
}
