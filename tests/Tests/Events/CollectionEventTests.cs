using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Tests.Data.User;
using Velmorra.Tests.Story;
using Velmorra.UI;
using Xunit;
using static Velmorra.Data.GameEndInfo;

namespace Velmorra.Tests.Events;

/// <summary>The weekly collection of hearts and helicopters, in the lobby. The clock starts on a Thursday.</summary>
public sealed class CollectionEventTests : LobbyVisit
{
    /// <summary>The goals of the steps. The tests have their own, since the game's goals may change.</summary>
    static readonly int[] hearts = [50, 80, 120, 160, 200, 260, 320, 400, 500, 600], helicopters = [5, 8, 12, 15, 18, 22, 27, 33];

    readonly TestClock clock = new() { Utc = new(2024, 3, 14, 19, 0, 0, DateTimeKind.Utc) };

    public CollectionEventTests()
    {
        // The check for a server stays pending, so the lobby doesn't notice that the game is offline.
        ReachabilityChecker.Server = new TaskCompletionSource<Uri?>().Task;
        SpecNeeds.Calendar = clock;
        PlayerNeeds.Clock = clock;
        Enter(new() { gid = 30, coin = 1000, life = 5, episode_id = 1 });
        SpecDataManager.Instance.specData.collection =
        [
            .. hearts.Select(static (goal, i) =>
                new SpecCollection { id = 101 + i, group_id = 1, goal_value = goal, mission_item = "NR", reward_group_id = 501 + i }),
            .. helicopters.Select(static (goal, i) =>
                new SpecCollection { id = 201 + i, group_id = 2, goal_value = goal, mission_item = "S2", reward_group_id = 601 + i }),
            .. SpecDataManager.Instance.specData.collection!.Where(static row => row.group_id == 3),
        ];
        Frames(60);
        PopupManager.Instance.DeleteAllPopup();
    }

    static UserCollectMissionData Progress => PlayerDataManager.GetCollectData()[^1];

    [Theory]
    [InlineData(1, 0, 49, 1, 49)]
    [InlineData(1, 10, 40, 2, 0)]
    [InlineData(1, 10, 260, 4, 20)]
    [InlineData(10, 590, 15, 11, 5)]
    [InlineData(11, 5, 900, 11, 5)]
    // These pieces were collected when the step's goal was higher than it is now.
    [InlineData(3, 150, 1, 4, 31)]
    public void WhatIsLeftOfAStepCountsForTheNext(int step, int before, int won, int expected, int left)
    {
        PlayerDataManager.UpdateCollectData(1, 1, step, before, 2, 30, 1, isEnd: false);
        MNCollectEvent.GetCollectPoint(won);
        Assert.Equal((expected, left), (Progress.collection_mission_id, Progress.mission_value));
    }

    [Fact]
    public void AtMidnightTheHeartsAreOverAndHelicoptersBeginWithTheirOwnLadder()
    {
        var late = Win(45);
        PlayerDataManager.UpdateCollectData(1, 1, 4, 100, 2, 30, 1, isEnd: false);
        MNCollectEvent.Instance.Init();
        Assert.Equal(10, Rows());
        Assert.True(IsInView);

        // Pieces that reach the lobby in the last second of their collection still count.
        var popup = MNCollectEvent.OnClickCollectPopup()!;
        clock.Utc = new(2024, 3, 15, 6, 59, 59, DateTimeKind.Utc);
        Frames(90);
        Assert.False(IsInView);
        Assert.Contains("Finished", popup.Object.GetAll<Label>().Select(static label => label.Text));
        PopupManager.Instance.DeleteAllPopup();
        Assert.Equal(70, EarnedRewards.Pay(Win(70), EventType.BlockCollect));
        MNCollectEvent.GetCollectPoint(70);
        Assert.Equal((5, 10), (Progress.collection_mission_id, Progress.mission_value));

        clock.Utc = clock.Utc.AddSeconds(1);
        Assert.Equal(0, EarnedRewards.Pay(late, EventType.BlockCollect));
        Assert.Equal(9, EarnedRewards.Pay(Win(9), EventType.BlockCollect));
        MNCollectEvent.GetCollectPoint(9);
        Assert.Equal((2, 2, 4), (Progress.collection_event_id, Progress.collection_mission_id, Progress.mission_value));
        Frames(90);
        Assert.True(IsInView);
        Assert.Equal(8, Rows());
    }

