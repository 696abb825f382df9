using System.Globalization;
using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Story;

/// <summary>The places in the room that can be tapped, and the animations that play there by themselves.</summary>
public partial class BaseRigManager : IPointerTaker
{
    public List<BtnBone> btnBoneList { get; } = [];

    public bool Takes(PointerKind kind) => kind == PointerKind.Click;

    /// <summary>Lets the room answer a tap. Swipes, and taps on buttons in front of the room, don't arrive here.</summary>
    public void OnPointer(in PointerEvent e) => SearchRayCast(Vector2.Transform(((Rect)Object).FromScreen(e.Position), Object.World));

    /// <summary>Lets the front-most prop at this place answer a tap.</summary>
    void SearchRayCast(Vector2 worldPlace)
    {
        if (BtnBone.IsDeaf) return;
        btnBoneList.Where(spot => spot.IsAt(worldPlace)).MaxBy(spot => spot.Order)?.OnClickBtn();
    }

    public void SwitchOn(int prop) => btnBoneList.FindAll(spot => spot.idx == prop).ForEach(static spot => spot.SwitchOn());

    /// <summary>
    /// Brings a built prop to life: its own animations play, and it looks as the player left it. Its places can be tapped, unless a league
    /// is open to the player.
    /// </summary>
    protected void WakeProp(int prop, int variation)
    {
        if (JobOf(prop) is not { } job) return;
        CreateBoneList(job);
        SettingIdlaAnim(job);
        SettingTouchAnim(job);
        SettingClickAnim(job, variation);
    }

    /// <summary>Stops all animations of a prop, which is about to be built anew.</summary>
    protected void StopProp(int prop)
    {
        if (JobOf(prop) is not { } job) return;
        foreach (int bone in Bones(job.idle_anim).Concat(Bones(job.touch)).Concat(Bones(job.click)))
            skeletonGraphic.Stop(EpisodeJobManager.SetRigAnimTrack(prop, bone));
    }

    void CreateBoneList(SpecEpisodeJobData job)
    {
        if (PlayerDataManager.IsLeagueEnterable() && !EpisodeJobManager.IsRoomAlone) return;
        foreach (int bone in Bones(job.click).Concat(Bones(job.touch)))
            if (!btnBoneList.Exists(spot => spot.idx == job.prob_id && spot.bone == bone)) btnBoneList.Add(new(this, job, bone));
    }

    void SettingIdlaAnim(SpecEpisodeJobData job)
    {
        foreach (int bone in Bones(job.idle_anim))
            SearchAnimation(
                EpisodeJobManager.FindAnimation(skeletonGraphic, RoomNames.Hotspot(job.prob_id, bone), isSetAnim: false),
                EpisodeJobManager.SetRigAnimTrack(job.prob_id, bone));
    }

    void SettingTouchAnim(SpecEpisodeJobData job)
    {
        foreach (int bone in Bones(job.touch))
            if (ProbInteractions.Find(currentEpisode, job.prob_id, bone) is { } saved)
                skeletonGraphic.Play(
                    EpisodeJobManager.SetRigAnimTrack(job.prob_id, bone), EpisodeJobManager.SetInitOnOffAnim(saved), SettingLoopAnim(job, bone));
    }

    /// <summary>
    /// Shows again how taps have changed a prop for good, by playing the animations of these taps. A look without such an animation uses
    /// the animation of the first look.
    /// </summary>
    void SettingClickAnim(SpecEpisodeJobData job, int variation)
    {
        foreach (int bone in Bones(job.click))
        {
            if (ProbInteractions.Find(currentEpisode, job.prob_id, bone) is not { } saved) continue;
            int track = EpisodeJobManager.SetRigAnimTrack(job.prob_id, bone);
            if (skeletonGraphic.Play(track, EpisodeJobManager.SetInitClickAnim(saved, variation)) == null)
                skeletonGraphic.Play(track, EpisodeJobManager.SetInitClickAnim(saved, 1));
        }
    }

    /// <summary>
    /// Whether a place keeps moving after it was switched on or off. True for all places, unless the job's row in the table names only
    /// some.
    /// </summary>
    internal static bool SettingLoopAnim(SpecEpisodeJobData job, int bone) =>
        string.IsNullOrEmpty(job.loop)
        || job.loop.Split(',').Any(one => one != "0" && one.Contains(bone.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal));

    /// <summary>The numbers of the places in a list like "1,3", where 0 stands for none.</summary>
    internal static IEnumerable<int> Bones(string? list) => Numbers(list).Where(bone => bone != 0);

    internal static IEnumerable<int> Numbers(string? list) =>
        (list ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(bone => int.Parse(bone, CultureInfo.InvariantCulture));
}
