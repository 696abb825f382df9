using System.Globalization;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>A word over the board as soon as the last goal is reached, while pieces still fall.</summary>
public sealed class WinCheer : Rect
{
    const float Grows = 0.35f, Stays = 1.1f, Leaves = 0.25f;

    readonly Label word = new(Look.Logo with { Size = 78 }) { Width = 620, Height = 130, CatchesTouches = false };

    public WinCheer()
    {
        Name = "Cheer";
        Y = 60;
        Active = false;
        Children.Add(new Particles(Recipes.Confetti with { Burst = 44, Spread = 360, Speed = (500, 1500), PlaysAtOnce = true }) { InCanvas = true });
        Children.Add(word);
    }

    /// <param name="movesLeft">The more moves are left, the higher is the praise.</param>
    public void Show(int movesLeft)
    {
        word.Term = Praise(movesLeft);
        Active = true;
        Audio.Play("goals_reached");
        word.PopIn(0.3f, Grows);
        word.ScaleTo(0, Leaves).With(Ease.InBack).After(Stays).OnDone(() => word.Active = false);
    }

    public static string Praise(int movesLeft) => string.Create(CultureInfo.InvariantCulture, $"Level_Clear_{Grade(movesLeft)}");

    /// <summary>How well a level was won by the moves that are left: from 0 for a narrow win to 3.</summary>
    public static int Grade(int movesLeft) => movesLeft switch { <= 3 => 0, <= 7 => 1, <= 9 => 2, _ => 3 };
}
