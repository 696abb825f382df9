using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Skeletons;

/// <summary>Something that a slot of a skeleton can hold: a picture, or an area to touch.</summary>
abstract class Attachment;

/// <summary>A sprite fixed to the slot's bone. The matrix turns positions in the unit square into positions on the bone.</summary>
sealed class PictureAttachment(Sprite sprite, Matrix3x2 place) : Attachment
{
    public Sprite Sprite { get; } = sprite;
    public Matrix3x2 Place { get; } = place;
}

/// <summary>A sprite that bends with a chain of bones.</summary>
sealed class MeshAttachment(Sprite sprite, MeshAttachment.Point[] points) : Attachment
{
    /// <summary>A point that follows two bones. The share, 0 to 1, is how much it follows the second one.</summary>
    public readonly record struct Point(Vector2 Uv, int BoneA, Vector2 PlaceA, int BoneB, Vector2 PlaceB, float Share);

    public Sprite Sprite { get; } = sprite;

    /// <summary>The points, row by row from below; each row has a left and a right one.</summary>
    public Point[] Points { get; } = points;

    /// <summary>The matrix for drawing the whole sprite flat, without bending it along the bones. It maps the unit square to the skeleton.</summary>
    public Matrix3x2 PlaceAtRest(Matrix3x2[] bones)
    {
        Vector2 corner = At(Points[0]), right = At(Points[1]) - corner, up = At(Points[^2]) - corner;
        return new(right.X, right.Y, up.X, up.Y, corner.X, corner.Y);

        Vector2 At(Point point) => Vector2.Transform(point.PlaceA, bones[point.BoneA]);
    }
}

/// <summary>An area to touch, never seen. Its corners are places in the slot's bone.</summary>
sealed class BoxAttachment(Vector2[] corners) : Attachment
{
    public Vector2[] Corners { get; } = corners;
}
