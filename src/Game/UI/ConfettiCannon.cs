using Velmorra.Engine.Drawing;

namespace Velmorra.UI;

/// <summary>Shoots confetti up from the lower end of the screen, for a celebration.</summary>
public static class ConfettiCannon
{
    public static Particles At(float x, float direction, float delay)
    {
        var shot = Recipes.Confetti with
        {
            Burst = 36,
            Direction = direction,
            Spread = 36,
            Speed = (1400, 3200),
            Delay = delay,
            PlaysAtOnce = true,
        };
        return new(shot) { InCanvas = true, IsUnscaled = true, X = x, Y = -560 };
    }
}
