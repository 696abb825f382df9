/*
 * Loses the data of one side, starts the game again and checks that the player's id, level and
 * coins return from the other. Win makes progress and waits until the server has it, so a test may
 * then end the game or delete files without losing an upload. Two tests also start the game with
 * no server listening and bring one up later at the same port, which the running game must find by
 * itself.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>Data that the game or the server has lost must come back from the other side.</summary>
public class ProgressTests : ServerTest
{
    /// <summary>
    /// Both preferences files are deleted, so level and coins can come only from the server. A new
    /// player has level 1 and 1000 coins, so one win with 70 coins gives 2 and 1070.
    /// </summary>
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

    /// <summary>
    /// The tier isn't simply the number of purchases: 2 purchases give tier 2, but 7 give tier 5.
    /// The wait at the end is the check itself.
    /// </summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(7, 5)]
    public void TheShopKnowsHowOftenAPlayerHasBought(int purchases, int tier)
    {
        var address = StartServer();
        StartGame(address, () => IsLoggedIn);
        PlayerDataManager.UpdateShopGoodsData(1, purchases);
        Win(coins: 70);
        EndGame();

        StartGame(address, () => IsLoggedIn);

        PlayUntil(() => PlayerDataManager.puTier == tier);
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
        // The values above could come from the device's own files. This shows that the server has
        // the record again.
        PlayUntil(() => PlayerDataManager.lastServerData?.coin == 1070);
    }

    [Fact]
    public void WithoutAServerTheGameStartsAndLogsInByItselfWhenOneAppears()
    {
        // Opening and closing a listener yields a port where nobody answers. The server takes this
        // port later, so the game's address stays right.
        FreePort.Listen(out var address).Close();
        StartGame(address, () => SceneControlManager.IsIn(E_SCENE.NewIntro));
        Assert.Equal(0, PlayerDataManager.UserID);
        PlayerDataManager.GainCoin(70, EarnedBy.Default, "", "");
        int signed = 0;
        // Counting begins before the server starts, so that no login is missed.
        Velmorra.Net.VelmoAuth.OnAuth += _ => signed++;

        StartServer(address.Port);

        PlayUntil(() => IsLoggedIn && PlayerDataManager.UserID != 0);
        Assert.Equal(1070, PlayerDataManager.Coin);
        PlayUntil(() => signed > 0);
        // A second login would come after the first, so the test gives it time before it counts.
        Wait();
        Assert.Equal(1, signed);
    }

    /// <summary>
    /// Without its files and a server, the game starts with a new player, whose id is 0. The
    /// server's record must not replace that player in the middle of a level, only after it.
    /// </summary>
    [Fact]
    public void ALevelIsPlayedToItsEndBeforeTheServersRecordComesBack()
    {
        var address = StartServer();
        StartGame(address, () => IsLoggedIn);
        int uid = PlayerDataManager.UserID;
        Win(coins: 70);
        EndGame();
        StopServer();
        foreach (string file in Directory.GetFiles(AppFolders.Writable, "preferences.json*")) File.Delete(file);
        StartGame(address, static () => SceneControlManager.IsIn(E_SCENE.Lobby));
        EnterNextLevel();

        StartServer(address.Port);
        // A valid server time shows that the server has answered, so the id is still 0 although
        // the game could have taken the record.
        PlayUntil(Velmorra.Net.ServerTime.IsValidServerTime);
        Wait();
        Assert.Equal(0, PlayerDataManager.UserID);
        // Loading an empty scene leaves the level, which lets the record in.
        Scenes.Register("Elsewhere", static _ => { });
        Scenes.Load("Elsewhere");

        PlayUntil(() => PlayerDataManager.UserID == uid);
        Assert.Equal((2, 1070), (PlayerDataManager.Level, PlayerDataManager.Coin));
    }

    /// <summary>Waits long enough for any reply to arrive.</summary>
    static void Wait()
    {
        // A hundred rounds of at least 5 ms make half a second or more, with the game running on.
        for (int i = 0; i < 100; i++)
        {
            Frames(1);
            Thread.Sleep(5);
        }
    }

    static void Win(int coins)
    {
        PlayerDataManager.GainCoin(coins, EarnedBy.Default, "", "");
        PlayerDataManager.LevelClear(PlayerDataManager.Level);
        Play(static () => PlayerDataManager.SaveUserData(uploadServer: true));
        // The server's record must show the new level before the caller goes on.
        PlayUntil(() => PlayerDataManager.lastServerData?.gid == PlayerDataManager.Level);
    }
}
