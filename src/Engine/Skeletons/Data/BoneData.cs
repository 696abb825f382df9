using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Skeletons;

/// <summary>Where a bone is in its parent: place, turn in degrees, scale.</summary>
struct BonePose(float x, float y, float rotation, float scaleX, float scaleY)
{
    public float X = x, Y = y, Rotation = rotation, ScaleX = scaleX, ScaleY = scaleY;

    public readonly Matrix3x2 Matrix
    {
        get
        {
            float sin = 0, cos = 1;
            if (Rotation != 0) (sin, cos) = MathF.SinCos(Rotation * (MathF.PI / 180));
            return new(cos * ScaleX, sin * ScaleX, -sin * ScaleY, cos * ScaleY, X, Y);
        }
    }

    public readonly BonePose Towards(in BonePose other, float share) => new(
        float.Lerp(X, other.X, share), float.Lerp(Y, other.Y, share), float.Lerp(Rotation, other.Rotation, share),
        float.Lerp(ScaleX, other.ScaleX, share), float.Lerp(ScaleY, other.ScaleY, share));
}

/// <summary>A bone at rest; parent -1 is the skeleton itself.</summary>
sealed record BoneData(string Name, int Parent, BonePose Rest);

/// <summary>A place in the drawing order that shows one attachment at a time.</summary>
sealed record SlotData(string Name, int Bone, string Shown, Color Color, Blend Blend);
