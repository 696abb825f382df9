using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Skeletons;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;

namespace Velmorra.Story;

/// <summary>A job is carried out: the scene before it, the choice of a look, the build, and on to what follows.</summary>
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
            // Enough was said. What has no looks is paid by now, with the scene after it.
            if (PlayerDataManager.isDialogSkip) EpisodeJobManager.DropScene(job);
            Begin(job);
        });
    }

    void Begin(SpecEpisodeJobData job)
    {
        if (HasLooks(job)) UIManagerLobby.Instance.SetProbMenu(job, isEdtor: false);
        else Build(job.prob_id, 0);
    }

    /// <summary>The player picks a look before it is paid.</summary>
    public bool HasLooks(SpecEpisodeJobData job) => job is { job_type: EpisodeJobType.Room, prob_variation: not 0 } && CheckVariation(job.prob_id);

    /// <summary>What stood there in another look makes room first.</summary>
    public void Build(int prop, int variation, int preProb_id = 0)
    {
        if (PlayerDataManager.dialogAutoStep == FastDialogs) Time.Scale = OptionDataManager.Default_Speed_Value;
        RunInLobby(SetCharAnimation(prop, variation, preProb_id, () => RunInLobby(HandOver())));
    }

    /// <summary>In the middle of a scene, which goes on afterwards. No job is done by it.</summary>
    public void BuildInScene(int prop, Action goOn) => RunInLobby(SetCharAnimation(prop, 0, 0, goOn));

    /// <summary>Another look for what is there already.</summary>
    public void Redecorate(int prop, int variation, int preProb_id) =>
        RunInLobby(SetCharAnimation(prop, variation, preProb_id, () => UIManagerLobby.Instance.EndTweenUi(SetEndEditorBuild)));

    /// <summary>Ends by handing over, whatever the room lacks.</summary>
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

    /// <summary>What was tried on just now doesn't vanish to be built: it goes over into its build.</summary>
    void FadePicked(string skin)
    {
        picked.Data = skeletonGraphic.Data;
        picked.Skin = picked.Data?.FindSkin(skin);
        picked.Alpha = 1;
        picked.FadeTo(0, ChangeSeconds).OnDone(() => picked.Data = null);
    }

    /// <summary>The room is the player's again.</summary>
    static void SetEndEditorBuild() => EpisodeJobManager.HoldPages(false);

    /// <summary>After a look at what is new the story has its say, then what is due is paid.</summary>
    static IEnumerator<Wait> HandOver()
    {
        yield return Wait.Seconds(FirstLook);
        SetEndEditorBuild();
        EpisodeJobManager.Instance.Tell();
    }
}
