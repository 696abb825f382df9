using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Level;
using Xunit;

namespace Velmorra.Tests.Level;

public sealed class StartPopupTests : GameTest
{
    /// <summary>A booster's unlimited time ends while the popup is open. The booster stays chosen only if the player owns one.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void UnlimitedTimeMayEndInThePopup(int owned, bool isOn)
    {
        var clock = new Clock();
        PlayerNeeds.Clock = clock;
        var rocket = Open(ItemType.PreBoosterHBomb, owned, unlimitedUntil: clock.Now.AddSeconds(60));
        rocket.Click();
        Assert.True(rocket.IsOn);

        clock.Now = clock.Now.AddSeconds(61);
        Frames(90);

        Assert.Equal(isOn, rocket.IsOn);
    }

    /// <summary>Who tries a lost level again may choose boosters at once. They must not be missing in the level.</summary>
    [Fact]
    public void BoostersAreChosenQuicklyAfterALoss()
    {
        SceneControlManager.Instance.currentSceneType = E_SCENE.Game;
        var rocket = Open(ItemType.PreBoosterHBomb, 3, DateTimeOffset.UnixEpoch);
        Swipe(rocket.ToScreen(default), 0, rest: 1);
        Assert.True(rocket.IsOn);
    }

    static ItemToggle Open(ItemType type, int owned, DateTimeOffset unlimitedUntil)
    {
        Assets.Add(PopupTemplates.List());
        SpecDataManager.Instance.LoadLocalSpecData();
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 12, coin = 5000, life = 5 }));
        PlayerDataManager.LoadLocalData();
        PlayerDataManager.SetItemCount(type, owned);
        PlayerDataManager.SetItemCount(PlayerDataManager.GetUnlimitedType(type), unlimitedUntil.ToUnixTimeSeconds());
        var popup = PopupGameStart.Open();
        Frames(20);
        return popup.Object.GetAll<ItemToggle>().Find(toggle => toggle.ItemType == type)!;
    }

    sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2024, 3, 13, 12, 0, 0, default);
        public override DateTimeOffset GetUtcNow() => Now;
    }
}
