using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.Shop;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Shop;

public sealed class StoreTests : PlayerTest
{
    readonly List<string> heard = [];

    static string Disk => Path.Combine(AppFolders.Writable, "preferences.json");

    /// <summary>Opens the store for a player with 100 coins. The pack that it sells holds 500 coins and three hammers.</summary>
    void Open()
    {
        Load(("shop", """[{"id":1,"item_bundle":"velmorra.coin_package_1","reward_group_id":201,"price":4.99,"is_open":1}]"""),
            ("reward", """[{"group_id":201,"item_id":2,"reward_count":500},{"group_id":201,"item_id":7,"reward_count":3}]"""));
        Start(new() { uid = 7, gid = 2, coin = 100 });
        Login(offline: true);
        EndFrame();
        ShopStart.Fill();
        ShopStart.Store.Purchased += sale => heard.Add($"{sale.Product} at {sale.Place}");
    }

    void Buy(InAppID product = InAppID.CoinPackage1) => InGame(() => ShopStart.Store.Buy(product, "here",
        () => heard.Add($"bought with {PlayerDataManager.Coin}"), () => heard.Add("failed")));

    static void Press(int row) => InGame(() => Scenes.Persistent.GetAll<Button>().FindAll(button => button.IsRunning)[row].Click());

    /// <summary>Runs this on the game's thread, so that what it awaits goes on there too.</summary>
    static void InGame(Action action)
    {
        MainThread.Post(action);
        Frames(4);
    }

    static (int, long, int?, int?) Owned() => (PlayerDataManager.Coin, PlayerDataManager.GetItemCount(ItemType.BoosterHammer),
        PlayerDataManager.GetShopGoodsData(1)?.purchase_count, LocalUserDataManager.GetShopPurchaseData(1)?.purchaseCount);

