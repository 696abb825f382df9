using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

/// <summary>
/// The icon that flies from a collected block to its goal, or to a blocker that collects such blocks. It swells for a moment, then
/// flies on at a smaller size with a glow behind it, so that nobody takes it for a piece.
/// </summary>
static class CollectTemplate
{
    const int Order = 900;

    /// <summary>The icon is invisible until its flight begins, so that a new special piece isn't buried under icons.</summary>
    static readonly Clip[] clips =
    [
        new("Wait") { Scale("Icon", (0, 0)), Scale("Light", (0, 0)) },
        new("Fly", 0.4f)
        {
            Scale("Icon", (0, 0.85f), (0.05f, 0.95f), (0.18f, 0.62f), (0.4f, 0.66f)),
            Scale("Light", (0, 0), (0.18f, 0.6f)),
        },
    ];

    public static Template Build() => new("Collect", () =>
    {
        var icon = new SpriteRenderer { Name = "Icon", SortingOrder = Order + 1 };
        var flight = new SceneObject
        {
            Components = { new CollectAnimation { sr = icon }, new Animator(clips) },
            Children =
            {
                new TrailRenderer("Fx_Beam") { Width = 34, Life = 0.26f, SortingOrder = Order - 1, Color = Color.Hex(0xffeaa0, 0.85f) },
                new SpriteRenderer("Fx_Glow") { Name = "Light", SortingOrder = Order, Color = Color.Hex(0xfff4c8, 0.8f) }, icon,
            },
        };
        flight.SetLayer(Layers.Flights);
        return flight;
    });
}
