using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Skeletons;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>Gives the lobby and the player's record what they need to know of the story and its rooms.</summary>
public sealed class StoryStart : ILobbyStory, IPlayerStory
{
    static EpisodeJobManager Jobs => EpisodeJobManager.Instance;

    public static void Fill()
    {
        var story = new StoryStart();
        HomeNeeds.Story = story;
        PlayerNeeds.Story = story;
        StoryScenes.Player = new DialogPlayer();
        HomeSteps.OpeningDialog = DialogPlayer.Opening;
    }

    public IEnumerator<Wait> Prefetch()
    {
        var room = SkeletonData.Load(EpisodeResourceLoader.FileOf(EpisodeResourceLoader.Address(PlayerDataManager.CurrentEpisode)));
        PrefetchScene();
        yield return Wait.NextFrame;
        DialogPlayer.PrefetchTouched(PlayerDataManager.CurrentEpisode);
        yield return Wait.Until(() => room.IsCompleted);
        for (int episode = 1; episode <= PlayerDataManager.maxEpisode; episode++)
        {
            yield return Wait.NextFrame;
            RoomPicture.Now(episode);
        }
    }

    public Rect BuildRoom()
    {
        var room = new EpisodeRigManager();
        var looks = UIIconSelectMenu.Build();
        return new()
        {
            Name = "Story", Anchors = Anchors.Fill,
            Components = { new EpisodeJobManager(), new FloorAtHome(room.skeletonGraphic, looks) },
            Children = { BaseRigManager.Build(room), PobbleAtHome.Build(room.skeletonGraphic, looks), looks },
        };
    }

    public Rect Backdrop => (Rect)EpisodeRigManager.Instance.Object;

    public SceneObject BuildEpisodes() => MNEpisode.Build();
    public bool ShowsAlbum => MNEpisode.Instance.currentTab == 1;

    /// <summary>Prepares the pictures of the scene with which the story begins or goes on.</summary>
    static void PrefetchScene()
    {
        if (PlayerDataManager.GetEpisodeListData().Count <= 1) DialogPlayer.Prefetch(PlayerDataManager.CurrentEpisode, EpisodeJobManager.StartRecord);
        foreach (var scene in Dues.Of<DueScene>()) DialogPlayer.Prefetch(scene);
    }

    public async Task Open()
    {
        Jobs.Init();
        // Pictures prepared earlier may have been dropped on the way to the lobby. The room appears only when all of them are ready again.
        PrefetchScene();
        await Jobs.GetEpisodeData(PlayerDataManager.GetEpisodeListData());
        MNEpisode.Instance.Init();
    }

    public void Resume() => Jobs.Resume();
    public void SetLobbyProbSlider() => Jobs.SetLobbyProbSlider();
    public int CheckNoti() => Jobs.CheckNoti();
    public bool IsCheckCompleteEpisode() => Jobs.IsCheckCompleteEpisode();
    public void OnCliCkBuildPopup() => Jobs.OnCliCkBuildPopup();

    /// <summary>
    /// Offers the next room. Does nothing while the lobby still shows presents, if the end of this room follows them: it would be lost.
    /// </summary>
    public void OpenNextEpisode()
    {
        if (UIManagerLobby.Instance.IsComingHome && Jobs.IsMoreToCome()) return;
        ((PopupEpisodeUnlock)PopupManager.Instance.Open(E_Popup.PopupEpisodeUnlock)).Init();
    }

    void IPlayerStory.EpisodeAll() { if (UIManagerLobby.IsLive) Jobs.EpisodeAll(); }
    void IPlayerStory.EpisodeAllWithoutLast() { if (UIManagerLobby.IsLive) Jobs.EpisodeAllWithoutLast(); }
    void IPlayerStory.CompleteEpisodeCheat() { if (UIManagerLobby.IsLive) Jobs.CompleteEpisodeCheat(); }
}
