using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Level;
using Xunit;

namespace Velmorra.Tests.Level;

public sealed class LevelWinTests : GameTest
{
    /// <summary>The program may die before the fireworks that count them.</summary>
    [Fact]
    public void AWinHasItsCoinsFromTheFirstMomentOn()
    {
        Assets.Add(PopupTemplates.List());
        SpecDataManager.Instance.LoadLocalSpecData();
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 12, life = 5, coin = 1 }));
        PlayerDataManager.LoadLocalData();
        LevelScene.Build(Scenes.Active, 12, MapDataLoader.Load(12));
        Frames(60);
        MainThread.Post(CorvaltonIngameManager.Current!.OnGameClear);
        Frames(1);
        Assert.InRange(Dues.Of<GameEndInfo>().Single().coinCount, 10, 100);
    }
}
