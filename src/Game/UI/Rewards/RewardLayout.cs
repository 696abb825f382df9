using System.Numerics;

namespace Velmorra.UI;

/// <summary>Where rewards hang in a popup: in bows that fall off to both sides.</summary>
public static class RewardLayout
{
    const float Across = 126, AcrossPairs = 160, Drop = 40, Row = 180;

    /// <summary>So many fit into two bows.</summary>
    public const int Usual = 10;

    /// <param name="top">Where a single reward hangs.</param>
    public static Vector2 Place(int i, int count, Vector2 top)
    {
        int upper = count > 8 ? 5 : count > 5 ? 4 : count;
        return i < upper ? InRow(i, upper, top) : Place(i - upper, count - upper, top - new Vector2(0, Row));
    }

    /// <summary>Of all together: between the innermost of each bow.</summary>
    public static Vector2 Middle(int count, Vector2 top)
    {
        var inner = Enumerable.Range(0, count).Select(i => Place(i, count, top)).Where(static place => Math.Abs(place.X) < Across).ToArray();
        return inner.Length == 0 ? top : inner.Aggregate(Vector2.Add) / inner.Length;
    }

    /// <summary>Odd numbers have one in the middle; the others stand in pairs.</summary>
    static Vector2 InRow(int i, int count, Vector2 top)
    {
        bool isOdd = count is 1 or 3 or 5;
        int step = isOdd ? (i + 1) / 2 : i / 2 + 1;
        float x = isOdd ? Across * step : AcrossPairs * step - AcrossPairs / 2;
        bool isLeft = isOdd == (i % 2 == 1);
        return top + new Vector2(isLeft ? -x : x, -Drop * step);
    }
}
