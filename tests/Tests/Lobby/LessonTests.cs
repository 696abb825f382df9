using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Tests.Story;
using Xunit;

namespace Velmorra.Tests.Lobby;

public sealed class LessonTests : LobbyVisit
{
    static readonly UserData newPlayer = new() { gid = 2, coin = 100, life = 5, star = 1, episode_id = 1 };

    /// <summary>
    /// The player may have turned to another page of the lobby before the lesson begins. The lesson must turn back to the page that
    /// it is about.
    /// </summary>
    [Fact]
    public void WhatALessonPointsAtIsInView()
    {
        Enter(newPlayer);
        var place = Lobby.GetRewardItemPos(ItemType.BoosterHammer)!;
        float home = place.World.Translation.X;
        Lobby.EndTutorial();
        Lobby.mnScroll.OnClickTab(0);
        Frames(60);
        Lobby.SetTutorial_1();
        Frames(1);
        Assert.True(Lobby.isStartTutorial);
        Assert.Equal(home, place.World.Translation.X);
    }

    /// <summary>
    /// The player can skip the first levels. If the game is closed while this offer is open, the offer must come again.
    /// </summary>
    [Fact]
    public void TheWayPastTheFirstLevelsIsOfferedUntilItIsAnswered()
    {
        Preferences.SetBool("InitDialog", true);
        Enter(Player(1, 1) with { gid = 2, star = 0 });
        Assert.IsType<PopupSkipLevel>(PopupManager.Instance.GetCurrentPopup());
        Restart();
        Assert.IsType<PopupSkipLevel>(PopupManager.Instance.GetCurrentPopup());
        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        Restart();
        Assert.False(PopupManager.Instance.IsOpendedPopup());
    }

    /// <summary>The offer opens under the finger of somebody who taps through the story. Taps that were meant for the story skip nothing.</summary>
    [Fact]
    public void WhoTapsThroughTheStorySkipsNoLevels()
    {
        Enter(newPlayer);
        Lobby.EndTutorial();
        var offer = PopupManager.Instance.Open(E_Popup.PopupSkipLevel);
        var skip = offer.Object.GetAll<Button>().Find(static button => button.Label.Term == "Popup_SkipLevel_Yes")!;
        for (int i = 0; i < 6; i++) Swipe(skip.ToScreen(default), 0, rest: 15);
        Assert.Equal((2, offer), (PlayerDataManager.Level, PopupManager.Instance.GetCurrentPopup()));
        Frames(30);
        Swipe(skip.ToScreen(default), 0, rest: 1);
        Assert.Equal(OptionDataManager.Default_Skip_Levelt, PlayerDataManager.Level);
    }

    /// <summary>
    /// Another popup may open while levels are being skipped, for example because the connection is lost. After the player closes
    /// it, no popup may be left open.
    /// </summary>
    [Fact]
    public void ASkipLeavesNothingOpenUnderAnotherPopup()
    {
        Enter(newPlayer);
        Lobby.EndTutorial();
        ((PopupSkipLevel)PopupManager.Instance.Open(E_Popup.PopupSkipLevel)).OnClickLevel();
        var notice = PopupManager.Instance.Open(E_Popup.PopupNotice);
        Frames(120);
        Assert.Same(notice, PopupManager.Instance.GetCurrentPopup());
        notice.OnPopupClose();
        Frames(60);
        Assert.False(PopupManager.Instance.IsOpendedPopup());
    }

    /// <summary>The weekly collection begins at one of the skipped levels, so it is introduced afterwards.</summary>
    [Fact]
    public void ASkipShowsWhatItHasOpened()
    {
        // The check for a server stays pending, so the lobby doesn't notice that the game is offline.
        ReachabilityChecker.Server = new TaskCompletionSource<Uri?>().Task;
        Enter(newPlayer);
        Lobby.EndTutorial();
        ((PopupSkipLevel)PopupManager.Instance.Open(E_Popup.PopupSkipLevel)).OnClickLevel();
        Frames(300);
        Assert.IsType<PopupMissionStart>(PopupManager.Instance.GetCurrentPopup());
    }

    /// <summary>
    /// Skipping levels unlocks features, which have lessons. The lessons must wait until a running build is over. Otherwise they
    /// would darken the screen and block the scene that plays during the build.
    /// </summary>
    [Fact]
    public void WhatASkipHasOpenedWaitsForTheEndOfABuild()
    {
        bool isAsked = false;
        Enter(newPlayer);
        Lobby.EndTutorial();
        HomeSteps.Team = () => { isAsked = true; return null; };
        ((PopupSkipLevel)PopupManager.Instance.Open(E_Popup.PopupSkipLevel)).OnClickLevel();
        WaitUntil(static () => !PopupManager.Instance.IsOpendedPopup());
        Lobby.SetTweenUi(null, 0.1f);
        Frames(300);
        Assert.False(isAsked);
        Lobby.EndTweenUi(null);
        Frames(120);
        Assert.True(isAsked);
    }
}