    /// <summary>At midnight the last hearts still fly to the panel. They must neither be counted as helicopters there, nor hide these.</summary>
    [Theory]
    [InlineData(1, 20)]
    [InlineData(10, 600)]
    public void HeartsThatFlyAtMidnightLeaveTheHelicoptersAlone(int step, int won)
    {
        PlayerDataManager.UpdateCollectData(1, 1, step, 0, 2, 30, 1, isEnd: false);
        clock.Utc = new(2024, 3, 15, 6, 59, 50, DateTimeKind.Utc);
        MNCollectEvent.Instance.Init();
        var shown = Lobby.Run(MNCollectEvent.GetCollectPoint(won)!);
        Frames(20);
        clock.Utc = clock.Utc.AddSeconds(10);
        WaitUntil(() =>
        {
            PopupManager.Instance.GetCurrentPopup()?.OnPopupClose();
            return shown.IsDone;
        });
        Frames(90);
        Assert.True(IsInView);
        Assert.Contains("0/5", MNCollectEvent.Instance.Object.GetAll<Label>().Select(static label => label.Text));
    }

    /// <summary>
    /// For one visit the clock shows another Thursday or a Saturday, and the player wins a few pieces. Once the clock is right,
    /// this week's collection must go on.
    /// </summary>
    [Theory]
    [InlineData(-7)]
    [InlineData(7)]
    [InlineData(-7 * 2827)]
    [InlineData(7 * 520)]
    [InlineData(2)]
    [InlineData(-5)]
    public void ACollectionOutlivesAWrongClock(int days)
    {
        MNCollectEvent.GetCollectPoint(40);
        Visit(days);
        MNCollectEvent.GetCollectPoint(5);
        Visit(-days);
        // Pieces won while the clock was behind count too, if the same kind of piece was collected on the day that the clock
        // showed.
        Assert.Equal((1, 1, days % 7 == 0 && days < 0 ? 45 : 40), (Progress.collection_event_id, Progress.collection_mission_id, Progress.mission_value));

        Visit(14);
        Assert.Equal((1, 0), (Progress.collection_mission_id, Progress.mission_value));
        Visit(7);
        MNCollectEvent.GetCollectPoint(1);
        Assert.Equal(1, Progress.mission_value);
    }

    /// <summary>A clock that was years ahead has dated the record. The collection must still end with its week.</summary>
    [Fact]
    public void ACollectionDatedAheadEndsWithTheWeekToo()
    {
        MNCollectEvent.GetCollectPoint(40);
        Progress.updated_at = "2034" + Progress.updated_at![4..];
        Visit(0);
        MNCollectEvent.GetCollectPoint(1);
        Assert.Equal(41, Progress.mission_value);
        Visit(7);
        Assert.Equal(0, Progress.mission_value);
    }

    void Visit(int later)
    {
        clock.Utc = clock.Utc.AddDays(later);
        MNCollectEvent.Instance.Init();
    }

    /// <summary>
    /// The player starts a level from the popup that introduces the collection. The level's popup must lie on top. Closing it must
    /// leave the lobby usable.
    /// </summary>
    [Fact]
    public void TheFirstPopupLeadsToALevel()
    {
        var step = HomeSteps.FirstCollection();
        Assert.NotNull(step);
        var shown = Lobby.Run(step);
        ((PopupMissionStart)PopupManager.Instance.GetCurrentPopup()!).OnClickPlay();
        Frames(120);
        Assert.IsType<PopupGameStart>(PopupManager.Instance.GetCurrentPopup());
        Assert.False(shown.IsDone);
        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        Frames(60);
        Assert.True(shown.IsDone);
        Assert.Null(HomeSteps.FirstCollection());
    }

    static bool IsInView => MNCollectEvent.Instance.Object.GetDown<Button>(inactiveToo: true)!.Active;

    static GameEndInfo Win(int pieces) => new() { collectionEnd = MNTimer.CollectEnd, eventCoinCount = { [EventType.BlockCollect] = pieces } };

    /// <summary>Opens the event's popup, and returns how many steps it lists.</summary>
    static int Rows()
    {
        MNCollectEvent.Instance.OnClickInitCollectPopup();
        Frames(30);
        int rows = (int)(PopupManager.Instance.GetCurrentPopup()!.Object.GetDown<ScrollView>()!.Content.Height / 120);
        PopupManager.Instance.DeleteAllPopup();
        return rows;
    }
}
