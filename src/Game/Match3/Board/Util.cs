using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// Weighted picks, shuffled copies and the curves that things fly on. All random numbers come from the board's own sequence.
/// </summary>
public static class Util
{
    /// <summary>All items in weighted random order, one draw for each; a weight of 0 still has a chance. Empties the list.</summary>
    public static List<T> RandomizeListByWeight<T>(List<(T Item, int Weight)> list)
    {
        var result = new List<T>(list.Count);
        while (list.Count > 0)
        {
            int sum = 0;
            foreach (var (_, weight) in list) sum += weight + 1;
            int draw = KTRandom.GetUniversalRandomValue(0, sum), index = 0;
            while (draw > list[index].Weight) draw -= list[index++].Weight + 1;
            result.Add(list[index].Item);
            list.RemoveAt(index);
        }
        return result;
    }

    /// <summary>
    /// Picks one item at random, by weight. Picks none if no weight is above 0, but uses up a random number all the same.
    /// </summary>
    public static T? RandomizeObjectByWeight<T>(IEnumerable<KeyValuePair<T, float>> list)
    {
        float sum = 0;
        foreach (var (_, weight) in list)
            if (weight > 0) sum += weight;
        float draw = KTRandom.GetUniversalRandomValue(0f, sum), passed = 0;
        foreach (var (item, weight) in list)
        {
            if (weight <= 0) continue;
            passed += weight;
            if (draw <= passed) return item;
        }
        return default;
    }

    public static List<T> Shuffle<T>(IEnumerable<T> sequence)
    {
        var list = new List<T>(sequence);
        KTRandom.UniversalShuffle(list);
        return list;
    }

    public static Vector3 Bezier(float t, Vector3 startPos, Vector3 pointPos, Vector3 targetPos)
    {
        t = Math.Clamp(t, 0, 1);
        var a = startPos + (pointPos - startPos) * t;
        var b = pointPos + (targetPos - pointPos) * t;
        return a + (b - a) * t;
    }

    public static Vector3 Bezier(float t, Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3)
    {
        float u = 1 - t;
        return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
    }

    public static float DegreeToRadian(float degree) => degree * 0.017453292f;

    /// <summary>
    /// The rectangle of cells that two ranges around a pivot cover. Each range is the first and last offset, both included.
    /// </summary>
    public static (float X, float Y, float Width, float Height) RangeToRect(Int2 pivot, Int2 xRange, Int2 yRange) =>
        (pivot.X + xRange.X, pivot.Y + yRange.X, xRange.Y - xRange.X + 1, yRange.Y - yRange.X + 1);

    public static Vector2 GetRotatedPoint(Vector2 point, float degree)
    {
        var (sin, cos) = MathF.SinCos(DegreeToRadian(degree));
        return new(cos * point.X - sin * point.Y, cos * point.Y + sin * point.X);
    }

    // Nothing in the game calls this yet.
    public static HashSet<T> ToHashSet<T>(IEnumerable<T> source, IEqualityComparer<T> comparer) => new(source, comparer);
}
