using System.Numerics;

namespace Velmorra.Engine.Skeletons;

/// <summary>The areas in which a skeleton can be touched. They follow the pose.</summary>
public sealed partial class Skeleton
{
    /// <summary>The corners in the world of each bounding box that a slot has in the present skin or the default one.</summary>
    public Vector2[][] BoxesOf(string slotName)
    {
        int slot = data?.FindSlot(slotName) ?? -1;
        if (slot < 0) return [];
        var place = ToWorldFrom(data!.Slots[slot].Bone);
        return [.. Boxes(slot).Select(box => Array.ConvertAll(box.Corners, corner => Vector2.Transform(corner, place)))];
    }

    /// <summary>Whether a place in the world lies in a bounding box of the slot.</summary>
    public bool IsOn(string slotName, Vector2 worldPlace)
    {
        int slot = data?.FindSlot(slotName) ?? -1;
        if (slot < 0 || !Matrix3x2.Invert(ToWorldFrom(data!.Slots[slot].Bone), out var toBone)) return false;
        var place = Vector2.Transform(worldPlace, toBone);
        foreach (var box in Boxes(slot))
            if (IsInside(box.Corners, place)) return true;
        return false;
    }

    internal Matrix3x2 ToWorldFrom(int bone) => BoneMatrix(bone) * (flipX ? Matrix3x2.CreateScale(-1, 1) * World : World);

    IEnumerable<BoxAttachment> Boxes(int slot) => (skin?.Boxes(slot) ?? []).Concat(data!.DefaultSkin.Boxes(slot)).Distinct();

    static bool IsInside(Vector2[] corners, Vector2 place)
    {
        bool inside = false;
        for (int i = 0, j = corners.Length - 1; i < corners.Length; j = i++)
        {
            Vector2 a = corners[i], b = corners[j];
            if (a.Y > place.Y != b.Y > place.Y && place.X < (b.X - a.X) * (place.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        return inside;
    }
}
