using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>What makes a won level a feast: rays that turn behind the panel, and confetti from both corners over it.</summary>
static class WinShow
{
    static readonly Color gold = Color.Hex(0xffdf7a);

    public static Rect Rays() => new Image("Fx_Rays", 1500, 1500)
    {
        Name = "Rays", Color = gold, Alpha = 0.55f, CatchesTouches = false,
        Components = { new StoredTween(static rays => rays.RotateTo(-360, 40).With(Ease.Linear).Loop().Unscaled()) },
    };

    public static Rect Confetti() => new()
    {
        Anchors = Anchors.Fill,
        Children = { Cannon(-330, 68, 0.1f), Cannon(330, 112, 0.1f), Cannon(-330, 74, 0.7f), Cannon(330, 106, 0.7f) },
    };

    static Particles Cannon(float x, float direction, float delay)
    {
        var shot = Recipes.Confetti with
        {
            Burst = 36, Direction = direction, Spread = 36, Speed = (1400, 3200), Delay = delay, PlaysAtOnce = true,
        };
        return new(shot) { InCanvas = true, IsUnscaled = true, X = x, Y = -560 };
    }
}
