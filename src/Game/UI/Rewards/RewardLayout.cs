using System.Numerics;

namespace Velmorra.UI;

/// <summary>Where rewards hang in a popup: in one or two bows that fall off to both sides.</summary>
public static class RewardLayout
{
    const float Across = 140, AcrossPairs = 160, Drop = 40, Row = 180;

    /// <param name="top">Where a single reward hangs.</param>
    public static Vector2 Place(int i, int count, Vector2 top)
    {
        int upper = count is 9 or 10 ? 5 : count is >= 6 and <= 8 ? 4 : count <= 5 ? count : 0;
        return i < upper ? InRow(i, upper, top) : InRow(i - upper, count - upper, top - new Vector2(0, Row));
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
