using System.Numerics;

namespace Velmorra.Engine.Skeletons;

/// <summary>A bone of one skeleton. Values that are set here stay until an animation moves the bone.</summary>
public sealed class Bone
{
    readonly Skeleton skeleton;
    readonly int index;

    internal Bone(Skeleton skeleton, int index) => (this.skeleton, this.index) = (skeleton, index);

    /// <summary>The turn within the parent bone, in degrees counter-clockwise, without what animations add.</summary>
    public float Rotation
    {
        get => skeleton.OwnPose(index).Rotation;
        set
        {
            skeleton.OwnPose(index).Rotation = value;
            skeleton.BoneMoved();
        }
    }

    /// <summary>The matrix that turns positions on the bone into positions in the world, with all running animations counted in.</summary>
    public Matrix3x2 World => skeleton.ToWorldFrom(index);
}

/// <summary>Moves its object along with a bone. Optionally turns the object too.</summary>
public sealed class BoneFollower(Skeleton skeleton, string boneName, bool turns = false) : Component, ILateUpdate
{
    SkeletonData? data;
    Bone? bone;

    public void LateUpdate()
    {
        if (!skeleton.IsAlive()) return;
        if (data != skeleton.Data) (data, bone) = (skeleton.Data, skeleton.FindBone(boneName));
        if (bone == null) return;
        var place = bone.World;
        Object.WorldPosition = new(place.Translation, Object.WorldZ);
        if (turns) Object.WorldRotation = MathF.Atan2(place.M12, place.M11) * (180 / MathF.PI);
    }
}
