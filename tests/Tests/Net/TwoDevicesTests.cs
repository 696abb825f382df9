using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Shop;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>
/// The player's game goes on even if another device saves it too, if a device or the server loses its files, or if the server can't be
/// reached for a while.
/// </summary>
public class TwoDevicesTests : ServerTest
{
    /// <summary>
    /// Another device with a copy of the saved game has spent coins, and later spends more. Each time, this game must take over the
    /// other device's record.
    /// </summary>
    [Fact]
    public async Task WhoIsBehindTakesTheOtherDevicesRecord()
    {
        string server = StartServer().ToString();
        StartGame(Server!.Address, static () => IsLoggedIn && PlayerDataManager.lastServerData?.coin == 1000);
        foreach (int coins in new[] { 300, 200 })
        {
            string token = await SaveElsewhere(coins);

            Gain(1);

            PlayUntil(() => PlayerDataManager.Coin == coins);
            Gain(7);
            PlayUntil(() => PlayerDataManager.lastServerData?.coin == coins + 7);
            Assert.Equal(409, await PlainClient.Save(server, token, DeviceIdHolderWrapper.DeviceId, coin: 900, 99));
        }
    }

    /// <summary>
    /// The server refuses two saves, because another device has saved since. The first refusal leads to a new login, and the second
    /// arrives only after that login. The next save must work.
    /// </summary>
    [Fact]
    public async Task WhoHearsLateOfTheOtherDeviceSavesOn()
    {
        using var line = new BadLine(StartServer());
        StartGame(line.Address, static () => IsLoggedIn && PlayerDataManager.lastServerData?.coin == 1000);
        await SaveElsewhere(coins: 300);
        TaskCompletionSource first = new(), second = new();
        line.Saves.Enqueue(first.Task);
        line.Saves.Enqueue(second.Task);
        Gain(1);
        Gain(2);
        PlayUntil(() => line.Saves.IsEmpty);
        first.SetResult();
        PlayUntil(static () => PlayerDataManager.Coin == 300);
        second.SetResult();
        Frames(60);

        Gain(7);

        PlayUntil(static () => PlayerDataManager.lastServerData?.coin == 307);
    }

    /// <summary>
    /// Levels are won on a laptop without a network. Meanwhile the game is open on the computer at home, where its window is only minimized
    /// now and then. The laptop's levels must count.
    /// </summary>
    [Fact]
    public void AWindowThatIsOnlyMinimizedCostsNoLevels()
    {
        const int levels = 3;
        string home = AppFolders.Writable, laptop = Path.Combine(home, "laptop");
        var time = new TestClock { Utc = DateTime.UtcNow };
        var address = StartServer();
        Earn(70, level: 5);
        EndGame();
        Directory.CreateDirectory(laptop);
        foreach (string file in Directory.GetFiles(home)) File.Copy(file, Path.Combine(laptop, Path.GetFileName(file)));
        AppFolders.Use(laptop);
        StartGame(null, static () => PlayerDataManager.isLoginSuccess);
        for (int i = 0; i < levels; i++) Play(static () =>
        {
            PlayerDataManager.LevelClear(PlayerDataManager.Level);
            PlayerDataManager.SaveUserData(uploadServer: true);
        });
        EndGame();

        AppFolders.Use(home);
        StartGame(address, static () => IsLoggedIn);
        PlayerNeeds.Clock = time;
        for (int i = 0; i < levels * 3; i++)
        {
            time.Utc = time.Utc.AddHours(1);
            Play(static () => AppSignals.SetPaused(true));
            Play(static () => AppSignals.SetPaused(false));
        }
        PlayUntil(static () => !PlayerDataManager.IsUploadUnanswered);
        EndGame();

        AppFolders.Use(laptop);
        StartGame(address, static () => IsLoggedIn);
        Assert.Equal(5 + levels, PlayerDataManager.Level);
    }

