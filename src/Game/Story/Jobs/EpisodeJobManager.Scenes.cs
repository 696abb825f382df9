using Velmorra.Data;
using Velmorra.Lobby;
using Velmorra.Net;

namespace Velmorra.Story;

/// <summary>
/// The scenes that follow a build or open a new room. If the program ends during a scene, the scene is played at the next start.
/// </summary>
public sealed partial class EpisodeJobManager
{
    /// <summary>
    /// Records that a scene is still to be played. Must be called in the same frame as the change that leads to the scene, so that both are
    /// saved together.
    /// </summary>
    static void KeepScene(DueScene scene)
    {
        if (IsTold(scene)) Dues.Keep(scene);
    }

    internal static void DropScene(SpecEpisodeJobData job) =>
        Dues.Of<DueScene>().FindAll(scene => scene.episode == job.episode_id && scene.prop == job.prob_id).ForEach(Dues.Settle);

    /// <summary>
    /// Whether a scene exists and this player gets to see it. In the A/B test without scenes, players only see scenes that are jobs
    /// themselves.
    /// </summary>
    static bool IsTold(DueScene scene) => scene.GetFirstLine() != null
        && (!ABTest.DialogTest.IsABTestRunning() || SpecDataManager.Instance.GetEpisodeJobSpec(scene.episode, scene.prop)?.job_type == EpisodeJobType.Dialog);

    /// <summary>
    /// Plays the next pending scene, and then shows the lobby's hidden bars again. If no scene is pending, shows them at once.
    /// <see cref="GoOn"/> follows by itself.
    /// </summary>
    public void Tell()
    {
        if (NextScene() is { } scene) StoryScenes.Player.Play(scene, GoOn);
        else UIManagerLobby.Instance.EndTweenUi(GoOn);
    }

    /// <summary>
    /// The next scene that is due, or null. Drops scenes that no longer fit, for example because the player has moved on from their room on
    /// another device.
    /// </summary>
    DueScene? NextScene()
    {
        foreach (var scene in Dues.Of<DueScene>())
        {
            bool isDone = scene.prop == PopupDialog.EpisodeEnd ? IsCheckCompleteEpisode() : listProbInfodData.Exists(record => record.prop_id == scene.prop);
            if (isDone && scene.episode == PlayerDataManager.CurrentEpisode && IsTold(scene)) return scene;
            Dues.Settle(scene);
        }
        return null;
    }
}
