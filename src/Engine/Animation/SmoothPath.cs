using System.Numerics;

namespace Velmorra.Engine.Animation;

/// <summary>
/// A smooth line (Catmull-Rom) through points, along which things move at an even speed. The length between two
/// points is estimated in ten steps.
/// </summary>
public sealed class SmoothPath
{
    const int Resolution = 10;

    readonly Vector3[] points;
    readonly float[] walked;

    public SmoothPath(params ReadOnlySpan<Vector3> points)
    {
        this.points = points.ToArray();
        walked = new float[Math.Max(0, points.Length - 1) * Resolution + 1];
        for (int i = 1; i < walked.Length; i++) walked[i] = walked[i - 1] + Vector3.Distance(Point(i - 1), Point(i));
    }

    public float Length => walked[^1];

    /// <summary>The place after a share of the length; beyond the ends the line runs straight on.</summary>
    public Vector3 At(float share)
    {
        if (points.Length == 0) return default;
        if (Length == 0) return points[^1];
        if (share == 1) return points[^1];
        float way = share * Length;
        int step = 1;
        while (step < walked.Length - 1 && walked[step] < way) step++;
        float stride = walked[step] - walked[step - 1];
        float part = stride == 0 ? 0 : (way - walked[step - 1]) / stride;
        return part is >= 0 and <= 1 ? Curve((step - 1 + part) / Resolution) : Vector3.Lerp(Point(step - 1), Point(step), part);
    }

    Vector3 Point(int step) => Curve(step / (float)Resolution);

    Vector3 Curve(float at)
    {
        int i = Math.Min((int)at, points.Length - 2);
        float t = at - i;
        Vector3 b = points[i], c = points[i + 1];
        var a = i > 0 ? points[i - 1] : 2 * b - c;
        var d = i + 2 < points.Length ? points[i + 2] : 2 * c - b;
        return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
    }
}
