using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Skeletons;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;

namespace Velmorra.Story;

/// <summary>Carries out a job: the scene before it, the choice of a look, the build, and what follows.</summary>
public sealed partial class EpisodeRigManager
{
    const float CleanUpRest = 2, ChangeSeconds = 0.5f, FirstLook = 0.4f;
    const int FastDialogs = 2;

    readonly Skeleton picked = new() { Name = "Picked", InCanvas = true };

    public void OnClickBuildUp(SpecEpisodeJobData job)
    {
        var before = ABTest.DialogTest.IsABTestRunning() ? null : SpecDataManager.Instance.GetDialogPreSpec(currentEpisode, job.prob_id);
        if (before == null) Begin(job);
        else StoryScenes.Player.PlayBefore(before, () =>
        {
            // A player who skips the scene before a build doesn't see the scene after it either. If the job is already paid, that second
            // scene is pending and has to be removed.
            if (PlayerDataManager.isDialogSkip) EpisodeJobManager.DropScene(job);
            Begin(job);
        });
    }

    void Begin(SpecEpisodeJobData job)
    {
        if (HasLooks(job)) UIManagerLobby.Instance.SetProbMenu(job, isEdtor: false);
        else Build(job.prob_id, 0);
    }

    /// <summary>Whether the prop of a job has several looks. If so, the player chooses one before the job is paid.</summary>
    public bool HasLooks(SpecEpisodeJobData job) => job is { job_type: EpisodeJobType.Room, prob_variation: not 0 } && CheckVariation(job.prob_id);

    /// <summary>
    /// Builds a prop in one of its looks, and goes on with the story. The look that the prop had before, if any, is removed first.
    /// </summary>
    public void Build(int prop, int variation, int preProb_id = 0)
    {
        if (PlayerDataManager.dialogAutoStep == FastDialogs) Time.Scale = OptionDataManager.Default_Speed_Value;
        RunInLobby(SetCharAnimation(prop, variation, preProb_id, () => RunInLobby(HandOver())));
    }

    /// <summary>Builds a prop in the middle of a scene, which goes on afterwards. This doesn't count as a job.</summary>
    public void BuildInScene(int prop, Action goOn) => RunInLobby(SetCharAnimation(prop, 0, 0, goOn));

    /// <summary>Builds a prop anew, in another look.</summary>
    public void Redecorate(int prop, int variation, int preProb_id) =>
        RunInLobby(SetCharAnimation(prop, variation, preProb_id, () => UIManagerLobby.Instance.EndTweenUi(SetEndEditorBuild)));

    /// <summary>Plays the build of a prop. Always calls handOver at the end, even if the room has no animation for it.</summary>
    IEnumerator<Wait> SetCharAnimation(int prop, int variation, int preProb_id, Action handOver)
    {
        yield return Wait.EndOfFrame;
        if (preProb_id > 0)
        {
            StopProp(prop);
            RemoveSkin(RoomNames.Skin(prop, preProb_id));
            FadePicked(RoomNames.Skin(prop, variation));
        }
        ChangeProbSkin(RoomNames.Skin(prop, variation));
        SetSoundEpisode(prop);
        skeletonGraphic.Play(currentEpisode + prop, RoomNames.Build(prop));
        var effect = prop == RoomNames.CleanUp ? StoryEffects.Show(StoryEffects.Clean) : null;
        yield return Wait.Seconds(skeletonGraphic.LengthOf(RoomNames.Build(prop)));

        if (prop == RoomNames.CleanUp)
        {
            RemoveSkin(RoomNames.Dirt);
            yield return Wait.Seconds(CleanUpRest);
        }
        else WakeProp(prop, variation);
        ObjectGenerator.Instance.UnActiveObject(effect);
        Time.Scale = 1;
        handOver();
    }

    /// <summary>
    /// Fades out the look that the player has tried on, while its build begins. Otherwise the prop would be missing for a moment.
    /// </summary>
    void FadePicked(string skin)
    {
        picked.Data = skeletonGraphic.Data;
        picked.Skin = picked.Data?.FindSkin(skin);
        picked.Alpha = 1;
        picked.FadeTo(0, ChangeSeconds).OnDone(() => picked.Data = null);
    }

    /// <summary>Lets the player leave the lobby's home page again after a build.</summary>
    static void SetEndEditorBuild() => EpisodeJobManager.HoldPages(false);

    /// <summary>Lets the player see the new prop for a moment, then plays the scene that follows and pays out what is due.</summary>
    static IEnumerator<Wait> HandOver()
    {
        yield return Wait.Seconds(FirstLook);
        SetEndEditorBuild();
        EpisodeJobManager.Instance.Tell();
    }
}
