using Velmorra.Data;
using Velmorra.Engine.Storage;
using Xunit;

namespace Velmorra.Tests.Data.User;

/// <summary>What belongs to the device.</summary>
public class DeviceTests : PlayerTest, IPlayerDevice, IPlayerScreens
{
    readonly List<string> calls = [];

    public bool IsLobby => true;

    [Fact]
    public void SwitchesActAtOnceAndAfterARestart()
    {
        PlayerNeeds.Device = this;
        PlayerNeeds.Screens = this;
        LocalUserDataManager.LoadLocalUserData();
        LocalUserDataManager.IsSFXOn = false;
        LocalUserDataManager.IsBGMOn = true;
        LocalUserDataManager.IsBGMOn = false;
        LocalUserDataManager.IsBGMOn = true;
        LocalUserDataManager.isHapticOn = true;
        Preferences.Flush();
        LocalUserDataManager.Reset();
        LocalUserDataManager.LoadLocalUserData();

        Assert.Equal(["mute False", "music True", "vibration False", "mute True", "music True", "music False", "music True",
            "play BGM_LOBBY", "mute True", "music True", "vibration True"], calls);
    }

    [Fact]
    public void ARunningTimerIsWidenedAndAnEndedOneReplaced()
    {
        LocalUserDataManager.SetTimer("X", clock.Utc.AddSeconds(600));
        Assert.False(LocalUserDataManager.IsTimerRunning("X"));
        clock.Pass(10);
        LocalUserDataManager.SetTimer("X", clock.Utc.AddSeconds(300));
        Assert.Equal((true, 590), (LocalUserDataManager.IsTimerRunning("X"), LocalUserDataManager.GetRemainTimer("X")));

        clock.Pass(590);
        Assert.False(LocalUserDataManager.IsTimerRunning("X"));
        LocalUserDataManager.SetTimer("X", clock.Utc.AddSeconds(5));
        Assert.Equal((5, -1), (LocalUserDataManager.GetRemainTimer("X"), LocalUserDataManager.GetRemainTimer("Y")));
    }

    [Fact]
    public void TheLatestTenPurchasesChooseTheOffers()
    {
        foreach (var shopId in new[] { 1, 2, 3, 5, 9, 5 }) LocalUserDataManager.IncreaseShopPurchaseCount(shopId);
        Assert.Equal((5, 0, 5, 2), (LocalUserDataManager.GetDuplicatedShopId(10), LocalUserDataManager.GetDuplicatedShopId(2),
            LocalUserDataManager.GetLastPurchaseShopId(), LocalUserDataManager.GetShopPurchaseData(5)!.purchaseCount));

        for (var shopId = 11; shopId < 21; shopId++) LocalUserDataManager.IncreaseShopPurchaseCount(shopId);
        Assert.Equal(0, LocalUserDataManager.GetDuplicatedShopId(99));
    }

    void IPlayerDevice.MuteEffects(bool mute) => calls.Add($"mute {mute}");
    void IPlayerDevice.EnableMusic(bool enable) => calls.Add($"music {enable}");
    void IPlayerDevice.EnableVibration(bool enable) => calls.Add($"vibration {enable}");
    void IPlayerDevice.PlayMusic(string name) => calls.Add($"play {name}");
}
