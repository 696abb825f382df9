/*
 * Checks speed, music and popups while a finished room is shown building itself. The first two
 * tests open the replay popup from the second room and start Init(1) without waiting for its end,
 * so they can step frames and look on. The other three complete the first room with
 * CompleteEpisodeStep_1 and follow the feast. Time.Scale is shared by the whole game, so it must
 * be 1 again once the replay is over.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Story;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>The player watches how a finished room builds itself once more.</summary>
public sealed class ReplayTests : LobbyVisit
{
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 5)]
    public void ItRunsAtTheChosenSpeedAndChangesNothing(int chosen, int speed)
    {
        Preferences.SetInt("EpisodeClearAnimAuto", chosen);
        Enter(Player(2, 0, 1));
        var popup = (PopupEpisodeAnimation)PopupManager.Instance.Open(E_Popup.PopupEpisodeAnimation);
        Play(() => popup.Init(1).Forget());
        // The popup builds the first room with a rig of its own, apart from Room, which holds the
        // player's second room.
        var room = popup.Object.GetDown<BaseRigManager>()!;
        WaitUntil(() => room.skeletonGraphic.Playing(0)?.Animation.Name == "LV01_01");
        Assert.Equal(speed, Time.Scale);

        popup.Object.GetAll<Button>().Find(button => button.Name == "Speed")!.Click();
        // The button switches between 1 and 5, so a chosen 5 becomes 1 here.
        Assert.Equal(chosen == 0 ? 5 : 1, Time.Scale);

        WaitUntil(() => room.btnBoneList.Exists(spot => spot.idx == 6));
        popup.OnPopupClose();
        Frames(1);
        // In the first case the click had set 5, so closing has to put 1 back.
        Assert.Equal(1, Time.Scale);
        Assert.Equal([-1, 0, 1], PlayerDataManager.GetEpisodeListData().Select(record => record.prop_id));
        Assert.Equal(2, Room.currentEpisode);
        Frames(30);
        Assert.Null(room.skeletonGraphic.Data);
    }

    /// <summary>
    /// A finished room builds itself once more, at five times the speed. Meanwhile the player touches the stove, which plays a
    /// scene. The scene must run at normal speed.
    /// </summary>
    [Fact]
    public void ASceneInBetweenHasASpeedOfItsOwn()
    {
        Preferences.SetInt("EpisodeClearAnimAuto", 1);
        Enter(Player(2, 0, 1));
        // The line belongs to room 1 and job 1, which is the stove that is touched below.
        SpecDataManager.Instance.specData.interaction = [Line(1, "Soup!")];
        var popup = (PopupEpisodeAnimation)PopupManager.Instance.Open(E_Popup.PopupEpisodeAnimation);
        Play(() => popup.Init(1).Forget());
        var room = popup.Object.GetDown<BaseRigManager>()!;
        WaitUntil(() => room.btnBoneList.Exists(spot => spot.idx == 1));
        room.btnBoneList.Find(spot => spot is { idx: 1, bone: 2 })!.OnClickBtn();
        Frames(2);
        Assert.Equal((true, 1f), (PopupManager.Instance.GetCurrentPopup() is PopupDialog, Time.Scale));

        PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<Button>().Find(button => button.Name == "Skip")!.Click();
        WaitUntil(() => PopupManager.Instance.GetCurrentPopup() == popup && Lobby.HasInput);
        // The end of the scene must bring back the replay's speed, not leave the normal one.
        Assert.Equal(5, Time.Scale);
        WaitUntil(() => room.btnBoneList.Exists(spot => spot.idx == 6));
        Frames(2);
        // After the last job the speed returns to 1 though nobody closes the popup.
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void WhoHasSeenEnoughOfTheFeastGoesOn()
    {
        Enter(Player(1, 1, 2, 3, 4, 5, 6));
        Jobs.CompleteEpisodeStep_1();
        WaitUntil(() => PopupManager.Instance.GetCurrentPopup() is PopupEpisodeClearAnimSpeed);
        float start = Time.Now;
        Assert.Null(Audio.Music);
        PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<Button>().Find(button => button.Name == "Cross")!.Click();
        WaitUntil(() => Lobby.HasInput && !Lobby.isBuilding);
        Assert.Equal("BGM_LOBBY", Audio.Music);
        // Leaving must cut the feast short: input is back within 2 seconds by the game's clock.
        Assert.InRange(Time.Now - start, 0, 2);
        Assert.True(Room.btnBoneList.Exists(spot => spot.idx == 6));
    }

    /// <summary>A team's leader can remove the player at any time. Then a popup blocks the screen until the team's service has answered.</summary>
    [Fact]
    public void TheFeastsPopupClosesAfterOneThatHasCoveredIt()
    {
        Enter(Player(1, 1, 2, 3, 4, 5, 6));
        Jobs.CompleteEpisodeStep_1();
        WaitUntil(() => PopupManager.Instance.GetCurrentPopup() is PopupEpisodeClear);
        var feast = PopupManager.Instance.GetCurrentPopup()!;
        var loading = PopupManager.Instance.Open(E_Popup.PopupLoading_1);
        Frames(600);
        Play(loading.OnPopupClose);
        WaitUntil(() => PopupManager.Instance.GetCurrentPopup() is PopupEpisodeClearAnimSpeed);
        // The feast's popup was covered for 600 frames and must not stay open beneath the next
        // one.
        Assert.False(PopupManager.Instance.IsOpen(feast));
    }

    [Fact]
    public void ANewMonthWaitsForTheEndOfTheFeast()
    {
        Enter(Player(1, 1, 2, 3, 4, 5, 6));
        Jobs.CompleteEpisodeStep_1();
        WaitUntil(() => PopupManager.Instance.GetCurrentPopup() is PopupEpisodeClear);
        // The number of last month always differs from the present one, with January giving 12, so
        // the pass belongs to another month.
        PlayerDataManager.userData!.user_season_pass_reward_list.Add(new(1, 2020, SpecNeeds.Calendar.PacificNow.AddMonths(-1).Month, 0, 0));
        PlayerDataManager.MonthResetSeasonPass();
        WaitUntil(() => PopupManager.Instance.GetCurrentPopup() is PopupItemReward);
        // The present may appear once the feast is over, so the lobby must already be at rest when
        // the popup is first seen.
        Assert.Equal((true, false, 1f), (Lobby.HasInput, Lobby.isBuilding, Time.Scale));
    }
}