    /// <summary>The program dies while the store asks the player, while the goods are handed out, and after that.</summary>
    [Fact]
    public void WheneverTheProgramDiesWhatWasBoughtIsThereOnce()
    {
        var disks = new List<string>();
        void Look() => disks.Add(File.ReadAllText(Disk));
        Open();
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.CoinChanged, Look);
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.ItemChanged, Look);
        ShopStart.Store.Purchased += _ => Look();
        Buy();
        Look();
        Press(0);
        EndFrame();
        Look();

        Assert.Equal(5, disks.Count);
        for (int i = 0; i < disks.Count; i++)
        {
            File.WriteAllText(Disk, disks[i]);
            for (int start = 0; start < 2; start++)
            {
                Restart();
                LocalUserDataManager.LoadLocalUserData();
                Login(offline: true);
                Purchase.GrantLeftovers();
                Assert.Equal(i == 0 ? (100, 0, null, null) : (600, 3, 1, 1), Owned());
                Assert.Empty(Dues.Of<Purchase>());
            }
        }
    }

    /// <summary>The store's question opens below the pointer, where the second click mustn't answer it.</summary>
    [Fact]
    public void ADoubleClickOnAPriceBuysNothingYet()
    {
        Open();
        Buy();
        var take = Scenes.Persistent.GetAll<Button>().Find(static button => button.IsRunning)!.ToScreen(default);
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal((100, 0, null, null), Owned());
            InputQueue.Press(take.X, take.Y);
            Frames(2);
            InputQueue.Release(take.X, take.Y);
            Frames(60);
        }
        Assert.Equal((600, 3, 1, 1), Owned());
    }

    /// <summary>The pass was paid for just before the program died.</summary>
    [Fact]
    public void ThePassComesWithTheNextStart()
    {
        Load(("shop", """[{"id":12,"item_bundle":"velmorra.vip_pass","price":9.99}]"""));
        Start(new() { uid = 7, gid = 40, life = 1 });
        Login(offline: true);
        ShopStart.Fill();
        Dues.Keep(new Purchase { shop_id = 12, extras = [new() { item_id = (int)ItemType.LifeUnlimitedSec, reward_count = 1800 }] });
        PlayerDataManager.SaveUserData(uploadServer: false);
        for (int start = 0; start < 2; start++)
        {
            Restart();
            Login(offline: true);
            Purchase.GrantLeftovers();

            Assert.Equal((true, 8, 1800), (PlayerDataManager.IsSeasonPass, PlayerDataManager.Life, PlayerDataManager.RemainUnlimitedLifeSecond));
            Assert.Equal(1, PlayerDataManager.GetSeasonPassData(0).Find(static gift => gift.is_season_pass == 1)?.is_reward);
        }
    }

    /// <summary>
    /// The pass is bought while the clock is months behind. It must last for the month in which the clock is right again, also on a
    /// second device.
    /// </summary>
    [Theory]
    [InlineData(-651, 0)]
    [InlineData(-651, 1)]
    [InlineData(-1, 0)]
    [InlineData(-1, 1)]
    public void APassBoughtOnASlowClockIsOfTheMonthInWhichItIsRightAgain(int behind, int later)
    {
        OpenPass();
        var second = PlayerDataManager.CloneUserData(Record);
        Begin(behind);
        BuyPass();
        Assert.True(PlayerDataManager.IsSeasonPass);
        var early = PlayerDataManager.CloneUserData(Record);

        Begin(later - behind);

        Assert.True(PlayerDataManager.IsSeasonPass);
        foreach (var known in new[] { early, PlayerDataManager.CloneUserData(Record) })
        {
            BeginOn(second, known);
            Assert.True(PlayerDataManager.IsSeasonPass);
        }
        Begin(1);
        Assert.False(PlayerDataManager.IsSeasonPass);
    }

    /// <summary>
    /// The pass was bought while the clock was two days behind, and its receipt says so. Once the clock is right, the receipt must
    /// be corrected on the server too. Otherwise another device would move the pass to a later month.
    /// </summary>
    [Fact]
    public void APassStaysInItsMonthOnceTheClockIsRight()
    {
        OpenPass();
        Begin(months: 0, days: -2);
        BuyPass();
        var known = PlayerDataManager.CloneUserData(Record).user_receipt_list!;

        Begin(months: 0, days: 2);

        Assert.Equal(0, Assert.Single(PlayerDataManager.GetChangedList(known, Record.user_receipt_list!)).latest);
    }

    /// <summary>
    /// The clock was far ahead once, so the right time now looks as if the clock were behind. A pass that is bought now must still
    /// end with its month.
    /// </summary>
    [Fact]
    public void AClockThatWasOnceAheadMakesNoPassLonger()
    {
        OpenPass();
        var second = PlayerDataManager.CloneUserData(Record);
        Begin(40);
        Begin(-40);
        BuyPass();
        Begin(0);
        Assert.True(PlayerDataManager.IsSeasonPass);
        var bought = PlayerDataManager.CloneUserData(Record);

        Begin(1);

        Assert.False(PlayerDataManager.IsSeasonPass);
        BeginOn(second, bought);
        Assert.False(PlayerDataManager.IsSeasonPass);
    }

    void OpenPass()
    {
        Load(("shop", """[{"id":12,"item_bundle":"velmorra.vip_pass","price":9.99}]"""), ("season_pass", """[{"id":0},{"id":1,"goal_value":10}]"""));
        Start(new() { uid = 7, gid = 40, life = 1 });
        Login(offline: true);
        ShopStart.Fill();
        PlayerDataManager.IsResetSeasonData();
    }

    static void BuyPass()
    {
        Dues.Keep(new Purchase { shop_id = 12 });
        Purchase.GrantLeftovers();
    }

    /// <summary>Ends the game and starts it again, so much later.</summary>
    void Begin(int months, int days = 0)
    {
        AppSignals.RaiseQuit();
        clock.Utc = clock.Utc.AddMonths(months).AddDays(days);
        Restart();
        Login(offline: true);
        ComeHome();
    }

    /// <summary>Starts the game on a second device, which has played on. The server has the record of the first device.</summary>
    void BeginOn(UserData device, UserData first)
    {
        server.Set(first with { sync_version = 1 });
        Preferences.SetString("UserData", Json.Write(device with { sync_version = 50 }));
        Preferences.Flush();
        Restart();
        Login();
        ComeHome();
    }

    static void ComeHome()
    {
        Purchase.GrantLeftovers();
        if (PlayerDataManager.IsResetSeasonData()) PlayerDataManager.CompleteSeasonPassPayout();
    }

    [Fact]
    public void EachPurchaseEndsInOneCall()
    {
        Open();
        Buy();
        Buy();
        Press(0);
        Assert.Equal(["failed", "bought with 600", "CoinPackage1 at here"], heard);
        Assert.Equal((1, 4.99f), (AppEventDataManager.appEventUserData.pay_count, AppEventDataManager.appEventUserData.pay_amount));

        heard.Clear();
        Buy();
        Press(1);
        Buy();
        InGame(() => SystemDialog.GoBack());
        Buy(InAppID.Coin_1);
        Assert.Equal(["failed", "failed", "failed"], heard);
        Assert.Equal((600, 3, 1, 1), Owned());
    }
}