    [Fact]
    public void AServerThatForgotARunningGameIsToldAgain()
    {
        var address = StartServer();
        StartGame(address, static () => IsLoggedIn);
        (int uid, string? token) = (PlayerDataManager.UserID, NetworkManager.token);
        PlayUntil(static () => VelmoAuth.AuthData != null);
        int signed = 0;
        VelmoAuth.OnAuth += _ => signed++;
        LoseServerFile();
        StartServer(address.Port);

        Gain(70);

        PlayUntil(() => NetworkManager.token != token && PlayerDataManager.lastServerData?.coin == 1070);
        PlayUntil(() => signed == 2);
        Assert.Equal(uid, PlayerDataManager.UserID);
    }

    /// <summary>
    /// The server's data is replaced with a backup while the game is open. Since the backup, the player has spent coins on hammers and chosen
    /// a name. After the next save, the server must know of all this.
    /// </summary>
    [Fact]
    public void ARestoredServerIsToldAllThatItLacks()
    {
        var address = StartServer();
        StartGame(address, static () => IsLoggedIn);
        Upload();
        BackUp();
        Play(static () =>
        {
            PlayerDataManager.ConsumeCoin(900, ConsumeBy.BuyBooster, "", "");
            PlayerDataManager.GainItem(ItemType.BoosterHammer, 3, EarnedBy.PurchaseByCoin, "", "");
            NetworkRequest.RequestSetUserNickname("Rosalind", static () => PlayerDataManager.UserNicknameChangeTemporary("Rosalind"), null, null);
        });
        PlayUntil(static () => PlayerDataManager.NickName == "Rosalind");
        Upload();
        long hammers = PlayerDataManager.GetItemCount(ItemType.BoosterHammer);
        Restore();

        Gain(5);
        PlayUntil(static () => !PlayerDataManager.IsUploadUnanswered && PlayerDataManager.NickName == "Rosalind");

        EndGame();
        foreach (string saved in Directory.GetFiles(AppFolders.Writable, "preferences.json*")) File.Delete(saved);
        StartGame(address, static () => IsLoggedIn);
        Assert.Equal((105, hammers, "Rosalind"),
            (PlayerDataManager.Coin, PlayerDataManager.GetItemCount(ItemType.BoosterHammer), PlayerDataManager.NickName));
    }

    [Fact]
    public void WhatWasWonWithoutALineIsToldOnceItIsBack()
    {
        var address = StartServer();
        StartGame(address, static () => IsLoggedIn);
        StopServer();
        PlayUntil(static () => IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.Offline);
        Gain(70);
        Assert.NotEqual(1070, PlayerDataManager.lastServerData!.coin);

        StartServer(address.Port);

        PlayUntil(static () => PlayerDataManager.lastServerData!.coin == 1070);
    }

    [Fact]
    public void WithoutTheDevicesFileThePlayerIsTheSame()
    {
        var address = StartServer();
        StartGame(address, static () => IsLoggedIn);
        int uid = PlayerDataManager.UserID;
        Gain(70);
        EndGame();
        File.Delete(Path.Combine(AppFolders.Writable, "device.id"));

        StartGame(address, static () => IsLoggedIn);

        Assert.Equal((uid, 1070), (PlayerDataManager.UserID, PlayerDataManager.Coin));
    }

    /// <summary>
    /// The player copies the saved game to a device that uses another server. The game was already started on that device, and
    /// maybe played. The copied game must go on there.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(9)]
    public async Task TheSavedGameGoesOnWhereTheGameWasStartedBefore(int levelThere)
    {
        string here = AppFolders.Writable, there = Path.Combine(here, "there");
        int uid = Earn(70, level: 5);
        string key = DeviceIdHolderWrapper.DeviceId;
        EndGame();
        LoseServerFile();
        AppFolders.Use(there);
        int other = Earn(5, levelThere);
        string otherKey = DeviceIdHolderWrapper.DeviceId;
        EndGame();

        File.Copy(Path.Combine(here, "preferences.json"), Path.Combine(there, "preferences.json"), overwrite: true);
        for (int start = 0; start < 2; start++)
        {
            StartGame(Server!.Address, static () => IsLoggedIn);
            Assert.Equal((uid, 1070, 5, key), (PlayerDataManager.UserID, PlayerDataManager.Coin, PlayerDataManager.Level, DeviceIdHolderWrapper.DeviceId));
            EndGame();
        }

        var (_, record) = await PlainClient.LogIn(Server!.Address.ToString(), File.ReadAllText(Path.Combine(there, "device.id.other")));
        Assert.Equal((other, levelThere, true), ((int)record["uid"]!, (int)record["gid"]!, otherKey != key));
    }

