using System.Numerics;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.UI;

/// <summary>Finds the front-most control that catches touches at a point of the screen.</summary>
public static class HitTest
{
    public static Rect? At(Vector2 place)
    {
        if (At(place, null, 1 << Layers.Screen, Matrix3x2.Identity) is { } above) return above;
        for (int i = Camera.Running.Count - 1; i >= 0; i--)
            if (At(place, Camera.Running[i], Camera.Running[i].LayerMask, Camera.Running[i].View) is { } hit) return hit;
        return Camera.Running.Count == 0 ? At(place, null, Layers.All, Picture.CentredView) : null;
    }

    static Rect? At(Vector2 place, Camera? camera, int layers, in Matrix3x2 view)
    {
        var items = Picture.Items;
        for (int i = items.Length - 1; i >= 0; i--)
        {
            if (items[i].Visual is not Rect { CatchesTouches: true, Visible: true } rect || (layers & 1 << rect.Layer) == 0) continue;
            if (Reaches(rect, place, view) && IsOpen(rect, items[i].Scope, place, camera)) return rect;
        }
        return null;
    }

    /// <summary>
    /// Whether a control lies at a place. Beside the screen lies what fills the screen, like the dark behind a popup, since it goes on there.
    /// Nothing else does: buttons that have slid off the screen wait there unseen.
    /// </summary>
    static bool Reaches(Rect rect, Vector2 place, in Matrix3x2 view) =>
        Screen.Contains(place) ? Covers(rect, place, view) : Covers(rect, Vector2.One, view) && Covers(rect, Screen.Size - Vector2.One, view);

    static bool Covers(Rect rect, Vector2 place, in Matrix3x2 view)
    {
        if (!Matrix3x2.Invert(rect.World * view, out var inverse)) return false;
        var inside = Vector2.Transform(place, inverse) - rect.Corner;
        return inside.X >= 0 && inside.Y >= 0 && inside.X < rect.Width && inside.Y < rect.Height;
    }

    /// <summary>Whether a touch can reach a control: it isn't clipped away there, and its groups and its canvas take touches.</summary>
    static bool IsOpen(Rect rect, DrawScope? scope, Vector2 place, Camera? camera)
    {
        for (; scope != null; scope = scope.Outer)
        {
            if (scope.Clip?.Invoke(camera) is { } clip && clip.Intersect(new(place.X, place.Y, 1, 1)) is { Width: 0 } or { Height: 0 }) return false;
            if (scope.Owner.Get<Group>() is { TakesTouches: false }) return false;
        }
        return rect.GetUp<Canvas>() is not { TakesTouches: false };
    }
}
