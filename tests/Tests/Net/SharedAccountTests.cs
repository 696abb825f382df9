using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Shop;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>
/// Two devices have a guest each, and both also log in to one account. The connection is bad, the server is sometimes away, and the
/// program dies. Each of these three players must still have exactly what they bought and were given.
/// </summary>
public sealed class SharedAccountTests : ServerTest
{
    const int Starts = 14, FirstCoins = 1000, Product = 1;

    sealed class Gift : IFromOutside
    {
        public int coins;
        string IFromOutside.Key => $"gift:{coins}";
    }

    /// <summary>
    /// A login reply with a mistake near its end. The game finds the mistake only after it has taken over part of the reply.
    /// </summary>
    const string Stumble = """{"code":200,"data":{"token":"a","user_info":{"uid":10000099,"gid":9,"coin":7,"sync_version":99,"user_due_list":[null]}}}""";

    readonly Dictionary<string, int> owned = [];
    readonly List<string> diary = [];
    string folder = "";
    int account, gifts;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhatComesFromOutsideIsHadOnceByWhomItWasFor(int seed)
    {
        folder = AppFolders.Writable;
        var chance = new Random(seed);
        using var line = new BadLine(StartServer());
        Start("first", isGuest: false, line.Address);
        account = PlayerDataManager.UserID;
        Upload();
        EndGame();

        for (int start = 0; start < Starts; start++)
        {
            string device = chance.Next(2) == 0 ? "A" : "B";
            Start(device, isGuest: chance.Next(3) == 0, chance.Next(3) == 0 ? null : line.Address);
            line.IsBad = chance.Next(2) == 0;
            for (int i = chance.Next(4); i > 0; i--)
            {
                Play(() => Receive(Who(device), chance));
                Frames(chance.Next(20));
            }
            EndGame();
            line.IsBad = false;
        }

        // In the second round, each device has received what the other has saved.
        foreach (bool isLast in new[] { false, true })
            foreach (string device in new[] { "A", "B" })
                foreach (bool isGuest in new[] { true, false })
                {
                    Start(device, isGuest, line.Address);
                    Upload();
                    string who = Who(device);
                    Assert.Equal(isGuest ? device : "account", who);
                    if (isLast) Assert.True(PlayerDataManager.Coin == FirstCoins + owned.GetValueOrDefault(who),
                        $"{who} has {PlayerDataManager.Coin}: {string.Join(", ", diary)}");
                    EndGame();
                }
    }

    /// <summary>
    /// A device has two players: the guest, and the owner of an account. After the server has lost its data, each must get their
    /// own game back, whoever logs in first.
    /// </summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(false, false)]
    public void AServerThatHasLostItsFileLearnsWhoIsWho(bool isGuestFirst, bool isOwn)
    {
        folder = AppFolders.Writable;
        StartServer();
        Visit("first", isGuest: false, coins: 4000);
        var guest = Visit("A", isGuest: true, coins: 10);
        var friend = Visit("A", isGuest: false, coins: 5);
        LoseServerFile();
        IsOwn = isOwn;
        StartServer();

        foreach (bool isGuest in new[] { isGuestFirst, !isGuestFirst, isGuestFirst }) Assert.Equal(isGuest ? guest : friend, Visit("A", isGuest));
        Assert.Equal(isOwn, Visit("first", isGuest: false) == friend);
    }

    /// <summary>
    /// Behind a proxy, a server for many players can't tell who sends a request. So it lets only the device that saved last into an
    /// account. Other devices go on as guests.
    /// </summary>
    [Fact]
    public void OnlyTheDeviceThatSavedLastGetsIntoAnAccount()
    {
        folder = AppFolders.Writable;
        StartServer();
        var owner = Visit("A", isGuest: false, coins: 4000);
        StopServer();
        IsOwn = false;
        StartServer();

        Assert.Equal(owner, Visit("A", isGuest: false));
        var (uid, coins) = Visit("B", isGuest: false, coins: 5);
        Assert.NotEqual(owner.Uid, uid);
        Assert.Equal((uid, coins), Visit("B", isGuest: true));
        Assert.Equal(owner, Visit("A", isGuest: false));
    }

    /// <summary>
    /// The login gets an error or an unreadable reply, and the player must keep the game. Only code 403 means that the account
    /// belongs to somebody else. One of the replies has a time that doesn't exist in its time zone.
    /// </summary>
    [Theory]
    [InlineData("""{"code":403,"msg":"","data":null}""", true)]
    [InlineData("""{"code":400,"msg":"","data":null}""")]
    [InlineData("""{"code":401,"msg":"","data":null}""")]
    [InlineData("""{"code":500,"msg":"","data":null}""")]
    [InlineData("""{"code":503}""")]
    [InlineData("""{"code":200,"data":{}}""")]
    [InlineData("""{"code":200,"data":{"token":"a","user_info":null}}""")]
    [InlineData("""{"code":200,"data":{"token":"a","user_info":{"uid":1,"user_due_list":7}}}""")]
    [InlineData("<html>")]
    [InlineData("""{"code":200,"data":{"token":"a","user_info":{"uid":10000099},"server_time":1774751400,"server_timezone":"Europe/Berlin"}}""")]
    [InlineData(Stumble)]
    public void WhoseAccountGetsNoAnswerGoesOnWithItsGame(string told, bool isRefused = false)
    {
        folder = AppFolders.Writable;
        StartServer();
        var owner = Visit("first", isGuest: false, coins: 4000);
        Assert.NotEqual(owner, Visit("B", isGuest: true));
        Assert.Equal(owner, Visit("B", isGuest: false));
        using var line = new BadLine(Server!.Address);

        line.Logins.Enqueue(told);
        Start("B", isGuest: false, line.Address, () => PlayerDataManager.isLoginSuccess);
        Assert.Equal((isRefused, !isRefused), (Velmorra.Net.NetworkManager.token != null, owner == (PlayerDataManager.UserID, PlayerDataManager.Coin)));
        PlayUntil(static () => IsLoggedIn);
        Assert.Equal(!isRefused, owner == (PlayerDataManager.UserID, PlayerDataManager.Coin));
        EndGame();

        Assert.Equal(owner, Visit("B", isGuest: false));
    }

