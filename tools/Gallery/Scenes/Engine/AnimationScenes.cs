/*
 * Shows the eases, the kinds of tweens and the clip animator, each as a grid of small pieces. The
 * builders create a piece, place it and then start its looping tween or delayed animation, in that
 * order, since many targets are worked out from where the piece stands. Delays that grow or shrink
 * along a row let one moment show several phases of the same movement.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Gallery;

static class AnimationScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("animation/eases", EaseTable) { After = 1 },
        new("animation/tweens", TweenKinds) { After = 0.35f },
        new("animation/animators", Animators) { After = 0.45f },
    ];

    /// <summary>All eases side by side. For each, a piece moves by it and draws its curve.</summary>
    static SceneObject EaseTable()
    {
        var root = new SceneObject { Children = { Backdrop.Sky() } };
        var eases = Enum.GetValues<Ease>();
        for (int i = 0; i < eases.Length; i++)
        {
            var ease = eases[i];
            // Five eases fill a row: number 7 has its corner at x -56 and y 240.
            var corner = new Vector2(-320 + i % 5 * 132, 480 - i / 5 * 240);
            var piece = new SpriteRenderer("R")
            {
                Position = new(corner, 0), Scale = new(0.6f),
                Children = { new TrailRenderer { Width = 8, Life = 1, WidthAlong = new((0, 1)), Color = Look.Brown, SortingOrder = -1 } },
            };
            root.Children.Add(new TextRenderer(ease.ToString(), Look.Body with { Size = 17 }) { X = corner.X + 48, Y = corner.Y - 44 });
            root.Children.Add(piece);
            // X moves at an even pace while Y follows the ease, so the trail draws the ease as a
            // graph with time to the right. Both tweens need the same length and the same way of
            // looping, or the curve would lose its shape.
            piece.MoveXTo(corner.X + 96, 1).With(Ease.Linear).Loop(backAndForth: true);
            piece.MoveYTo(corner.Y + 96, 1).With(ease).Loop(backAndForth: true);
        }
        return root;
    }

    /// <summary>Each row shows one kind of tween. From left to right, each piece starts a little later.</summary>
    static SceneObject TweenKinds()
    {
        var root = new SceneObject { Children = { Backdrop.Sky() } };
        // Each entry starts a tween on the piece and returns it, so that the loop below can add
        // the delay and the repeat to all kinds alike.
        Func<SpriteRenderer, Tween>[] kinds =
        [
            piece => piece.MoveYTo(piece.Y + 70, 0.5f).With(Ease.OutBack),
            piece => piece.ScaleTo(2, 0.5f).With(Ease.InOutBack),
            piece => piece.RotateTo(180, 0.5f),
            piece => piece.FadeTo(0, 0.5f),
            piece => piece.ColorTo(Look.Plum, 0.5f),
            piece => piece.PunchScale(0.5f, 0.6f, 5),
            piece => piece.PathTo([piece.Position + new Vector3(40, 40, 0), piece.Position + new Vector3(-40, 40, 0), piece.Position], 0.8f),
        ];
        for (int row = 0; row < kinds.Length; row++)
            for (int i = 0; i < 6; i++)
            {
                var piece = new SpriteRenderer("RGBYPO"[i].ToString()) { X = -275 + i * 110, Y = 480 - row * 160 };
                root.Children.Add(piece);
                // The delay grows by 0.07 seconds a piece, up to 0.35 for the sixth.
                kinds[row](piece).After(i * 0.07f).Loop(backAndForth: true);
            }
        return root;
    }

    /// <summary>
    /// An empty path means the animated object itself and "Glow" its child of that name. The shake
    /// goes over into idle, while the burst has no follower. The glow is switched on at 0.12
    /// seconds, the same moment as its first keys for size and fade, so it shows up small and at
    /// full strength.
    /// </summary>
    static readonly Clip[] chest =
    [
        new("idle", 1.2f, loop: true) { ScaleY("", (0, 1), (0.6f, 1.04f), (1.2f, 1)) },
        new("shake", 0.5f) { Rotate("", (0, 0), (0.08f, 9), (0.2f, -8), (0.32f, 5), (0.42f, -3), (0.5f, 0)), Then("idle") },
        new("burst", 0.5f)
        {
            Scale("", (0, 1), (0.12f, 0.85f), (0.3f, 1.3f, Ease.OutBack), (0.5f, 1.2f)),
            Activate("Glow", (0.12f, true)),
            Scale("Glow", (0.12f, 0.2f), (0.5f, 2, Ease.OutCubic)),
            Fade("Glow", (0.12f, 1), (0.5f, 0)),
        },
    ];

    /// <summary>Rows of animators that idle, shake and burst. From left to right, each is a little further in its animation.</summary>
    static SceneObject Animators()
    {
        var root = new SceneObject { Children = { Backdrop.Sky() } };
        for (int row = 0; row < chest.Length; row++)
            for (int i = 0; i < 5; i++)
            {
                var animator = new Animator(chest);
                // The child's name has to match the path in the clips, and it starts inactive so
                // that no glow shows before the burst turns it on.
                root.Children.Add(new SpriteRenderer("S2")
                {
                    Position = new(-260 + i * 130, 300 - row * 260, 0),
                    Components = { animator },
                    Children = { new SpriteRenderer("Fx_Glow") { Name = "Glow", Active = false, Blend = Blend.Additive } },
                });
                // Read into a local because the callback runs later: the loop variable is shared
                // and would by then be 3, past the end of the clips.
                string state = chest[row].Name;
                // A tween from 0 to 0 serves purely as a timer. The leftmost piece waits 0.4
                // seconds and the rightmost not at all, so those further right are further along.
                Tweens.Value(0, 0, (4 - i) * 0.1f, _ => { }).OnDone(() => animator.Play(state));
            }
        return root;
    }
}
