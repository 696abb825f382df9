using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Story;

namespace Velmorra.Gallery;

/// <summary>
/// Dialogs of the story as they play in the lobby: every dialog of the rooms, and a sample for each
/// form, such as a call or a chat.
/// </summary>
static class DialogScenes
{
    static readonly int[] inEpisode = [9, 10, 12, 11];

    /// <summary>The things in the rooms that start a dialog when they are tapped.</summary>
    static readonly (int Episode, int Prop)[] touched = [(1, 1), (1, 5), (2, 6), (2, 7), (3, 2), (3, 6), (4, 6), (4, 7)];

    public static readonly GalleryScene[] Scenes =
    [
        .. Enumerable.Range(1, 4).SelectMany(static episode => Enumerable.Range(1, inEpisode[episode - 1]).Select(step =>
            new GalleryScene($"dialog/{episode}-{step}", () => Play(episode, step, BuiltBy(episode, step))) { After = 3 })),
        .. touched.Select(static one => new GalleryScene($"dialog/touched {one.Episode}-{one.Prop}", () => Touch(one.Episode, one.Prop)) { After = 3 }),
        new("dialog/ways", static () => Sample(DialogSamples.Ways)) { After = 3 },
        new("dialog/call", static () => Sample(DialogSamples.Call)) { After = 3 },
        new("dialog/on the phone", static () => Sample(DialogSamples.OnThePhone)) { After = 4 },
        new("dialog/chat", static () => Sample(DialogSamples.Chat)) { After = 8 },
        .. DialogSamples.Pictures.Select(static picture => new GalleryScene($"dialog/{picture}", () => Sample(DialogSamples.StepOf(picture))) { After = 2.5f }),
        new("dialog/question", static () => Sample(DialogSamples.Question)) { After = 4 },
        new("dialog/album", static () => Album()) { After = 2.6f },
        new("dialog/album question", static () => Album()) { After = 7 },
        new("dialog/album is left", AlbumIsLeft) { After = 4 },
    ];

    /// <summary>A dialog in the photo album. The game's own table of these is empty, so a sample takes its place.</summary>
    static SceneObject Album() => StoryScenes.At(built: 5, stars: 3, static () =>
    {
        SpecDataManager.Instance.specData.bts = DialogSamples.AlbumRows();
        PlayerDataManager.dialogAutoStep = 1;
        ((PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog)).Init(DialogSamples.Album, isBts: true);
    });

    static SceneObject AlbumIsLeft()
    {
        var root = Album();
        root.Components.Add(new Acting(_ => Skip()));
        return root;

        static IEnumerator<Wait> Skip()
        {
            yield return Wait.Seconds(3);
            PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<Button>().Find(static button => button.Name == "Skip")!.Click();
        }
    }

    static SceneObject Sample(int step)
    {
        var root = Play(1, step, built: 5);
        SpecDataManager.Instance.specData.dialog = DialogSamples.Rows();
        return root;
    }

    static SceneObject Touch(int episode, int prop)
    {
        SamplePlayer.ReadTables();
        return StoryScenes.At(SpecDataManager.Instance.GetEpisodeJobSpecList(episode).Count, stars: 3,
            () => Story.StoryScenes.Player.PlayTouched(episode, prop), episode);
    }

    /// <summary>How many things of the room are built when a dialog plays, if the player builds them in order.</summary>
    static int BuiltBy(int episode, int step)
    {
        SamplePlayer.ReadTables();
        var jobs = SpecDataManager.Instance.GetEpisodeJobSpecList(episode);
        var first = SpecDataManager.Instance.GetDialogSpecList(episode, step)[0];
        if (first.prob_id == PopupDialog.EpisodeEnd) return jobs.Count;
        int job = jobs.FindIndex(job => job.prob_id == first.prob_id);
        return first.pre_prob_id == SpecDialogData.AfterBuild ? job + 1 : job;
    }

    static SceneObject Play(int episode, int step, int built) => StoryScenes.At(built, stars: 3, () =>
    {
        PlayerDataManager.dialogAutoStep = 1;
        var first = SpecDataManager.Instance.GetDialogSpecList(episode, step)[0];
        ((PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog)).Init(
            step, isInit: first.prob_id < 0, testEpi: episode);
    }, episode);
}
