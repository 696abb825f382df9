/*
 * Plays the animations of the special pieces, the girl and Vexa. Specials starts its animations
 * while the scene is built and then leaves them alone. Girl and Vexa hand their skeleton to a
 * component, whose endless coroutine goes on changing the animation for as long as the scene runs.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Gallery;

static class SkeletonScenes
{
    static readonly string[] specials = ["S1H", "S1V", "S2", "S3", "S4"];

    public static readonly GalleryScene[] Scenes =
    [
        new("skeletons/specials", Specials) { After = 0.25f },
        new("skeletons/girl", Girl) { After = 6 },
        new("skeletons/Vexa", Vexa) { After = 3 },
    ];

    /// <summary>Each special piece as it is created and idles, and as it looks when it merges with another.</summary>
    static SceneObject Specials()
    {
        var root = new SceneObject { Children = { Backdrop.Sky(), Text("Create, Idle", -180, 560), Text("Merge", 180, 560) } };
        for (int i = 0; i < specials.Length; i++)
        {
            // Each piece needs two skeletons, as one plays Create and then Idle while the other
            // repeats Merge. The rows are 230 apart, from 430 down to -490.
            var created = new Skeleton(specials[i]) { X = -180, Y = 430 - i * 230, Scale = new(3) };
            created.Play(0, "Create");
            created.Queue(0, "Idle", loop: true);
            var merging = new Skeleton(specials[i]) { X = 180, Y = 430 - i * 230, Scale = new(3) };
            merging.Play(0, "Merge", loop: true);
            // Cells copies X and Y from the skeleton, so the position must be set before this
            // call. Its sorting order of -1 keeps it in front of the sky at -2000.
            root.Children.Add(Cells(created));
            root.Children.Add(Cells(merging));
            root.Children.Add(created);
            root.Children.Add(merging);
        }
        return root;
    }

    /// <summary>A piece of board behind a skeleton.</summary>
    static SpriteRenderer Cells(Skeleton above) =>
        new("Board0_CellA") { X = above.X, Y = above.Y, Size = new(64 * 5, 64 * 3.4f), Fill = SpriteFill.Tiled, SortingOrder = -1 };

    /// <summary>The girl breathes and blinks, and changes her expression again and again.</summary>
    static SceneObject Girl()
    {
        var girl = new Skeleton("Girl") { Scale = new(2.6f), Y = -40 };
        girl.Play(0, "Idle", loop: true);
        var mood = Text("", 0, 440);
        // The component gets the same girl and text that are shown as children, so its changes are
        // seen at once.
        return new SceneObject { Components = { new Moods(girl, mood) }, Children = { Backdrop.Sky(), girl, mood } };
    }

    /// <summary>
    /// Plays each mood on 1, so the Idle loop that Girl started on 0 isn't replaced.
    /// </summary>
    sealed class Moods(Skeleton girl, TextRenderer name) : Component, IStart
    {
        static readonly string[] moods = ["Calm", "Happy", "Cheer", "Worried", "Talk"];

        public void Start() => Run(Change());

        IEnumerator<Wait> Change()
        {
            // There is no end condition. The index wraps from 4 back to 0, so Talk is followed by
            // Calm, and a round takes 5 * 2.4 = 12 seconds.
            for (int i = 0; ; i = (i + 1) % moods.Length)
            {
                name.Text = moods[i];
                // Only Talk repeats while its name is shown; the other moods play once.
                girl.Play(1, moods[i], loop: moods[i] == "Talk");
                yield return Wait.Seconds(2.4f);
            }
        }
    }

    /// <summary>The girl Vexa jumps up from behind an edge, then changes from one mood to the next.</summary>
    static SceneObject Vexa()
    {
        var vexa = new Skeleton("Vexa") { Scale = new(1.3f), Y = -420, ChangeSeconds = 0.25f };
        // Sorting order 1 draws the edge over Vexa. With its middle at -780 and a height of 720 it
        // reaches up to -420, which is her own Y, and hides what is below.
        var edge = new SpriteRenderer("Board0_CellA") { Y = -780, Size = new(720, 720), SortingOrder = 1 };
        return new SceneObject { Components = { new Feelings(vexa) }, Children = { Backdrop.Sky(), vexa, edge } };
    }

    sealed class Feelings(Skeleton vexa) : Component, IStart
    {
        public void Start() => Run(Change());

        IEnumerator<Wait> Change()
        {
            // The entrance plays once and runs over into Cheer, which repeats until the four
            // seconds are up.
            vexa.Play(0, "start");
            vexa.Queue(0, "Cheer", loop: true);
            yield return Wait.Seconds(4);
            for (int i = 0; ; i++)
            {
                // The remainder picks the mood: 0 to 3 are named and 4 falls to Cheer, so i = 5
                // starts again with Idle.
                vexa.Play(0, (i % 5) switch { 0 => "Idle", 1 => "Think", 2 => "Plead", 3 => "Sad", _ => "Cheer" }, loop: true);
                yield return Wait.Seconds(4);
            }
        }
    }

    static TextRenderer Text(string text, float x, float y) => new(text, Look.Title) { X = x, Y = y };
}
