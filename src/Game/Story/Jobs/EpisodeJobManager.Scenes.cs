using Velmorra.Data;
using Velmorra.Lobby;
using Velmorra.Net;

namespace Velmorra.Story;

/// <summary>What the story has to say about a build or a new room. Whoever leaves before its end hears it at the next start.</summary>
public sealed partial class EpisodeJobManager
{
    /// <summary>Kept in the frame of what it is about.</summary>
    static void KeepScene(DueScene scene)
    {
        if (IsTold(scene)) Dues.Keep(scene);
    }

    internal static void DropScene(SpecEpisodeJobData job) =>
        Dues.Of<DueScene>().FindAll(scene => scene.episode == job.episode_id && scene.prop == job.prob_id).ForEach(Dues.Settle);

    /// <summary>In the trial without scenes only those are left that are a job of their own.</summary>
    static bool IsTold(DueScene scene) => scene.GetFirstLine() != null
        && (!ABTest.DialogTest.IsABTestRunning() || SpecDataManager.Instance.GetEpisodeJobSpec(scene.episode, scene.prop)?.job_type == EpisodeJobType.Dialog);

    /// <summary>The bars are out. They come back with the end of the scene, or at once if there is none.</summary>
    public void Tell()
    {
        if (NextScene() is { } scene) StoryScenes.Player.Play(scene, GoOn);
        else UIManagerLobby.Instance.EndTweenUi(GoOn);
    }

    /// <summary>None about a room that the player has left on another device, or about what isn't built after all.</summary>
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
