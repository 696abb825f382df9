using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>
/// How a reward and its amount share a square, wherever rewards are shown: the amount stands below and barely touches the picture.
/// </summary>
public static class Amount
{
    /// <summary>How far the reward's picture is above the middle of the square, as a share of its side.</summary>
    public const float Lift = 0.1f;

    const float SmallestLetters = 21, Letters = 0.27f, Apart = 0.8f;

    public static void Place(Image picture, Label amount, float side)
    {
        float letters = Math.Max(SmallestLetters, side * Letters), room = Math.Min(side * (1 - 2 * Lift), side - letters * Apart);
        (picture.Size, picture.Y) = (new(room), (side - room) / 2);
        amount.Style = Look.Count with { Size = letters };
        (amount.Y, amount.Size) = ((letters - side) / 2, new(side, letters * 1.25f));
    }
}
