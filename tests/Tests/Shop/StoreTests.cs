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

    /// <summary>A player with 100 coins; the pack holds 500 and three hammers.</summary>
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

    /// <summary>What awaits goes on in the main thread only if it began there.</summary>
    static void InGame(Action action)
    {
        MainThread.Post(action);
        Frames(4);
    }

    static (int, long, int?, int?) Owned() => (PlayerDataManager.Coin, PlayerDataManager.GetItemCount(ItemType.BoosterHammer),
        PlayerDataManager.GetShopGoodsData(1)?.purchase_count, LocalUserDataManager.GetShopPurchaseData(1)?.purchaseCount);

    /// <summary>The program dies while the store asks, while the goods are handed out, and after that.</summary>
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

    /// <summary>The sheet opens below the pointer.</summary>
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

    /// <summary>It was paid for just before the program died.</summary>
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