    /// <summary>
    /// The device has lost the saved game, but not its id, and starts offline. Purchases made then must go to the device's player
    /// at the next login, exactly once. Another account must not get them.
    /// </summary>
    [Fact]
    public void WhatWasBoughtBeforeALateLoginIsHadOnceByItsPlayer()
    {
        const int product = 1;
        var address = StartServer();
        StartGame(address, static () => IsLoggedIn);
        int uid = PlayerDataManager.UserID;
        Gain(70);
        PlayUntil(static () => PlayerDataManager.lastServerData!.coin == 1070);
        EndGame();
        foreach (string file in Directory.GetFiles(AppFolders.Writable, "preferences.json*")) File.Delete(file);
        StartGame(null, static () => PlayerDataManager.isLoginSuccess);
        Dues.Keep(new Purchase { shop_id = product });
        Play(Purchase.GrantLeftovers);
        Dues.Keep(new Purchase { shop_id = product });
        Play(() => PlayerDataManager.LevelClear(1));
        int price = (PlayerDataManager.Coin - 1000) * 2;
        Assert.True(price > 0);
        EndGame();

        foreach (string person in new[] { "", "1001", "1002", "1001" })
        {
            Preferences.SetString("SampleNetworkUser", person);
            StartGame(address, static () => IsLoggedIn);
            bool isOther = person == "1002";
            Assert.Equal((!isOther, isOther ? 1000 : 1070 + price, isOther ? 2 : 1),
                (PlayerDataManager.UserID == uid, PlayerDataManager.Coin, PlayerDataManager.Level));
            EndGame();
        }
    }

    [Fact]
    public void TheAlbumOutlivesTheServersFile()
    {
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 5, coin = 1000, user_item_list = [new((int)ItemType.photo_album_ticket, 60)] }));
        var address = StartServer();
        StartGame(address, static () => IsLoggedIn && PlayerDataManager.AlbumList != null);
        for (int i = 0; i < 40; i++) Play(static () => AlbumDraw.Take());
        PlayUntil(static () => Dues.Of<FoundPieces>().Count == 0);
        (string album, int coins) = (Album, PlayerDataManager.Coin);
        EndGame();
        LoseServerFile();

        for (int start = 0; start < 2; start++)
        {
            StartGame(Server?.Address ?? StartServer(), static () => IsLoggedIn && PlayerDataManager.AlbumList != null);
            PlayUntil(static () => Dues.Of<FoundPieces>().Count == 0);
            Assert.Equal((album, coins, null), (Album, PlayerDataManager.Coin, AlbumDraw.TakeJoined()));
            EndGame();
            // The second start has the album from the server alone.
            foreach (string file in Directory.GetFiles(AppFolders.Writable, "preferences.json*")) File.Delete(file);
        }
    }

    /// <summary>Saves the same player from another device, and returns that device's token.</summary>
    async Task<string> SaveElsewhere(int coins)
    {
        string server = Server!.Address.ToString(), device = DeviceIdHolderWrapper.DeviceId;
        var (token, record) = await PlainClient.LogIn(server, device);
        Assert.Equal(200, await PlainClient.Save(server, token, device, coins, (int)record["sync_version"]! + 5));
        return token;
    }

    int Earn(int coins, int level)
    {
        StartGame(Server?.Address ?? StartServer(), static () => IsLoggedIn);
        PlayerDataManager.SetLevel(level);
        Gain(coins);
        PlayUntil(() => PlayerDataManager.lastServerData!.coin == PlayerDataManager.Coin);
        return PlayerDataManager.UserID;
    }

    static string Album => Json.Write(PlayerDataManager.AlbumList!);

    static void Gain(int coins) => Play(() =>
    {
        PlayerDataManager.GainCoin(coins, EarnedBy.Default, "", "");
        PlayerDataManager.SaveUserData(uploadServer: true);
    });
}
