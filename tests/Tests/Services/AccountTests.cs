using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.Tests.Net;
using Velmorra.UI;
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
        // An earlier server kept the accounts in another table.
        Write("insert into account select id, uid from linked_account; delete from linked_account");
        AppFolders.Use(second);
        StartGame(address, () => IsLoggedIn);
        Assert.NotEqual(uid, PlayerDataManager.UserID);
        Link();

        PlayUntil(() => PlayerDataManager.UserID == uid);
        Assert.Equal(1070, PlayerDataManager.Coin);
    }

    /// <summary>
    /// There are two kinds of accounts, and the same id may exist in both. A player with one account can add an account of the
    /// other kind. Either account then leads to the same player.
    /// </summary>
    [Fact]
    public void ASecondKindOfAccountJoinsThePlayerOfTheFirst()
    {
        var address = StartServer();
        string folder = AppFolders.Writable;
        int first = Begin("first");
        Link();
        EndGame();
        int stranger = Begin("third");
        SignIn("1003");
        Assert.Equal(stranger, PlayerDataManager.UserID);
        EndGame();

        int guest = Begin("second");
        Link();
        PlayUntil(() => PlayerDataManager.UserID == first);
        SignIn("1001");
        Assert.Equal(first, PlayerDataManager.UserID);
        Preferences.Delete("SampleNetworkUser");
        Preferences.Flush();
        EndGame();
        Assert.Equal(first, Begin("second"));
        SignIn("1003");
        Assert.Equal(stranger, PlayerDataManager.UserID);
        PlayerDataManager.SetAppleUserId("");
        EndGame();
        Assert.Equal(guest, Begin("second"));

        int Begin(string device)
        {
            AppFolders.Use(Path.Combine(folder, device));
            StartGame(address, () => IsLoggedIn);
            return PlayerDataManager.UserID;
        }
    }

    /// <summary>
    /// Two accounts are used on one computer, one after the other. The first takes over the guest's game, and later each finds its
    /// own, in whatever order they come.
    /// </summary>
    [Theory]
    [InlineData(true, "1001", "1002", "")]
    [InlineData(true, "1002", "1001", "")]
    [InlineData(false, "1002", "", "1001")]
    [InlineData(true, "1002", "", "1001")]
    public void EachAccountOfAComputerHasAGameOfItsOwn(bool losesServerFile, params string[] order)
    {
        var address = StartServer();
        StartGame(address, () => IsLoggedIn);
        int first = Earn(70);
        Link("1001");
        Assert.Equal(first, Earn(5));
        PlayerDataManager.IsSetChangeName();
        LogOut();
        Link("1002");
        int second = Earn(3);
        Assert.Equal(("Tomas", 1003, false), (PlayerDataManager.NickName, PlayerDataManager.Coin, PlayerDataManager.IsGetChangeName()));
        LogOut();
        EndGame();
        LoseFile();

        foreach (string id in order)
        {
            Preferences.SetString("SampleNetworkUser", id);
            StartGame(address, () => IsLoggedIn);
            Assert.Equal(id == "1002" ? (second, 1003) : (first, 1075), (PlayerDataManager.UserID, PlayerDataManager.Coin));
            if (id == order[^1] && id == "1001")
            {
                Ask("user/deleteUser", []);
                Play(PlayerTraces.Erase);
            }
            EndGame();
        }
        LoseFile();
        Preferences.SetString("SampleNetworkUser", "1002");
        StartGame(address, () => IsLoggedIn);
        Assert.Equal((second, 1003), (PlayerDataManager.UserID, PlayerDataManager.Coin));

        void LoseFile()
        {
            if (!losesServerFile) return;
            LoseServerFile();
            StartServer(address.Port);
        }
    }

    /// <summary>The game goes on even if the server asks for a new login.</summary>
    [Fact]
    public void AfterALogoutTheGameGoesOnUntilTheNextStart()
    {
        var address = StartServer();
        StartGame(address, () => IsLoggedIn);
        int first = Earn(70);
        Link("1001");
        LogOut();
        Link("1002");
        int second = Earn(3);
        LogOut();
        Write("delete from session");
        PlayUntil(static () => IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.NetVerified);
        Play(static () => PlayerDataManager.GainCoin(4, EarnedBy.Default, "", ""));
        for (int i = 0; i < 300; i++) Play(static () => Thread.Sleep(3));
        Assert.Equal((second, 1007), (PlayerDataManager.UserID, PlayerDataManager.Coin));
        Preferences.Delete("SampleNetworkUser");
        Preferences.Flush();
        EndGame();

        StartGame(address, () => IsLoggedIn);
        Assert.Equal((first, 1070), (PlayerDataManager.UserID, PlayerDataManager.Coin));
    }

    /// <summary>
    /// The first player logs out of one account, but stays signed in with an account of the other kind. Whoever then logs in to a
    /// different account must get a game of their own.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ASecondAccountOfOneKindIsSomebodyElses(bool isFirstAnswerLost)
    {
        StartGame(StartServer(), () => IsLoggedIn);
        PlayerDataManager.SetLevel(5);
        int first = Earn(70);
        Link("1001");
        SignIn("1001");
        Assert.Equal((first, false), (PlayerDataManager.UserID, PlayerDataManager.hasChangedGame));
        LogOut();
        if (isFirstAnswerLost)
        {
            EndGame();
            Preferences.Delete("SampleNetworkUser");
            PlayerDataManager.SetAppleUserId("");
            StartGame(Server!.Address, () => IsLoggedIn);
            await PlainClient.Post(Server.Address.ToString(), "user/login",
                $$"""{"device_id":"{{DeviceIdHolderWrapper.DeviceId}}","auth_platform":"facebook","auth_id":"1002"}""");
        }
        Link("1002");
        Assert.Equal((false, 1000, true), (PlayerDataManager.UserID == first, PlayerDataManager.Coin, PlayerDataManager.hasChangedGame));
    }

    /// <summary>On an earlier server all accounts of a computer shared one game.</summary>
    [Fact]
    public void AccountsThatShareAGameGoOnWithIt()
    {
        var address = StartServer();
        StartGame(address, () => IsLoggedIn);
        Link("1001");
        int uid = Earn(70);
        EndGame();
        Write($"insert into linked_account values ('facebook', '1002', {uid})");

        foreach (string id in new[] { "1002", "1001", "lost", "1001", "1002", "" })
        {
            if (id == "lost")
            {
                LoseServerFile();
                StartServer(address.Port);
                continue;
            }
            Preferences.SetString("SampleNetworkUser", id);
            StartGame(address, () => IsLoggedIn);
            Assert.Equal((uid, 1070), (PlayerDataManager.UserID, PlayerDataManager.Coin));
            EndGame();
        }
    }

    /// <summary>
    /// Both kinds of account must lead back to the player, even if a new device logs in before the old device, which still has the
    /// game.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BothKindsOfAccountComeBackWhenTheServerHasLostItsFile(bool isNewDeviceFirst)
    {
        string folder = AppFolders.Writable;
        var address = StartServer();
        Begin("old");
        Link("1001");
        SignIn("1001");
        Earn(70);
        EndGame();
        LoseServerFile();
        StartServer(address.Port);
        if (isNewDeviceFirst) Visit("new");
        Assert.Equal(1070, Visit("old"));
        Assert.Equal(1070, Visit("new"));

        int Visit(string device)
        {
            Begin(device, "1001");
            Upload();
            int coins = PlayerDataManager.Coin;
            EndGame();
            return coins;
        }

        void Begin(string device, string account = "")
        {
            AppFolders.Use(Path.Combine(folder, device));
            Preferences.SetString("SampleNetworkUser", account);
            StartGame(address, () => IsLoggedIn);
        }
    }

    /// <summary>
    /// The player adds a second account, but the server can't be reached, or the program dies before the login. After logging out
    /// of the first account, the player must still have the game.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASignInThatNeverCameAboutBeginsNoGame(bool isAnswered)
    {
        var address = StartServer();
        StartGame(address, () => IsLoggedIn);
        int uid = Earn(70);
        Link();
        StopServer();
        Play(() => PlayerDataManager.SetAppleUserId("1001"));
        if (isAnswered)
        {
            Play(PopupSettings.OnCompleteAppleSignIn);
            PlayUntil(() => PopupManager.Instance.GetCurrentPopupType() == E_Popup.PopupFacebookLogInFailed);
        }
        LogOut();
        Preferences.Flush();
        EndGame();

        StartServer(address.Port);
        StartGame(address, () => IsLoggedIn);

        Assert.Equal((uid, 1070, false), (PlayerDataManager.UserID, PlayerDataManager.Coin, PlayerDataManager.GetAppleUserId() != ""));
    }

    /// <summary>The player has chosen an account, and waits for the login.</summary>
    [Fact]
    public void WithoutAServerTheGameSaysThatTheLoginFailed()
    {
        StartGame(StartServer(), () => IsLoggedIn);
        StopServer();
        Play(() => BackgroundSyncManager.Instance.ReLogin(facebookLogin: true));
        PlayUntil(() => PopupManager.Instance.GetCurrentPopupType() == E_Popup.PopupFacebookLogInFailed && !Loading.Instance.IsLoading());
    }

    [Fact]
    public void ADamagedProfilePictureIsFetchedAgain()
    {
        string file = Path.Combine(AppFolders.Writable, "fb_profile", "1003.jpg");
        var image = Enter(new RawImage());
        Show();
        byte[] whole = File.ReadAllBytes(file);
        foreach (byte[] damaged in new[] { [], whole[..^200] })
        {
            File.WriteAllBytes(file, damaged);
            Show();
            Assert.Equal(whole, File.ReadAllBytes(file));
        }

        void Show()
        {
            image.Texture = null;
            MainThread.Post(() => FacebookManager.Instance.SetProfileImage("1003", 90, 90, image).Forget());
            PlayUntil(() => image.Texture != null);
        }
    }

    [Fact]
    public void WhoLogsOutWhileThePictureIsFetchedHasNone()
    {
        Preferences.SetString("SampleNetworkUser", "1003");
        Play(FacebookManager.Instance.CallFBInit);
        Preferences.SetString("UserData", "{}");
        PlayerDataManager.LoadLocalData();
        var frame = MyPhotoFrame.Build(new(Look.Body));
        var picture = frame.GetDown<RawImage>()!;

        Play(() => Enter(frame));
        LogOut();
        Play(() => PlayerDataManager.PlayEvent(PlayerDataManager.EventType.FacebookLoginChanged));

        PlayUntil(static () => File.Exists(Path.Combine(AppFolders.Writable, "fb_profile", "1003.jpg")));
        for (int i = 0; i < 50; i++) Play(static () => Thread.Sleep(2));
        Assert.Null(picture.Texture);
    }

    [Fact]
    public void APicturesAddressHoldsTheTokenOfWhoIsLoggedIn()
    {
        var manager = FacebookManager.Instance;
        Preferences.SetString("SampleNetworkUser", "1003");
        Play(manager.CallFBInit);
        Assert.NotNull(FacebookManager.CurrentAccessToken);
        string[] addresses = [manager.GetPictureURL("42", 90, 90), manager.GetPictureURL("42", type: "square")];
        Assert.Equal($"42/picture?g&width=90&height=90&access_token={FacebookManager.CurrentAccessToken}",
            addresses[0][addresses[0].IndexOf("42", StringComparison.Ordinal)..]);
        Assert.EndsWith($"/42/picture?g&type=square&access_token={FacebookManager.CurrentAccessToken}", addresses[1]);
        Assert.Equal((true, false), (manager.permissionUserFriends, manager.permissionPublishActions));

        manager.CallFBLogout();
        Assert.Null(FacebookManager.CurrentAccessToken);
        Assert.False(manager.permissionUserFriends);
    }

    /// <summary>Signs in with the second kind of account. The platform first reports a failure, then a success with this id.</summary>
    static void SignIn(string id)
    {
        var settings = (PopupSettings)PopupManager.Instance.Open(E_Popup.PopupSettings_Full);
        string? before = NetworkManager.token;
        Play(() => settings.OnLogin(new(PlayerDataManager.AppleSignInState.NotFound, "1002", "No")));
        Play(() => settings.OnLogin(new(PlayerDataManager.AppleSignInState.Authorized, id, null)));
        Scenes.Load("Empty");
        PlayUntil(() => NetworkManager.token != before);
    }

    static int Earn(int coins)
    {
        PlayerDataManager.GainCoin(coins, EarnedBy.Default, "", "");
        Upload();
        return PlayerDataManager.UserID;
    }

    static void LogOut() => Play(FacebookManager.Instance.CallFBLogout);

    /// <summary>Logs in to the first kind of account, as the settings do once the player has chosen one.</summary>
    static void Link(string id = "1003")
    {
        Preferences.SetString("SampleNetworkUser", id);
        FacebookManager.Instance.CallFBInit();
        PlayUntil(() => FacebookManager.IsLoggedIn);
        string? before = NetworkManager.token;
        MainThread.Post(() => BackgroundSyncManager.Instance.ReLogin(facebookLogin: true));
        // The game switches to another player only outside levels, so this changes to an empty scene.
        Scenes.Load("Empty");
        PlayUntil(() => NetworkManager.token != before);
    }
}
