using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Framework;

namespace Velmorra.Story;

/// <summary>Replays all builds of a room, one after the other.</summary>
public partial class BaseRigManager
{
    /// <summary>The track of the bare room's own animation during a replay, when the builds take its usual track.</summary>
    public const int BaseTrackInReplays = 100;

    /// <summary>
    /// Replays the builds of these props, in this order and in their looks. Afterwards the game runs at its normal speed again, unless a
    /// scene is playing.
    /// </summary>
    public IEnumerator<Wait> SetCharAnimation(IEnumerable<UserEpisodeData> list, Action? onEndAction)
    {
        List<UserEpisodeData> builds = [.. list.Where(record => record.prop_id is >= RoomNames.CleanUp and <= RoomNames.LastVisible)];
        // The first room is cleaned up by the story, not by a job.
        if (currentEpisode == 1 && !builds.Exists(record => record.prop_id == RoomNames.CleanUp)) builds.Insert(0, new() { episode_id = 1 });
        // Each build has a tune of its own. Between two of them the music would be heard only for a moment.
        Audio.FadeOutMusic();
        bool isOver = false;
        try
        {
            foreach (var record in builds)
            {
                int prop = record.prop_id;
                ChangeProbSkin(RoomNames.Skin(prop, record.variation));
                SetSoundEpisode(prop);
                skeletonGraphic.Play(0, RoomNames.Build(prop));
                yield return Wait.Seconds(skeletonGraphic.LengthOf(RoomNames.Build(prop)));
                if (prop == RoomNames.CleanUp) RemoveSkin(RoomNames.Dirt);
                else SetInteration(prop, record.variation);
            }
            isOver = true;
        }
        finally
        {
            if (!isOver) buildSound.Stop();
            Audio.PlayMusic("BGM_LOBBY");
        }
        if (PopupManager.Instance.GetCurrentPopup() is not PopupDialog) Time.Scale = 1;
        onEndAction?.Invoke();
    }

    /// <summary>Brings a prop to life with everything switched off. What taps have changed for good stays changed.</summary>
    void SetInteration(int prop, int variation)
    {
        if (JobOf(prop) is not { } job) return;
        foreach (int bone in Bones(job.click).Concat(Bones(job.touch)))
            if (ProbInteractions.Find(currentEpisode, prop, bone) is { interaction: true })
                ProbInteractions.Save(currentEpisode, prop, bone, interaction: false);
        WakeProp(prop, variation);
    }
}
