using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Skeletons;

namespace Module_3Match;

/// <summary>
/// Lets the bone "Move_bone" of a skeleton hang like a weight: when the object moves sideways, the bone lags behind. For the piece
/// that a helicopter carries.
/// </summary>
public sealed class BalanceWeight(SceneObject moveUnit, Skeleton sk) : Component, IFixedUpdate
{
    const float Hanging = -90, Reach = 0.05f, Gravity = -9.81f;

    /// <summary>How strongly the weight swings.</summary>
    public float amount = 15;

    Vector3 lastPosition;
    Bone? bone;

    protected override void OnEnable()
    {
        bone = sk.FindBone("Move_bone");
        lastPosition = moveUnit.WorldPosition;
        Turn(0);
    }

    public void FixedUpdate()
    {
        float speed = (moveUnit.WorldPosition.X - lastPosition.X) * Reach / Time.Delta;
        lastPosition = moveUnit.WorldPosition;
        Turn(MathF.Atan(speed / (2 * Gravity)) * amount);
    }

    void Turn(float swing)
    {
        if (bone == null) return;
        bone.Rotation = Hanging + swing;
        sk.UpdateBones();
    }
}
