/*
 * Floats a picked-up piece and its count above the board for 0.6 seconds. Build makes the object
 * for the Template, with the moving parts under one child, and Initialize then fills in the
 * picture and the number from its parameter before it hands over to the base class.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Level;

/// <summary>
/// Shows a piece that was picked up for the running collection, with the number of pieces, such as "+2". Both rise from the piece's place.
/// </summary>
public sealed class Effect_OutGameCollect : Module_3Match.Effect
{
    const int AboveAll = 660;

    /// <summary>Small and soon gone: the next pieces fall into the place below it.</summary>
    const float Seconds = 0.6f, Size = 0.6f;

    /// <summary>
    /// The name "Sign" must match the child made in Build. The sign grows to full size in 0.1
    /// seconds, holds it until 0.42 and shrinks to nothing at 0.6, while it rises from 8 to 80.
    /// </summary>
    static readonly Clip rise = new("Rise", Seconds)
    {
        MoveY("Sign", (0, 8), (Seconds, 80, Ease.OutCubic)),
        Scale("Sign", (0, 0.3f), (0.1f, 1, Ease.OutBack), (0.42f, 1), (Seconds, 0, Ease.InBack)),
    };

    public static readonly Template Template = new("OutGameCollect", Build);

    SpriteAssistant sprites = null!;
    TextRenderer text = null!;

    public override void Initialize(SlotObject slot, string parameter, float createDelay, string? spreadBlockKeyID)
    {
        // Expects exactly two parts: "S2-3" shows the piece S2 with "+3". With any other form,
        // picture and text stay as they are.
        if (parameter.Split('-') is [var kind, var count])
        {
            sprites.SetSprite(kind, 0);
            sprites.SetSprite(kind, 1);
            text.Text = "+" + count;
        }
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    static SceneObject Build()
    {
        // The same picture as the icon, but at 1.16 × 0.6 = 0.696 of its size and one order lower,
        // so it stands out around the edge.
        var glow = new SpriteRenderer { Scale = new(1.16f * Size), SortingOrder = AboveAll, Effect = Engine.Graphics.Effect.Solid, EffectAmount = 1 };
        var icon = new SpriteRenderer { Scale = new(Size), SortingOrder = AboveAll + 1 };
        var effect = new Effect_OutGameCollect
        {
            delayTime = Seconds,
            text = new("", Look.Count) { X = 28, Y = -6, SortingOrder = AboveAll + 2 },
            sprites = new() { sr = [icon, glow], sprites = { ["NR"] = Sprites.Get("R"), ["S2"] = Sprites.Get("S2") } },
        };
        return new()
        {
            Components = { effect, effect.sprites, new Animator([rise]) },
            Children = { new SceneObject("Sign") { Children = { glow, icon, effect.text } } },
        };
    }
}
