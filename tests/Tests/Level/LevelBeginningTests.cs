using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Level;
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
        Assets.Add(PopupTemplates.List());
        SpecDataManager.Instance.LoadLocalSpecData();
        Preferences.SetString("UserData", Json.Write(new UserData { gid = number, life = 5, coin = 1, success_count = streak }));
        PlayerDataManager.LoadLocalData();
        var record = MapDataLoader.Load(12)!;
        LevelScene.Build(Scenes.Active, number, record);
        Frames(420);

        var level = CorvaltonIngameManager.Current!;
        var fallen = BoardManager.Instance.GetSpecialBlocks().Select(special => special.info!.BlockID).Order();
        Assert.Equal((pieces, step), (string.Join(' ', fallen), level.activedPobbleGift));
        Assert.Equal((0, true), (PlayerDataManager.LevelSuccessCount, PlayerDataManager.userData!.need_life_reduce_on_start));
        Assert.False(BoardManager.Instance.isInputLock);
    }
}
