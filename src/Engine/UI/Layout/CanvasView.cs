using System.Numerics;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.UI;

/// <summary>How an object of the user interface comes onto the screen.</summary>
static class CanvasView
{
    public static Matrix3x2 Of(SceneObject thing) =>
        thing.Layer == Layers.Screen ? Matrix3x2.Identity : Camera.For(thing.Layer)?.View ?? Picture.CentredView;
}
