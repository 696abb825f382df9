/*
 * Plays the skeleton animations of the special pieces, the characters and the room. Each scene
 * builds its skeletons and starts what can simply loop; where animations must follow each other
 * over time, a component is added whose Start runs a coroutine. These coroutines hold the skeleton
 * they were given and drive it through numbered tracks, so that a base animation can go on while
 * others play. Those of the characters never end, while that of the room stops after its last
 * prop.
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
        new("skeletons/room", Room) { After = 14 },
        new("skeletons/girl", Girl) { After = 6 },
        new("skeletons/Vexa", Vexa) { After = 3 },
    ];

    /// <summary>Each special piece as it comes to be, goes on, and is about to be mixed.</summary>
    static SceneObject Specials()
    {
        var root = new SceneObject { Children = { Backdrop.Sky(), Text("Create, Idle", -180, 560), Text("Merge", 180, 560) } };
        for (int i = 0; i < specials.Length; i++)
        {
            // The rows go down in steps of 230, from 430 for the first piece to -490 for the
            // fifth. Left and right need a skeleton each, as they play different animations at the
            // same time.
            var created = new Skeleton(specials[i]) { X = -180, Y = 430 - i * 230, Scale = new(3) };
            created.Play(0, "Create");
            created.Queue(0, "Idle", loop: true);
            var merging = new Skeleton(specials[i]) { X = 180, Y = 430 - i * 230, Scale = new(3) };
            merging.Play(0, "Merge", loop: true);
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
        // Empty until Moods starts and writes the name of the first mood into it.
        var mood = Text("", 0, 440);
        return new SceneObject { Components = { new Moods(girl, mood) }, Children = { Backdrop.Sky(), girl, mood } };
    }

    sealed class Moods(Skeleton girl, TextRenderer name) : Component, IStart
    {
        static readonly string[] moods = ["Calm", "Happy", "Cheer", "Worried", "Talk"];

        public void Start() => Run(Change());

        IEnumerator<Wait> Change()
        {
            for (int i = 0; ; i = (i + 1) % moods.Length)
            {
                name.Text = moods[i];
                // Moods go on track 1, so that Idle on track 0 isn't replaced. Only Talk loops;
                // the others play once within their 2.4 seconds.
                girl.Play(1, moods[i], loop: moods[i] == "Talk");
                yield return Wait.Seconds(2.4f);
            }
        }
    }

    /// <summary>She jumps up from behind an edge, and then goes from one feeling into the next.</summary>
    static SceneObject Vexa()
    {
        var vexa = new Skeleton("Vexa") { Scale = new(1.3f), Y = -420, ChangeSeconds = 0.25f };
        var edge = new SpriteRenderer("Board0_CellA") { Y = -780, Size = new(720, 720), SortingOrder = 1 };
        return new SceneObject { Components = { new Feelings(vexa) }, Children = { Backdrop.Sky(), vexa, edge } };
    }

    sealed class Feelings(Skeleton vexa) : Component, IStart
    {
        public void Start() => Run(Change());

        IEnumerator<Wait> Change()
        {
            // The jump plays once and Cheer is queued behind it on the same track. The wait of 4
            // seconds covers both, as the first Play of the loop below replaces whatever is on the
            // track.
            vexa.Play(0, "start");
            vexa.Queue(0, "Cheer", loop: true);
            yield return Wait.Seconds(4);
            for (int i = 0; ; i++)
            {
                vexa.Play(0, (i % 5) switch { 0 => "Idle", 1 => "Think", 2 => "Plead", 3 => "Sad", _ => "Cheer" }, loop: true);
                yield return Wait.Seconds(4);
            }
        }
    }

    /// <summary>An empty room that fills up, and half-way changes the look of what is there.</summary>
    static SceneObject Room()
    {
        // A skin of its own, to which Builder adds the skin of one prop after another.
        var room = new Skeleton("Den") { Skin = new("built") };
        room.Play(0, "BE", loop: true);
        return new SceneObject { Components = { new Builder(room) }, Children = { room } };
    }

    /// <summary>
    /// Builds the props 1 to 10 one by one. After the fifth, the five that are there get their
    /// second look, and then building goes on with the sixth.
    /// </summary>
    sealed class Builder(Skeleton room) : Component, IStart
    {
        const int Props = 10;

        public void Start() => Run(Build());

        IEnumerator<Wait> Build()
        {
            for (int prop = 1; prop <= Props; prop++)
            {
                yield return Wait.Seconds(Add(prop, look: 1) + 0.15f);
                if (prop != Props / 2) continue;
                // Waits for only 0.4 of each animation, so the changes overlap. This works because
                // each prop plays on the track of its own number.
                for (int built = 1; built <= prop; built++) yield return Wait.Seconds(Add(built, look: 2) * 0.4f);
                yield return Wait.Seconds(0.5f);
            }
        }

        /// <summary>Puts a prop's skin on and plays how it comes in; returns how long that takes.</summary>
        float Add(int prop, int look)
        {
            // Prop 3 with look 2 adds the skin LV03_02 but still plays LV03_01, since the
            // animation is the same for both looks. A name that the skeleton lacks fails here.
            room.Skin!.Add(room.Data!.FindSkin($"LV0{prop}_0{look}")!);
            var entry = room.Play(prop, $"LV0{prop}_01")!;
            // Frees the track once the prop is in. The prop stays visible through its skin, and
            // track 0 with the room's loop isn't touched, as props count from 1.
            entry.Completed += _ => room.Stop(prop);
            return entry.Animation.Seconds;
        }
    }

    static TextRenderer Text(string text, float x, float y) => new(text, Look.Title) { X = x, Y = y };
}
