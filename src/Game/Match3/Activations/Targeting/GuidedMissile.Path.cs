using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>How a missile moves: the curve to its target, the circle that it flies while it has none, and its spin.</summary>
public sealed partial class GuidedMissile
{
    Vector3 startPos, centerPos1, centerPos2, lastTargetPos;

    /// <summary>
    /// With a target: the angle in degrees between the curve and the straight line, 0 until a side is chosen. Without a target: the
    /// missile's place on the search circle, in radians.
    /// </summary>
    float lastAngle;
    float lastRotate;

    /// <summary>Plans the curve to the target. Draws two of the board's random numbers, or one if the curve keeps its side.</summary>
    void PlanPath()
    {
        startPos = Object.WorldPosition;
        var target = lastTargetPos = getTargetPosition()!.Value;
        float pointDegree = KTRandom.GetUniversalRandomValue(degreeRange.X, degreeRange.Y);
        if (lastAngle == 0) lastAngle = KTRandom.GetUniversalRandomValue(0, 2) == 0 ? pointDegree + 25 : -(pointDegree + 25);
        float distance = Vector3.Distance(startPos, target);
        var side = Flight.Direction(startPos, target, lastAngle);
        // Take the widest curve that stays in view.
        for (float s = 1; s > 0.3f; s -= 0.2f)
        {
            centerPos1 = startPos + side * Math.Max(distance * s, s * 6 * Global.SlotOffset);
            centerPos2 = target + side * Math.Max(distance * (s - 0.2f), (s - 0.2f) * 6 * Global.SlotOffset);
            if (IsInView(target)) break;
        }
        maxTime = unitTime * Flight.Length(at => Util.Bezier(at, startPos, centerPos1, centerPos2, target), 20) / Global.SlotOffset;
    }

    bool IsInView(Vector3 target)
    {
        if (InGameManager.Instance.CameraAssistant is not { } camera) return true;
        for (int i = 1; i <= 10; i++)
            if (!camera.IsPointVisible(Util.Bezier(i * 0.1f, startPos, centerPos1, centerPos2, target))) return false;
        return true;
    }

    void DoRotateAround()
    {
        lastAngle += 4 * Time.Delta;
        if (lastRotate == 0) lastRotate = rotateSpeed * Pace(0.05f);
        float radius = 3 * lastRotate;
        Object.WorldPosition = startPos + new Vector3(MathF.Cos(lastAngle) * radius, MathF.Sin(lastAngle) * radius - radius, 0);
    }

    /// <summary>How fast the missile spins at a moment of its flight: faster where it flies slower.</summary>
    float Pace(float at)
    {
        float before = at - Time.Delta;
        if (before <= 0) return 0;
        float way = speedCurve.Evaluate(at) - speedCurve.Evaluate(before);
        return way <= 0 ? 0 : Time.Delta / way;
    }

    public void Update()
    {
        if (rotateTarget == null) return;
        bool keeps = isTargetChanged && t is >= 0 and <= 0.5f && lastRotate >= rotateSpeed * speedCurve.Evaluate(t);
        if (!keeps) lastRotate = rotateSpeed * Pace(t);
        rotateTarget.Rotation += lastRotate;
    }
}
