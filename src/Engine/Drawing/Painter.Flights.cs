using System.Numerics;

namespace Velmorra.Engine.Drawing;

public sealed partial class Painter
{
    /// <summary>How far turned parts of a scene are seen outside the screen, in units.</summary>
    const float PartsReach = 300;

    /// <summary>How far the visual lies beside the middle of the screen. A page or scene that fills the screen does so only while it slides.</summary>
    float Slide => MathF.Abs(toScreen.M31 - Screen.Width / 2);

    /// <summary>
    /// How clearly the outer parts of a scene are seen outside the screen, from 1 down. They fade out while the scene slides away, and give
    /// way to what <see cref="ShowBeyond"/> shows.
    /// </summary>
    float ShareOfParts => 1 - (Slide + outlook.Reach) / Surround.Leaving;

    /// <summary>
    /// Shows the visual a second time, outside the screen, if it can be seen there. Pictures that go on there anyway are left out, unless
    /// they slide: then their own edge is seen over what continues them.
    /// </summary>
    /// <param name="vertex">The number of the first vertex that the visual has drawn.</param>
    /// <param name="index">The number of its first index.</param>
    /// <param name="goesOn">Whether something around the screen already continues the visual.</param>
    internal void ShowBeyond(int vertex, int index, bool goesOn)
    {
        if (!goesOn || Slide >= 1) Fly(vertex, index, outlook);
    }

    /// <summary>
    /// Shows a part of a scene a second time, outside the screen: one that is turned, or was thrown there. <see cref="ShowBeyond"/> explains
    /// the numbers.
    /// </summary>
    internal void FlyPart(int vertex, int index) => Fly(vertex, index, new(PartsReach, Math.Max(0, ShareOfParts)));

    void Fly(int vertex, int index, in Outlook seen)
    {
        if (seen.Alpha == 0) return;
        foreach (ref readonly var corner in List.Vertices.AsSpan(vertex, List.VertexCount - vertex))
        {
            if (IsOnScreen(corner.Position)) continue;
            Surround.Fly(List, vertex, index, seen);
            return;
        }
    }

    /// <summary>Whether a picture reaches over the edge of the screen. Its place converts (0, 0) and (1, 1) to its corners.</summary>
    internal static bool CrossesEdge(in Matrix3x2 place) => !IsOnScreen(place.Translation) || !IsOnScreen(Vector2.Transform(Vector2.One, place));

    static bool IsOnScreen(Vector2 place) => place.X >= 0 && place.Y >= 0 && place.X <= Screen.Width && place.Y <= Screen.Height;
}
