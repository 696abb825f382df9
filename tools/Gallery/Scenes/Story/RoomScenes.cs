using Velmorra.Engine;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;
using Velmorra.Level;

namespace Velmorra.Gallery;

/// <summary>The rooms that are renovated: as they stand at several times, and each prop as it is built and answers taps.</summary>
static class RoomScenes
{
    sealed record RoomArt(string Name, string Skeleton, params string[] Props);

    static readonly RoomArt[] rooms =
    [
        new("kitchen", "Ep01", "stove", "sink", "cupboards", "window", "table", "lamp"),
        new("living room", "Ep02", "fireplace", "sofa", "carpet", "bookshelf", "curtains", "piano", "portrait"),
        new("garden", "Ep03", "fence", "flower beds", "path", "doghouse", "swing", "pond", "pavilion", "lanterns"),
        new("playroom", "Ep04", "wallpaper", "toy chest", "train set", "tent", "climbing wall", "theatre", "music box", "ceiling"),
    ];

    public static readonly GalleryScene[] Scenes = [.. rooms.SelectMany(Of)];

    static IEnumerable<GalleryScene> Of(RoomArt room)
    {
        int all = room.Props.Length;
        yield return Stands("dirty", 0, prop => 0, "LV00_01");
        yield return Stands("bare", 0, prop => 0);
        yield return Stands("first half", all, prop => prop <= all / 2 ? 1 : 0);
        yield return Stands("other half", all, prop => prop % 2 == 0 ? 2 : 0);
        for (int look = 1; look <= 3; look++)
        {
            int same = look;
            yield return Stands($"look {look}", all, prop => same);
        }
        yield return Stands("mixed", all, prop => prop % 3 + 1);
        yield return new($"rooms/{room.Name} behind a level", () => new SceneObject { Components = { new Leaver(Show(room, all, prop => 1)) } }) { After = 3 };
        yield return Acting("clean-up", 0);
        for (int prop = 1; prop <= all; prop++) yield return Acting(room.Props[prop - 1], prop);

        GalleryScene Stands(string name, int props, Func<int, int> look, params string[] more) =>
            new($"rooms/{room.Name} {name}", () => Show(room, props, look, more)) { After = 3 };

        GalleryScene Acting(string name, int prop) => new($"rooms/{room.Name}/{name}", () => Acts(room, prop)) { After = 6 };
    }

    /// <summary>A room with some of its props; where a prop lacks a look it wears the second.</summary>
    static Skeleton Show(RoomArt art, int props, Func<int, int> look, params string[] more)
    {
        var room = new Skeleton(art.Skeleton) { Skin = new("built") };
        foreach (string skin in (string[])["BE", .. more]) Wear(room, skin);
        room.Play(0, "BE", loop: true);
        for (int prop = 1; prop <= props; prop++)
            if (look(prop) is > 0 and var wanted && (Wear(room, $"LV0{prop}_0{wanted}") || Wear(room, $"LV0{prop}_02")))
                Live(room, prop);
        return room;
    }

    static bool Wear(Skeleton room, string skin)
    {
        if (room.Data!.FindSkin(skin) is not { } found) return false;
        room.Skin!.Add(found);
        return true;
    }

    /// <summary>Starts what a prop does by itself.</summary>
    static void Live(Skeleton room, int prop)
    {
        foreach (var (bone, animation) in Spots(room, prop, "_idle")) room.Play(Track(prop, bone), animation, loop: true);
    }

    static IEnumerable<(int Bone, string Animation)> Spots(Skeleton room, int prop, string ending)
    {
        string stem = $"LV0{prop}_01_0";
        foreach (var animation in room.Data!.Animations)
            if (animation.Name.StartsWith(stem, StringComparison.Ordinal) && animation.Name.EndsWith(ending, StringComparison.Ordinal))
                yield return (int.Parse(animation.Name[stem.Length..^ending.Length]), animation.Name);
    }

    static int Track(int prop, int bone) => int.Parse($"{prop}1{bone}");

    /// <summary>A prop is built and touched among the others in their first looks; the clean-up, 0, goes before them all.</summary>
    static SceneObject Acts(RoomArt art, int prop)
    {
        var room = Show(art, prop == 0 ? 0 : art.Props.Length, other => other == prop ? 0 : 1);
        return new SceneObject { Components = { new Actor(room, prop) }, Children = { room } };
    }

    /// <summary>Leaves a room for a level.</summary>
    sealed class Leaver(Skeleton art) : Component, IStart
    {
        const int Level = 30;

        public void Start() => Run(Leave());

        IEnumerator<Wait> Leave()
        {
            var room = new Rect { Children = { art } };
            Object.Children.Add(room);
            yield return Wait.NextFrame;
            yield return Wait.NextFrame;
            ScreenShot.Instance.SetImage(room);
            while (ScreenShot.Instance.saveTexture == null)
            {
                // A worker makes it, whom a shot with its fast frames would leave no time.
                Thread.Sleep(10);
                yield return Wait.NextFrame;
            }
            room.Destroy();
            SampleLevel.Build(Object, Level);
        }
    }

    sealed class Actor(Skeleton room, int prop) : Component, IStart
    {
        static readonly string[] answers = ["_touch", "_click", "_on", "_off"];

        public void Start() => Run(Act());

        IEnumerator<Wait> Act()
        {
            for (int look = 1; ; look = look % 3 + 1)
            {
                if (!Wear(room, $"LV0{prop}_0{look}")) continue;
                room.Play(prop, $"LV0{prop}_01");
                yield return Wait.Seconds(room.LengthOf($"LV0{prop}_01"));
                Live(room, prop);
                yield return Wait.Seconds(0.5f);
                foreach (string answer in answers)
                    foreach (var (bone, animation) in Spots(room, prop, answer))
                    {
                        room.Play(Track(prop, bone), animation, loop: answer is "_on" or "_off");
                        yield return Wait.Seconds(Math.Clamp(room.LengthOf(animation), 1, 3));
                    }
            }
        }
    }
}
