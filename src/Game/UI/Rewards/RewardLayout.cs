using System.Numerics;

namespace Velmorra.UI;

/// <summary>Where rewards are placed in a popup, and how large they are. Their rows curve down to both sides.</summary>
public static class RewardLayout
{
    const float Across = 126, AcrossPairs = 160, Drop = 40, Row = 180;

    /// <summary>How many rewards fit into two rows.</summary>
    public const int Usual = 10;

    /// <summary>The scale for this number of rewards. A few rewards can use the whole screen, and are larger.</summary>
    public static float Scale(int count) => count switch { <= 1 => 1.9f, 2 => 1.8f, 3 => 1.6f, 4 => 1.15f, _ => 0.95f };

    /// <param name="top">The middle of the upper row, which is also the place of a reward that stands alone.</param>
    public static Vector2 Place(int i, int count, Vector2 top) => count switch
    {
        2 => top + Scale(2) * new Vector2(InRow(i, 2).X, 0),
        3 => top + Scale(3) * InRow(i, 3),
        _ => InRows(i, count, top),
    };

    /// <summary>The middle of all rewards together.</summary>
    public static Vector2 Middle(int count, Vector2 top)
    {
        var inner = Enumerable.Range(0, count).Select(i => Place(i, count, top)).Where(static place => Math.Abs(place.X) < Across).ToArray();
        return inner.Length == 0 ? top : inner.Aggregate(Vector2.Add) / inner.Length;
    }

    static Vector2 InRows(int i, int count, Vector2 top)
    {
        int upper = count > 8 ? 5 : count > 5 ? 4 : count;
        return i < upper ? top + InRow(i, upper) : InRows(i - upper, count - upper, top - new Vector2(0, Row));
    }

    /// <summary>
    /// A reward's place in its row. In a row with an odd number of rewards, one stands in the middle. All others stand in pairs beside it.
    /// </summary>
    static Vector2 InRow(int i, int count)
    {
        bool isOdd = count is 1 or 3 or 5;
        int step = isOdd ? (i + 1) / 2 : i / 2 + 1;
        float x = isOdd ? Across * step : AcrossPairs * step - AcrossPairs / 2;
        bool isLeft = isOdd == (i % 2 == 1);
        return new(isLeft ? -x : x, -Drop * (isOdd ? step : step - 0.5f));
    }
}
