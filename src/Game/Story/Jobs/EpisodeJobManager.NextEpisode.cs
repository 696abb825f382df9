using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>Takes the player on to the next room.</summary>
public sealed partial class EpisodeJobManager
{
    const float EffectSeconds = 1.5f;

    /// <summary>
    /// Ends the current episode and begins the next. The player's record changes at once. The room changes a little later, hidden by an
    /// effect.
    /// </summary>
    public void CompleteEpisode()
    {
        PlayerDataManager.EpisodeClear(PlayerDataManager.CurrentEpisode);
        Enter();
    }

    void Enter()
    {
        KeepScene(new() { episode = PlayerDataManager.CurrentEpisode, prop = StartRecord });
        GetJobData();
        ReadRecords(PlayerDataManager.GetEpisodeListData());
        MNEpisode.Instance.ClearEpisode();
        UIManagerLobby.Instance.Run(CompleteEpisode_2());
    }

    IEnumerator<Wait> CompleteEpisode_2()
    {
        DialogPlayer.Prefetch(PlayerDataManager.CurrentEpisode, StartRecord);
        DialogPlayer.PrefetchTouched(PlayerDataManager.CurrentEpisode);
        // The lobby's bars stay hidden during the scene, and come back with the numbers of the new room.
        UIManagerLobby.Instance.SetTweenUi(ShowProgress, OutSeconds / 2);
        var endEffect = StoryEffects.Show(StoryEffects.UnlockArea);
        yield return Wait.Seconds(StoryEffects.CoveredAfter);
        var room = DrawRoom();
        room.Forget();
        Audio.PlayMusic("BGM_LOBBY");
        yield return Wait.Until(() => room.IsCompleted);
        yield return Wait.Seconds(EffectSeconds - StoryEffects.CoveredAfter);

        UIManagerLobby.Instance.SetEventSystem(true);
        ObjectGenerator.Instance.UnActiveObject(endEffect);
        Tell();
    }

    static void ShowProgress()
    {
        UIManagerLobby.Instance.InitProbData();
        UIManagerLobby.Instance.RefreshJobNoti();
    }
}
