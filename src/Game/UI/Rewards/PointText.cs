/*
 * Shows an amount on a pooled label that animates by itself and returns to the pool after 1.5
 * seconds, so callers have nothing to clean up.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>A text like "+120" in front of new rewards. It bounces in, rises and fades.</summary>
public static class PointText
{
    const float Largest = 1.2f;

    /// <summary>
    /// Sorted one above the layer of flights, so that icons don't cover the text.
    /// </summary>
    static readonly Template template = new(nameof(PointText), static () => new Label(Look.BigCount with { Size = 64 })
    {
        Width = 400, Height = 90, Components = { new Canvas { SortingOrder = ItemGetTween.Order + 1 } },
    });

    public static void Show(SceneObject parent, int point, Vector2 place)
    {
        var text = (Label)ObjectGenerator.Instance.GenerateObject(template, parent)!;
        // A reused label may still have tweens, and has faded out, so both are reset here.
        Tweens.KillAll(text);
        text.SetLayer(parent.Layer);
        text.Text = string.Create(Texts.Culture, $"+{point:N0}");
        text.Alpha = 1;
        text.Position = new(place, 0);
        text.Scale = new(0.5f);
        text.ScaleTo(Largest, 0.5f).With(Ease.OutBounce);
        text.MoveYTo(place.Y + 50, 0.2f).With(Ease.Linear);
        // Starts after the first rise has ended at 0.2 seconds, so the two never compete for Y.
        text.MoveYTo(place.Y + 100, 1).With(Ease.Linear).After(0.5f);
        text.FadeTo(0, 1).After(0.5f).OnDone(() => ObjectGenerator.Instance.UnActiveObject(text));
    }
}
