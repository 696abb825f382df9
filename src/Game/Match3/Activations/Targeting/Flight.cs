using System.Numerics;

namespace Module_3Match;

/// <summary>Measures shared by things that fly over the board. Distances are in x and y.</summary>
static class Flight
{
    public static float Distance(Vector3 a, Vector3 b) => Vector2.Distance(new(a.X, a.Y), new(b.X, b.Y));

    /// <summary>An estimate of a curve's length, always a little short: it joins the points at t = 1, 1/2, 1/3 and so on.</summary>
    public static float Length(Func<float, Vector3> curve, int samples)
    {
        float length = 0;
        var last = curve(1);
        for (int i = 2; i <= samples; i++)
        {
            var next = curve(1f / i);
            length += Distance(last, next);
            last = next;
        }
        return length;
    }

    /// <summary>The unit direction from one place to another, turned by some degrees. Zero if both places are the same.</summary>
    public static Vector3 Direction(Vector3 from, Vector3 to, float degrees)
    {
        var way = new Vector2(to.X - from.X, to.Y - from.Y);
        float distance = way.Length();
        return distance <= 0.00001f ? Vector3.Zero : new(Util.GetRotatedPoint(way / distance, degrees), 0);
    }
}
