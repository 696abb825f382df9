using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine.Skeletons;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>A place of a built prop that answers a tap.</summary>
public sealed class BtnBone(BaseRigManager room, SpecEpisodeJobData job, int bone)
{
    readonly string stem = RoomNames.Hotspot(job.prob_id, bone);

    public int idx => job.prob_id;
    public int bone { get; } = bone;

    Skeleton Rig => room.skeletonGraphic;

    /// <summary>How far in front the place is. The highest number is in front of all others.</summary>
    internal int Order => Rig.Data!.FindSlot(stem);

    /// <summary>
    /// Whether the room ignores taps, because something is being built or a popup is open. Only the popup that replays a room lets taps
    /// through.
    /// </summary>
    internal static bool IsDeaf =>
        PlayerDataManager.isLockInteration || UIManagerLobby.IsLive && UIManagerLobby.Instance.isBuilding || PopupManager.Instance.isClosePopup
        || PopupManager.Instance.IsOpendedPopup() && PopupManager.Instance.GetCurrentPopupType() != E_Popup.PopupEpisodeAnimation;

    internal bool IsAt(Vector2 worldPlace) => Rig.IsOn(stem, worldPlace);

    public void OnClickBtn()
    {
        string found = EpisodeJobManager.FindAnimation(Rig, stem, isSetAnim: true);
        if (found == "") return;
        switch (EpisodeJobManager.FindEndAnimation(Rig, found))
        {
            case "dialog":
                StoryScenes.Player.PlayTouched(room.currentEpisode, idx);
                break;
            case "on":
                Switch(!IsOn);
                break;
            case "click":
                ProbInteractions.Save(room.currentEpisode, idx, bone, interaction: true);
                Play(found);
                break;
            case var idle:
                if (Play(found) is { } touched && idle != "" && BaseRigManager.Bones(job.idle_anim).Any())
                    touched.Completed += _ => Play(idle, loop: true);
                break;
        }
    }

    bool IsOn => ProbInteractions.Find(room.currentEpisode, idx, bone) is { interaction: true };

    void Switch(bool isOn)
    {
        ProbInteractions.Save(room.currentEpisode, idx, bone, isOn);
        Play(stem + (isOn ? "_on" : "_off"), BaseRigManager.SettingLoopAnim(job, bone));
    }

    /// <summary>Switches the place on as a tap does, unless it is on already.</summary>
    internal void SwitchOn()
    {
        if (!IsOn) Switch(true);
    }

    TrackEntry? Play(string animation, bool loop = false) => Rig.Play(EpisodeJobManager.SetRigAnimTrack(idx, bone), animation, loop);
}
