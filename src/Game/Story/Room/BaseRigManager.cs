using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;

namespace Velmorra.Story;

/// <summary>
/// The room of an episode: one skeleton, whose skin is put together from the bare room and all that is built in it.
/// </summary>
public partial class BaseRigManager : Component
{
    protected const int BaseTrack = 0;

    readonly SkeletonSkin probSkin = new("skin");
    Sounding buildSound;

    public Skeleton skeletonGraphic { get; } = new() { Name = "Room", InCanvas = true };

    public int currentEpisode { get; private set; }

    /// <summary>Puts the room on a surface that takes taps.</summary>
    public static Rect Build(BaseRigManager room) => new()
    {
        Name = "RoomFrame", Anchors = Anchors.Fill, CatchesTouches = true,
        Components = { room },
        Children = { room.skeletonGraphic },
    };

    /// <summary>Shows the room of an episode with nothing built in it.</summary>
    public void ChangeRoom(SkeletonData data, int episode, int track = BaseTrack)
    {
        currentEpisode = episode;
        btnBoneList.Clear();
        probSkin.Clear();
        skeletonGraphic.Data = data;
        skeletonGraphic.Skin = probSkin;
        ChangeProbSkin(RoomNames.Base);
        SearchAnimation(RoomNames.Base, track);
    }

    /// <summary>Adds a skin to the room, for example a prop in one of its looks. It replaces the prop's previous look.</summary>
    public void ChangeProbSkin(string name)
    {
        if (skeletonGraphic.Data?.FindSkin(name) is { } skin) probSkin.Add(skin);
    }

    public void RemoveSkin(string name)
    {
        if (skeletonGraphic.Data?.FindSkin(name) is { } skin) probSkin.Remove(skin);
    }

    /// <summary>Plays an animation for ever, if the room has it.</summary>
    public void SearchAnimation(string animName, int idx) => skeletonGraphic.Play(idx, animName, loop: true);

    /// <summary>Whether a prop has more than one look.</summary>
    public bool CheckVariation(int currentLevel) => skeletonGraphic.Data?.FindSkin(RoomNames.Skin(currentLevel, 2)) != null;

    /// <summary>Plays the sound of a build. It ends that of the build before: in a fast replay, many would sound at once.</summary>
    public void SetSoundEpisode(int build)
    {
        buildSound.Stop();
        buildSound = Audio.Play($"ep{currentEpisode}_task_{build}_complete");
    }

    protected SpecEpisodeJobData? JobOf(int prop) => SpecDataManager.Instance.GetEpisodeJobSpec(currentEpisode, prop);
}
