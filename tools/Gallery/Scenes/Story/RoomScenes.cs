using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Story;

namespace Velmorra.Gallery;

/// <summary>The rooms that are renovated: as they stand at several times, and each prop as it is built and answers taps.</summary>
static class RoomScenes
{
    const int LevelAhead = 30;

    sealed record RoomArt(int Episode, string Name, params string[] Props);

    static readonly RoomArt[] rooms =
    [
        new(1, "kitchen", "stove", "sink", "cupboards", "window", "table", "lamp"),
        new(2, "living room", "fireplace", "sofa", "carpet", "bookshelf", "curtains", "piano", "portrait"),
        new(3, "garden", "fence", "flower beds", "path", "doghouse", "swing", "pond", "pavilion", "lanterns"),
        new(4, "playroom", "wallpaper", "toy chest", "train set", "tent", "climbing wall", "theatre", "music box", "ceiling"),
    ];

    public static readonly GalleryScene[] Scenes =
    [
        .. rooms.SelectMany(Of),
        new("rooms/test", static () => TestScene.Open(Owner(2, static prop => prop < 3 ? 1 : 0), Test.Build)) { After = 1 },
        new("rooms/test build", static () => TestScene.Open(Owner(2, static prop => prop < 3 ? 1 : 0), static scene =>
        {
            Test.Build(scene);
            var test = scene.Get<Test>()!;
            scene.Components.Add(new Acting(test.OnPressGameStart, test.OnPressBuild));
        })) { After = 4 },
    ];

    static IEnumerable<GalleryScene> Of(RoomArt room)
    {
        int all = room.Props.Length;
        yield return new($"rooms/{room.Name} dirty", () => Show(room, null)) { After = 3 };
        yield return Stands("bare", prop => 0);
        yield return Stands("first half", prop => prop <= all / 2 ? 1 : 0);
        yield return Stands("other half", prop => prop % 2 == 0 ? 2 : 0);
        for (int look = 1; look <= 3; look++)
        {
            int same = look;
            yield return Stands($"look {look}", prop => same);
        }
        yield return Stands("mixed", prop => prop % 3 + 1);
        yield return new($"rooms/{room.Name} behind a level", () => Show(room, prop => 1, () => Leave())) { After = 3 };
        yield return new($"rooms/{room.Name} behind a win", () => Show(room, prop => 1, () => Leave(Win))) { After = 4.5f };
        yield return new($"rooms/{room.Name}/clean-up", () => Show(room, null, CleanUp)) { After = 2 };
        for (int prop = 1; prop <= all; prop++)
        {
            int acting = prop;
            yield return new($"rooms/{room.Name}/{room.Props[prop - 1]}", () => Show(room, prop => 1, () => Act(acting))) { After = 6 };
        }

        GalleryScene Stands(string name, Func<int, int> look) => new($"rooms/{room.Name} {name}", () => Show(room, look)) { After = 3 };
    }

    static SceneObject Show(RoomArt room, Func<int, int>? look, Func<IEnumerator<Wait>>? steps = null) => TestScene.Open(Owner(room.Episode, look), scene =>
    {
        Engine.Scenes.Add(TestScene.Room);
        if (steps != null) scene.Components.Add(new Acting(_ => steps()));
    });

    /// <summary>
    /// The record of a player with this room. The function returns the number of each thing's look, or 0 if the thing isn't
    /// built. If a thing has no look of that number, it gets its second look. Without a function, the player has only just
    /// entered the room, which is still dirty.
    /// </summary>
    static UserData Owner(int episode, Func<int, int>? look)
    {
        SamplePlayer.ReadTables();
        // Forgets which dialogs the player has seen, and which things were tapped.
        foreach (string key in (string[])["InitDialog", "episodeInteraction"]) Preferences.Delete(key);
        var player = new UserData
        {
            gid = look == null ? 1 : LevelAhead, star = 99, episode_id = episode,
            user_episode_list = [new() { episode_id = episode, prop_id = -1, build_state = 1 }],
        };
        if (look == null) return player;
        foreach (var job in SpecDataManager.Instance.GetEpisodeJobSpecList(episode))
            if (job.prob_id == 0 || look(job.prob_id) > 0)
                player.user_episode_list.Add(new()
                {
                    episode_id = episode, prop_id = job.prob_id, build_state = 1, variation = look(job.prob_id) <= job.prob_variation ? look(job.prob_id) : 2,
                });
        return player;
    }

    static Wait Ready => Wait.Until(static () => EpisodeRigManager.Instance.skeletonGraphic.Data != null);

    /// <summary>Builds a thing of the room in one look after the other, and taps it wherever it reacts.</summary>
    static IEnumerator<Wait> Act(int prop)
    {
        yield return Ready;
        var room = EpisodeRigManager.Instance;
        int looks = SpecDataManager.Instance.GetEpisodeJobSpec(room.currentEpisode, prop)!.prob_variation;
        Story.StoryScenes.Player = new Silence();
        for (int look = 1, before = 1; ; before = look, look = look % looks + 1)
        {
            UIManagerLobby.Instance.SetTweenUi(() => room.Redecorate(prop, look, before), 0);
            yield return Wait.Until(static () => !UIManagerLobby.Instance.isBuilding);
            yield return Wait.Seconds(0.5f);
            foreach (var spot in room.btnBoneList.FindAll(spot => spot.idx == prop))
            {
                spot.OnClickBtn();
                yield return Wait.Seconds(2);
            }
        }
    }

    static IEnumerator<Wait> CleanUp()
    {
        yield return Ready;
        while (true)
        {
            bool isClean = false;
            EpisodeRigManager.Instance.BuildInScene(0, () => isClean = true);
            yield return Wait.Until(() => isClean);
            yield return Wait.Seconds(1);
            EpisodeRigManager.Instance.Empty();
        }
    }

    /// <summary>Leaves the room for a level, which shows a picture of the room in the background.</summary>
    static IEnumerator<Wait> Leave(Action? then = null)
    {
        yield return Ready;
        yield return Wait.NextFrame;
        ScreenShot.Instance.SetImage((Rect)EpisodeRigManager.Instance.Object);
        while (ScreenShot.Instance.saveTexture == null)
        {
            // Another thread makes the picture. The gallery's frames follow each other so fast that it would get no time.
            Thread.Sleep(10);
            yield return Wait.NextFrame;
        }
        Engine.Scenes.Register(nameof(E_SCENE.Game), scene =>
        {
            SampleLevel.Build(scene, LevelAhead);
            if (then != null) scene.Components.Add(new Acting(then));
        });
        Engine.Scenes.Load(nameof(E_SCENE.Game));
    }

    static void Win() => ((PopupGameClear)PopupManager.Instance.Open(E_Popup.PopupGameClear)).InitGameLevel(LevelAhead, moveCnt: 12, difficulty: 0);

    /// <summary>Plays no dialogs, so that a tapped thing only moves.</summary>
    sealed class Silence : IScenePlayer;
}
