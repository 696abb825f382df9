using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Services;

public class AccountTests : ServerTest
{
    [Fact]
    public void AnAccountBringsItsPlayerToAnotherDevice()
    {
        var address = StartServer();
        StartGame(address, () => IsLoggedIn);
        PlayerDataManager.GainCoin(70, EarnedBy.Default, "", "");
        int uid = PlayerDataManager.UserID;
        Link();
        Assert.Equal(uid, PlayerDataManager.UserID);
        PlayUntil(() => PlayerDataManager.lastServerData?.coin == 1070);
        string second = Path.Combine(AppFolders.Writable, "second");

        GameLoop.Reset();
        AppFolders.Use(second);
        StartGame(address, () => IsLoggedIn);
        Assert.NotEqual(uid, PlayerDataManager.UserID);
        Link();

        PlayUntil(() => PlayerDataManager.UserID == uid);
        Assert.Equal(1070, PlayerDataManager.Coin);
    }

    /// <summary>As the settings do, once the player has chosen.</summary>
    static void Link()
    {
        Preferences.SetString("SampleNetworkUser", "1003");
        FacebookManager.Instance.CallFBInit();
        PlayUntil(() => FacebookManager.IsLoggedIn);
        string? before = NetworkManager.token;
        BackgroundSyncManager.Instance.ReLogin(facebookLogin: true, appleLogin: false);
        // A level is left before another player takes its place.
        Scenes.Load("Empty");
        PlayUntil(() => NetworkManager.token != before);
    }
}
