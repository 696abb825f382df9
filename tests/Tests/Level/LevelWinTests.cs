using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Level;
using Xunit;

namespace Velmorra.Tests.Level;

public sealed class LevelWinTests : GameTest
{
    /// <summary>
    /// The program may die before the fireworks that end the level. So the coins and the day's gift must be noted as soon as the
    /// level is won.
    /// </summary>
    [Fact]
    public void AWinHasItsCoinsAndTheGiftOfItsDayFromTheFirstMomentOn()
    {
        Win();
        Frames(1);
        Assert.InRange(Dues.Of<GameEndInfo>().Single().coinCount, 10, 100);
        Assert.Single(Dues.Of<DayOfWin>());
    }

    /// <summary>The player already sees the praise. Whatever would lose the level now comes too late.</summary>
    [Theory]
    [InlineData("a quit")]
    [InlineData("the last move")]
    [InlineData("a lost life's popup")]
    public void NothingTakesAWinAway(string what)
    {
        Begin();
        var level = CorvaltonIngameManager.Current!;
        MainThread.Post(() => level.SetState(InGameManager.GameState.Success));
        Frames(1);
        MainThread.Post(() =>
        {
            if (what == "the last move") level.move.Count = 0;
            else if (what == "a quit") level.Surrender("Quit");
            else PopupGameContinue.PopupEnd();
        });
        PlayUntil(PopupManager.Instance.IsOpendedPopup);
        Assert.IsType<PopupGameClear>(PopupManager.Instance.GetCurrentPopup());
        Assert.Equal((13, 1, 5), (PlayerDataManager.Level, PlayerDataManager.Star, PlayerDataManager.Life));
    }

    /// <summary>The fireworks may end while the last coins are still flying. These coins must be paid too.</summary>
    [Fact]
    public void EveryCoinThatFliesIsPaid()
    {
        Win();
        Frames(30);
        int before = CorvaltonIngameManager.gameEndInfo.coinCount;
        var cell = CorvaltonIngameManager.Instance.TargetAssistant!.GetNormalTargetRandom(Time.Frame, 200)
            .MaxBy(static piece => piece.obj!.slot!.index.Y)!.obj!.slot!;
        cell.Blocks[Layer.Block]!.Delete(isActivateCollect: false);
        BoardManager.Instance.CreateBlock(cell.index, new("S1", "H"), reduceDropInfo: false);
        PlayUntil(PopupManager.Instance.IsOpendedPopup);
        Assert.InRange(CorvaltonIngameManager.gameEndInfo.coinCount, before + 2, before + 100);
    }

    static void Win()
    {
        Begin();
        CorvaltonIngameManager.Current!.move.count = 0;
        MainThread.Post(CorvaltonIngameManager.Current!.OnGameClear);
    }

    static void Begin()
    {
        Assets.Add(PopupTemplates.List());
        SpecDataManager.Instance.LoadLocalSpecData();
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 12, life = 5, coin = 1 }));
        PlayerDataManager.LoadLocalData();
        LevelScene.Build(Scenes.Active, 12, MapDataLoader.Load(12));
        Frames(90);
    }
}
