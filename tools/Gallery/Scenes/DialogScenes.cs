/*
 * Makes 24 scenes, six steps for each of four episodes. Each sets up the story lobby through
 * StoryScenes and opens the dialog popup there at its step.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Story;

namespace Velmorra.Gallery;

/// <summary>Scenes of the story as they play in the lobby.</summary>
static class DialogScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        .. new[] { 1, 2, 3, 4 }.SelectMany(static episode => new[] { 1, 2, 3, 4, 5, 6 }.Select(step => (episode, step))).Select(static scene =>
            new GalleryScene($"dialog/{scene.episode}-{scene.step}", () => Play(scene.episode, scene.step, auto: 1)) { After = 3 }),
    ];

    static SceneObject Play(int episode, int step, int auto) => StoryScenes.At(built: 5, stars: 3, () =>
    {
        // Set before the popup opens, so that the dialog finds it when it begins.
        PlayerDataManager.dialogAutoStep = auto;
        ((PopupDialog)PopupManager.Instance.Open(E_Popup.PopupDialog)).Init(step, currentEpisode: episode);
    }, episode);
}
