using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>Whatever is lost on one side comes back from the other.</summary>
public class ProgressTests : ServerTest
{
    [Fact]
    public void ADeviceThatLostItsFilesGetsItsPlayerBack()
    {
        var address = StartServer();
        StartGame(address, () => IsLoggedIn);
        int uid = PlayerDataManager.UserID;
        Win(coins: 70);
        EndGame();
        File.Delete(Path.Combine(AppFolders.Writable, "preferences.json"));
        File.Delete(Path.Combine(AppFolders.Writable, "preferences.json.old"));

        StartGame(address, () => IsLoggedIn);

        Assert.Equal((uid, 2, 1070), (PlayerDataManager.UserID, PlayerDataManager.Level, PlayerDataManager.Coin));
    }

    [Fact]
    public void AServerThatLostItsFileGetsItsPlayersBack()
    {
        StartGame(StartServer(), () => IsLoggedIn);
        int uid = PlayerDataManager.UserID;
        Win(coins: 70);
        EndGame();
        LoseServerFile();

        StartGame(StartServer(), () => IsLoggedIn);

        Assert.Equal((uid, 2, 1070), (PlayerDataManager.UserID, PlayerDataManager.Level, PlayerDataManager.Coin));
        PlayUntil(() => PlayerDataManager.lastServerData?.coin == 1070);
    }

    [Fact]
    public void WithoutAServerTheGameStartsAndLogsInByItselfWhenOneAppears()
    {
        int port = FreePort();
        var address = new Uri($"http://127.0.0.1:{port}/");
        StartGame(address, () => SceneControlManager.IsIn(E_SCENE.NewIntro));
        Assert.Equal(0, PlayerDataManager.UserID);
        PlayerDataManager.GainCoin(70, EarnedBy.Default, "", "");

        StartServer(port);

        PlayUntil(() => IsLoggedIn && PlayerDataManager.UserID != 0);
        Assert.Equal(1070, PlayerDataManager.Coin);
        PlayUntil(() => Velmorra.Net.VelmoAuth.AuthData != null);
    }

    static int FreePort()
    {
        using var listener = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        listener.Start();
        return ((System.Net.IPEndPoint)listener.LocalEndpoint).Port;
    }

    static void Win(int coins)
    {
        PlayerDataManager.GainCoin(coins, EarnedBy.Default, "", "");
        PlayerDataManager.LevelClear(PlayerDataManager.Level);
        PlayerDataManager.SaveUserData(uploadServer: true);
        PlayUntil(() => PlayerDataManager.lastServerData?.gid == PlayerDataManager.Level);
    }
}
