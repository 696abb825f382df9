using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Level;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Level;

public sealed class LevelBeginningTests : GameTest
{
    [Theory]
    [InlineData(31, 9, "S1 S2", 1)]
    [InlineData(33, 9, "S1 S2 S3 S4", 3)]
    [InlineData(33, 0, "", 0)]
    [InlineData(30, 9, "", 0)]
    public void AWinningStreakDropsGiftsAndEndsUntilTheNextWin(int number, int streak, string pieces, int step)
    {
        Begin(new() { gid = number, life = 5, coin = 1, success_count = streak }, map: 12);
        Frames(420);

        var level = CorvaltonIngameManager.Current!;
        var fallen = BoardManager.Instance.GetSpecialBlocks().Select(special => special.info!.BlockID).Order();
        Assert.Equal((pieces, step), (string.Join(' ', fallen), level.activedPobbleGift));
        Assert.Equal((0, true), (PlayerDataManager.LevelSuccessCount, PlayerDataManager.userData!.need_life_reduce_on_start));
        Assert.False(BoardManager.Instance.isInputLock);
    }

    /// <summary>
    /// Players click while the board still moves in. Such a click is no answer to the girl, who has said nothing yet: her words have to come,
    /// and to go at the next click. Otherwise they cover the boosters until the level is over.
    /// </summary>
    [Fact]
    public void AClickFromBeforeALessonDoesNotEndIt()
    {
        BeginLesson();
        InputQueue.Press(360, 640);
        Frames(90);
        InputQueue.Release(360, 640);
        Frames(30);
        Assert.Equal((true, true), (InGameManager.Instance.TutorialAssistant!.IsActive, Scenes.Active.GetDown<TutorialBox>() != null));
        Swipe(new(360, 640), 0, rest: 30);
        Assert.Equal((false, false), (InGameManager.Instance.TutorialAssistant!.IsActive, Scenes.Active.GetDown<TutorialBox>() != null));
    }

    /// <summary>Who clicks on and on sees the girl's words for half a second at least, and can then stop. They never come again.</summary>
    [Fact]
    public void SteadyClicksLeaveTimeToSeeALesson()
    {
        BeginLesson();
        int seen = 0;
        for (int click = 0; click < 20; click++)
        {
            Swipe(new(360, 640), 0, rest: 3);
            if (Scenes.Active.GetDown<TutorialBox>() != null) seen++;
        }
        Assert.InRange(seen, 5, 6);
    }

    /// <summary>
    /// The boosters that the player chose have fallen while the girl's words say "Tap to continue". That tap must not set one off, nor must the
    /// second one of a double click.
    /// </summary>
    [Fact]
    public void TheClicksThatEndALessonSetNoPieceOff()
    {
        BeginLesson();
        Frames(90);
        var cell = InGameManager.Instance.InputAssistant!.Raycast(new(360, 640))!;
        cell.Blocks[Layer.Block]!.Delete(isActivateCollect: false);
        BoardManager.Instance.CreateBlock(cell.index, new("S1", "H"), reduceDropInfo: false);
        int moves = InGameManager.Instance.move.Count;

        Swipe(new(360, 640), 0, rest: 10);
        Swipe(new(360, 640), 0, rest: 30);
        Assert.Equal((false, moves), (InGameManager.Instance.TutorialAssistant!.IsActive, InGameManager.Instance.move.Count));
        Swipe(new(360, 640), 0, rest: 10);
        Assert.Equal(moves - 1, InGameManager.Instance.move.Count);
    }

    static void BeginLesson() => Begin(new() { gid = 9, life = 5, coin = 1 }, map: 9);

    /// <param name="map">The number of the level whose board is played, whatever level the player has reached.</param>
    static void Begin(UserData player, int map)
    {
        Assets.Add(PopupTemplates.List());
        SpecDataManager.Instance.LoadLocalSpecData();
        Preferences.SetString("UserData", Json.Write(player));
        PlayerDataManager.LoadLocalData();
        LevelScene.Build(Scenes.Active, player.gid, MapDataLoader.Load(map));
    }

    /// <summary>The goals fit beside the girl in the level, and on the tray of the popup before it.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(6)]
    public void EveryGoalIsSeen(int count)
    {
        Assets.Add(PopupTemplates.List());
        SpecDataManager.Instance.LoadLocalSpecData();
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 12, life = 5, coin = 1 }));
        PlayerDataManager.LoadLocalData();
        var record = SpecDataManager.Instance.GetMapData()!;
        record.missions = string.Join(',', "N:R:20 O1::6 N:B:120 O9::1 F1::36 N:Y:250".Split(' ').Take(count));

        var tray = PopupGameStart.Open().Object.GetDown<MissionPanel>()!;
        Frames(30);
        Assert.All(Seen(tray.GetAll<MissionCountUI>()), goal => Assert.InRange(goal, Edge(tray, -1), Edge(tray, 1)));

        LevelScene.Build(Scenes.Active, 12, record);
        Frames(120);
        var girl = Scenes.Active.GetAll<Rect>().Find(part => part.Name == "Girl")!;
        var goals = Scenes.Active.GetAll<IngameMissionInfo>().Select(goal => (Rect)goal.Object);
        Assert.All(Seen(goals), goal => Assert.InRange(goal, Edge((Rect)girl.Parent!, -1), Edge(girl, -1)));

        IEnumerable<float> Seen(IEnumerable<Rect> goals)
        {
            var all = goals.ToList();
            Assert.Equal(count, all.Count);
            return all.SelectMany(goal => new[] { Edge(goal, -1), Edge(goal, 1) });
        }

        static float Edge(Rect part, int side) => part.ToScreen(new(side * part.Width / 2, 0)).X;
    }
}