    /// <summary>
    /// A login fails halfway through the reply. The player's record must stay as it was, and a gift that was due can still be paid.
    /// A guest who has just chosen an account is told of the failure, and stays the guest.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AReplyThatTheGameStumblesOverLeavesAllAsItWas(bool isChosen)
    {
        folder = AppFolders.Writable;
        using var line = new BadLine(StartServer());
        Start("B", isGuest: isChosen, line.Address);
        var player = PlayerDataManager.userData!;
        var (uid, items, gift, hasFailed) = (player.uid, player.user_item_list, new Gift { coins = 5 }, false);
        Play(() => Dues.Keep(gift));
        Upload();
        Log.Written += (text, _, type) => hasFailed |= type == LogType.Exception && text.StartsWith("login", StringComparison.Ordinal);

        line.Logins.Enqueue(Stumble);
        if (isChosen) Play(static () => BackgroundSyncManager.Instance.ReLogin(facebookLogin: true));
        else Play(BackgroundSyncManager.LogInAgain);
        PlayUntil(() => hasFailed);
        Frames(1);
        Assert.Equal((uid, FirstCoins, isChosen), (PlayerDataManager.UserID, PlayerDataManager.Coin, PopupManager.Instance.IsOpendedPopup()));
        Assert.Same(player, PlayerDataManager.userData);
        Assert.Same(items, player.user_item_list);

        Play(() => PlayerDataManager.Receive(gift, [new() { item_id = (int)ItemType.Coin, reward_count = 5 }], EarnedBy.Default, "", ""));
        Upload();
        Assert.Equal((FirstCoins + 5, 0), (PlayerDataManager.Coin, Dues.Of<Gift>().Count));
        Assert.Equal(FirstCoins + 5, Read($"select json_extract(record, '$.coin') from player where uid = {uid}"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnAccountThatTheServerHasLostKeepsItsGame(bool isOwn)
    {
        folder = AppFolders.Writable;
        StartServer();
        Visit("first", isGuest: false);
        var guest = Visit("A", isGuest: true, coins: 10);
        var friend = Visit("A", isGuest: false, coins: 5);
        IsOwn = isOwn;
        Write("delete from linked_account");

        foreach (bool isGuest in new[] { false, true, false }) Assert.Equal(isGuest ? guest : friend, Visit("A", isGuest));
    }

    (int Uid, int Coins) Visit(string device, bool isGuest, int coins = 0)
    {
        Start(device, isGuest, Server!.Address);
        PlayerDataManager.GainCoin(coins, EarnedBy.Default, "", "");
        Upload();
        var player = (PlayerDataManager.UserID, PlayerDataManager.Coin);
        EndGame();
        return player;
    }

    string Who(string device) => PlayerDataManager.UserID == account ? "account" : device;

    void Start(string device, bool isGuest, Uri? server, Func<bool>? until = null)
    {
        AppFolders.Use(Path.Combine(folder, device));
        Preferences.Reset();
        if (isGuest) Preferences.Delete("SampleNetworkUser");
        else Preferences.SetString("SampleNetworkUser", "1003");
        StartGame(server, until ?? (() => server == null ? PlayerDataManager.isLoginSuccess : IsLoggedIn));
        diary.Add($"{device} starts {(server == null ? "offline" : "online")} as {Who(device)}");
    }

    /// <summary>Gives the player a gift, or a paid product that is handed out now or after the next start.</summary>
    void Receive(string who, Random chance)
    {
        int coins = ++gifts;
        if (chance.Next(3) > 0)
            PlayerDataManager.Receive(new Gift { coins = coins }, [new() { item_id = (int)ItemType.Coin, reward_count = coins }], EarnedBy.Default, "", "");
        else
        {
            Dues.Keep(new Purchase { shop_id = Product });
            coins = Purchase.Goods(SpecDataManager.Instance.GetShopData(Product)!).Find(static one => one.item_id == (int)ItemType.Coin)!.reward_count;
        }
        PlayerDataManager.SaveUserData(uploadServer: chance.Next(2) == 0);
        if (chance.Next(2) == 0) Purchase.GrantLeftovers();
        owned[who] = owned.GetValueOrDefault(who) + coins;
        diary.Add($"{who} gets {coins}");
    }
}
