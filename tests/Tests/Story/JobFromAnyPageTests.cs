using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Story;
using Xunit;

namespace Velmorra.Tests.Story;

public sealed class JobFromAnyPageTests : LobbyVisit
{
    const int Episode = 2;

    public JobFromAnyPageTests() => SpecDataManager.Instance.LoadLocalSpecData();

    /// <summary>
    /// All levels are won, and a room is unfinished. The counter of stars is there on every page, and leads to the jobs. Whoever takes a job
    /// there must see the menu of its looks, since nothing else on the screen can be used until a look is chosen.
    /// </summary>
    [Theory]
    [InlineData(ScrollManager.Home)]
    [InlineData(ScrollManager.Team)]
    public void AJobTakenFromAnyPageCanBeFinished(int page)
    {
        FollowTheStars(page, 0);
        AssertLooksAreSeen();
    }

    /// <summary>The pages may have been turned after the job was taken, while nothing held them.</summary>
    [Fact]
    public void TheMenuOfLooksBringsItsPage()
    {
        Enter(Player(Episode, 0));
        Lobby.mnScroll.OnClickTab(ScrollManager.Team);
        Frames(90);
        Play(static () => Room.OnClickBuildUp(Jobs.listCurrentEpisodeJob.Find(Room.HasLooks)!));
        AssertLooksAreSeen();
    }

    [Fact]
    public void AFinishedRoomLeadsToTheNextOne()
    {
        FollowTheStars(ScrollManager.Team, [.. SpecDataManager.Instance.GetEpisodeJobSpecList(Episode).Select(static job => job.prob_id)]);
        Assert.IsType<PopupEpisodeUnlock>(PopupManager.Instance.GetCurrentPopup());
    }

    /// <summary>Wins all levels, taps the counter of stars on a page of the lobby, and then the button that leads to the room.</summary>
    static void FollowTheStars(int page, params int[] built)
    {
        var player = Player(Episode, built);
        player.gid = SpecDataManager.Instance.GetVersionSpec()!.max_level + 1;
        Enter(player);
        Lobby.mnScroll.OnClickTab(page);
        Frames(90);

        var counter = (Rect)Lobby.GetRewardItemPos(ItemType.Star)!;
        Swipe(counter.ToScreen(counter.Corner + counter.Size / 2), 0, rest: 2);
        WaitUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupLeagueStart);
        Frames(60);
        Play(static () => PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<Button>().Find(static button => button.IsRunning && button.Skin == Look.Green)!.Click());
    }

    /// <summary>Plays on until the player can choose a look, and checks that the menu for it is on the screen.</summary>
    static void AssertLooksAreSeen()
    {
        var menu = Scenes.Find<UIIconSelectMenu>(inactiveToo: true)!;
        for (int i = 0; i < 6000 && !menu.Object.Active; i++)
        {
            if (i % 60 == 59) Play(GoOn);
            Frames(1);
        }
        Assert.True(menu.Object.Active, "no menu of looks was opened");
        Frames(120);
        var tick = menu.Object.GetDown<Button>()!;
        float place = tick.ToScreen(tick.Corner).X;
        Assert.True(place >= 0 && place < Screen.Width, $"the menu of looks is at {place:0}, on page {ScrollManager.Home}, but page {Lobby.mnScroll.CurrentTabIndex} is shown");
    }

    static void GoOn()
    {
        if (PopupManager.Instance.GetCurrentPopup() is PopupJobList { IsPaying: false } list)
            list.Object.GetAll<ItemJob>().Find(static row => row is { IsRunning: true, isSelect: false })?.GetDown<Button>()!.Click();
        else if (PopupManager.Instance.GetCurrentPopup() is PopupDialog scene) scene.Object.GetAll<Button>().Find(static button => button.Name == "Skip")!.Click();
    }
}
