/*
 * Build takes the common base from LoadingScreens.Screen, with both clips, and adds two curtain
 * halves and a card to it. The clips reach their targets by path, so the names given in Curtain
 * and Card must match those paths. The second clip begins in the pose in which the first ends, so
 * nothing jumps between them.
 */
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Framework;

/// <summary>Two curtains meet. A card in front of them shows the girl and a tip until the new scene is there.</summary>
static class ToolTipScreen
{
    const float Away = 460;

    static readonly Clip loadingStart = new("LoadingStart", 0.85f)
    {
        MoveX("Left/Cloth", (0, -Away), (0.45f, 0, Ease.OutBounce)),
        MoveX("Right/Cloth", (0, Away), (0.45f, 0, Ease.OutBounce)),
        Scale("Card", (0.4f, 0), (0.8f, 1, Ease.OutBack)),
        Rotate("Card", (0.4f, 8), (0.8f, 0, Ease.OutBack)),
    };

    static readonly Clip loadingEnd = new("LoadingEnd", 0.65f)
    {
        Scale("Card", (0, 1), (0.25f, 0, Ease.InBack)),
        MoveX("Left/Cloth", (0.2f, 0), (0.65f, -Away, Ease.InCubic)),
        MoveX("Right/Cloth", (0.2f, 0), (0.65f, Away, Ease.InCubic)),
    };

    public static Rect Build()
    {
        var screen = LoadingScreens.Screen("ToolTip", loadingStart, loadingEnd);
        screen.Children.Add(Curtain("Left", new(default, new(0.5f, 1)), 1));
        screen.Children.Add(Curtain("Right", new(new(0.5f, 0), new(1, 1)), -1));
        screen.Children.Add(Card());
        return screen;
    }

    /// <summary>
    /// Both halves use the same cloth; a side of -1 mirrors it, which puts its inner edge at the
    /// middle again. The clips move the cloth inside its half, which itself stays in place.
    /// </summary>
    static Rect Curtain(string name, Anchors half, int side) => new()
    {
        Name = name,
        Anchors = half,
        Children =
        {
            new Rect
            {
                Name = "Cloth",
                Anchors = Anchors.Fill,
                Scale = new(side, 1),
                Children = { new Drape("Curtain") { Anchors = Anchors.Fill, Margins = new(-40, -10, -30, -10) } },
            },
        },
    };

    static Rect Card()
    {
        var tip = new Label(Look.Body with { Size = 34 }) { Y = -128, Width = 440, Height = 170 };
        return new Panel(Look.Cream, 520, 480)
        {
            Name = "Card",
            Components = { new NewTip(tip) },
            Children =
            {
                new Image("Girl_Portrait_Happy", 210, 210) { Y = 62 },
                tip,
                new TitleRibbon(Look.PinkRibbon, 430) { Y = 232, Title = { Term = "Loading_Tip_Title" } },
            },
        };
    }

    /// <summary>Shows another tip each time the card comes up.</summary>
    sealed class NewTip(Label label) : Component
    {
        const int Count = 14;

        int shown;

        protected override void OnEnable()
        {
            // The remainder keeps the number within 0 to 13, and the terms count from 1: 12 with a
            // step of 5 gives 3, hence Loading_Tip_4. A step below Count can't lead back to the
            // same tip.
            shown = (shown + CosmeticRandom.Range(1, Count)) % Count;
            label.Term = $"Loading_Tip_{shown + 1}";
        }
    }
}
