using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Skeletons;

/// <summary>Lets a picture bend with a chain of bones. Cuts the picture into rows, and ties each row to the bones next to it.</summary>
static class MeshMaker
{
    const int RowsPerBone = 4;

    public static MeshAttachment Bend(Sprite sprite, Matrix3x2 place, PartReader.Part part, PartReader parts, JsonPlace source)
    {
        int[] chain = [.. source["bend"].List.Select(bone =>
            parts.FindBone(bone.Text) is >= 0 and var number ? number : throw bone.Error($"there is no part {bone.Text}"))];
        if (chain.Length < 2) throw source["bend"].Error("here should be two parts or more");
        var rest = Rest(parts.Bones);
        var toSkeleton = place * rest[part.Bone];
        int rows = (int)source["rows"].Or(chain.Length * RowsPerBone);
        var points = new MeshAttachment.Point[(rows + 1) * 2];
        for (int i = 0; i < points.Length; i++)
        {
            var uv = new Vector2(i % 2, i / 2 / (float)rows);
            var (link, share) = Share(Vector2.Transform(new(0.5f, uv.Y), toSkeleton), chain, rest);
            var at = Vector2.Transform(uv, toSkeleton);
            points[i] = new(uv, chain[link], Into(rest[chain[link]], at), chain[link + 1], Into(rest[chain[link + 1]], at), share);
        }
        return new(sprite, points);
    }

    /// <summary>Between which two bones of the chain a position lies, and how near to the second: 0 to 1.</summary>
    static (int Link, float Share) Share(Vector2 at, int[] chain, Matrix3x2[] rest)
    {
        for (int link = 0; ; link++)
        {
            Vector2 from = rest[chain[link]].Translation, way = rest[chain[link + 1]].Translation - from;
            float share = way == Vector2.Zero ? 1 : Vector2.Dot(at - from, way) / way.LengthSquared();
            if (share < 1 || link == chain.Length - 2) return (link, Math.Clamp(share, 0, 1));
        }
    }

    /// <summary>For each bone the matrix that turns positions on it into positions in the skeleton, at rest.</summary>
    public static Matrix3x2[] Rest(BoneData[] bones)
    {
        var world = new Matrix3x2[bones.Length];
        for (int i = 0; i < bones.Length; i++)
            world[i] = bones[i].Parent < 0 ? bones[i].Rest.Matrix : bones[i].Rest.Matrix * world[bones[i].Parent];
        return world;
    }

    static Vector2 Into(Matrix3x2 bone, Vector2 place) => Matrix3x2.Invert(bone, out var inverse) ? Vector2.Transform(place, inverse) : Vector2.Zero;
}
