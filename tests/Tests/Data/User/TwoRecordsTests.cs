using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Services;
using Xunit;

namespace Velmorra.Tests.Data.User;

/// <summary>
/// A player has played on two devices, each without knowing of the other's progress. Only one of the two records is kept, but it
/// gets the prizes, gifts and purchases of both, each of them once.
/// </summary>
public class TwoRecordsTests : PlayerTest
{
    const int Prize = 50;

    sealed class Won : IFromOutside
    {
        public int id;
        string IFromOutside.Key => $"won:{id}";
    }

    [Theory]
    [InlineData(10, 20)]
    [InlineData(20, 10)]
    public void APrizeTakenOnEitherIsHadOnce(int version, int serverVersion)
    {
        Start(new() { uid = 7, gid = 5, coin = 1000, sync_version = version });
        Login(offline: true);
        Take(1);
        Take(2);
        Record.sync_version = version;
        server.Set(new() { uid = 7, gid = 5, coin = 2000 + 2 * Prize, sync_version = serverVersion, user_receipt_list = [Receipt(2), Receipt(3)] });

        for (int i = 0; i < 3; i++)
        {
            Login();
            Assert.Equal(3 * Prize, PlayerDataManager.Coin % 1000);
            Assert.Equal(PlayerDataManager.Coin, server.Stored.coin);
        }
        Take(3);
        Restart();
        Assert.Equal(3 * Prize, PlayerDataManager.Coin % 1000);
        Assert.Empty(Dues.Of<UserReceiptData>());
    }

    /// <summary>
    /// To stay small, the record drops the receipts of old gifts. A gift without a receipt must still not be paid again. In the
    /// second case the clock was ahead when the first gift came.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(400)]
    public void OldGiftsAreForgottenAndYetNeverHadAgain(int daysAhead)
    {
        Start(new() { uid = 7, gid = 5, coin = 1 });
        Login(offline: true);
        PlayerDataManager.Sign(new() { key = "shop:1", shop_id = 1 });
        UserData? other = null;
        clock.Utc = clock.Utc.AddDays(daysAhead);
        for (int i = 0; i < 200; i++)
        {
            Take(999 - i);
            if (i == 0) clock.Utc = clock.Utc.AddDays(-daysAhead);
            Take(999 - i);
            if (i % 7 == 0) clock.Utc = clock.Utc.AddHours(1);
            if (i == 165) other = PlayerDataManager.CloneUserData(Record);
        }
        Assert.InRange(Record.user_receipt_list!.Count, 10, 150);
        Assert.Contains(Record.user_receipt_list, static one => one.shop_id == 1);
        other!.sync_version = -1;
        server.Set(other);

        Login();

        Assert.Equal(1 + 200 * Prize, PlayerDataManager.Coin);
    }

    /// <summary>
    /// The record from another device has so many receipts of lives and purchases that the oldest are dropped. The login must still
    /// pay the box of the photo found on this device, and must not hand out a purchase again.
    /// </summary>
    [Fact]
    public void ABoxOutlivesManyLivesAndNoPurchaseComesTwice()
    {
        List<UserReceiptData> lives = [.. Enumerable.Range(0, 200).Select(i => Receipt(i) with { key = $"life:{i}:1" })];
        List<UserReceiptData> purchases = [.. Enumerable.Range(0, 1000).Select(i => Receipt(i) with { key = $"shop:{i}", received = 1000 + i, shop_id = 1 })];
        Start(new() { uid = 7, gid = 5, coin = 1, user_receipt_list = [Receipt(0) with { key = "photo:1", received = 1000 }, .. purchases[..^1]] });
        var kept = PlayerDataManager.CloneUserData(Record) with { sync_version = 70, user_receipt_list = [.. lives, .. purchases] };
        UserReceiptData.Thin(kept.user_receipt_list);
        Assert.InRange(kept.user_receipt_list.Count, 200, 400);
        server.Set(kept);

        Login();

        Assert.Equal((1 + Prize, 0), (PlayerDataManager.Coin, Dues.Of<UserReceiptData>().Count));
    }

    /// <summary>
    /// The player has won level 5 on this device when the server's record replaces the device's. The win moves to the server's
    /// record, unless that record has won level 5 too, or the coins were already paid.
    /// </summary>
    [Theory]
    [InlineData(6, 30, 6, 0)]
    [InlineData(5, 30, 6, 1)]
    [InlineData(5, 0, 5, 0)]
    [InlineData(5, 30, 6, 1, true)]
    public void AWinIsPaidByTheRecordThatHasIt(int serverLevel, int unpaid, int level, int stars, bool wonTwice = false)
    {
        Start(new() { uid = 7, gid = 5, coin = 1, sync_version = 1 });
        Login(offline: true);
        Dues.Keep(new GameEndInfo { level = 5, coinCount = unpaid, isBooked = unpaid == 0, eventCoinCount = { [GameEndInfo.EventType.SeasonPass] = 1 } });
        server.Set(new()
        {
            uid = 7, gid = serverLevel, coin = 1, sync_version = 9,
            user_due_list = wonTwice ? [new(new GameEndInfo { level = 5, coinCount = 20 })] : null,
        });

        Login();

        Assert.Equal((level, stars, stars), (PlayerDataManager.Level, PlayerDataManager.Star, Dues.Of<GameEndInfo>().Count));
    }

    /// <summary>
    /// Two devices have spent the same star on different props. Only one of the two records is kept. The prop in the other record
    /// disappears, and so does the box that came with the prop.
    /// </summary>
    [Fact]
    public void WhatWasBuiltInTheOtherRecordGoesWithIt()
    {
        Start(new() { uid = 7, gid = 5, coin = 1, sync_version = 20, user_episode_list = [new() { prop_id = 1 }] });
        server.Set(new()
        {
            uid = 7, gid = 5, coin = 1, sync_version = 10,
            user_episode_list = [new() { prop_id = 2 }], user_due_list = [new(new DueBox { episode = 1, built = 2 })],
        });
        server.IsOffline = true;
        Login();
        server.IsOffline = false;
        PlayerDataManager.UploadUserData();

        Assert.Equal([1], server.Stored.user_episode_list.Select(static prop => prop.prop_id));
        Assert.Empty(server.Stored.user_due_list!);
    }

    [Theory]
    [InlineData(7)]
    [InlineData(8)]
    public void ALevelThatRunsOnAnotherDeviceCostsNothingHere(int uid)
    {
        Start(new() { uid = 7, gid = 5, coin = 1, sync_version = 4 });
        server.Set(new() { uid = uid, gid = 50, coin = 1, life = 5, sync_version = 70, need_life_reduce_on_start = true });
        Login();
        Restart();
        Assert.Equal((50, 5), (PlayerDataManager.Level, PlayerDataManager.Life));
    }

    [Fact]
    public void AGuestComesBackWhenTheAccountWasDeletedElsewhere()
    {
        Start(new() { gid = 5, coin = 100 });
        Login(offline: true);
        server.Set(new() { uid = 8, gid = 50, coin = 5000, sync_version = 70 });
        Login();
        server.Set(new() { uid = 9 });
        Login(abused: true);
        Assert.Equal((9, 5, 100), (PlayerDataManager.UserID, PlayerDataManager.Level, PlayerDataManager.Coin));
        Assert.Equal(100, server.Stored.coin);
    }

    /// <param name="heard">How many of the guest's saves have reached the server.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void WhoComesBackToTheirAccountFindsWhatTheServerNeverHeardOf(int heard)
    {
        UserData guest = heard == 0 ? new() { uid = 7 } : new() { uid = 7, gid = 5, coin = 100, sync_version = heard - 1 };
        Start(new() { uid = 7, gid = 5, coin = 100, sync_version = 4 });
        Login(offline: true);
        PlayerDataManager.GainCoin(1, EarnedBy.Default, "", "");
        Dues.Keep(new DueBox { episode = 1, built = 2 });
        var account = new UserData { uid = 8, gid = 50, coin = 5000, sync_version = 70 };

        server.Set(account);
        Login();
        Assert.Equal((5000, 0), (PlayerDataManager.Coin, Dues.Of<DueBox>().Count));
        Restart();
        server.Set(guest);
        Login();
        Assert.Equal((101, 1), (PlayerDataManager.Coin, Dues.Of<DueBox>().Count));
        server.Set(account);
        Login();
        Assert.Equal((5000, 50), (PlayerDataManager.Coin, PlayerDataManager.Level));
    }

    /// <summary>
    /// The device remembers for each player which lessons and presents they have had. Earlier versions stored this once for the
    /// whole device. Every player whom the device knew then keeps what was stored.
    /// </summary>
    [Fact]
    public void WhatAGameHasLearnedWaitsForIt()
    {
        string[] all =
        [
            "InitDialog", "InitTutorial", "InitTutorialSkip", "InitFirstCollect", "InitAlbumTutorial", "InitGuildDialog", "InitSeasonTutorial", "GiftTutorial",
            "PreBoosetTutorial", "LearnedLevel", "Popup_PobbleCookie", "WELCOME_BUNDLE_SHOWN", "TeamAnswerAwaited", "episodeInteraction",
        ];
        foreach (string name in all) Preferences.SetInt(name, 7);
        Preferences.SetBool("Chating", false);
        Preferences.SetString("UserData.9", Json.Write(new UserData { uid = 9, gid = 40 }));
        Start(new() { uid = 7, gid = 50, coin = 100, sync_version = 4 });
        PlayerDataManager.IsSeasonPassIntroduced = true;

        Become(new() { uid = 7, gid = 50, coin = 100, sync_version = 4 }, knows: all);
        Become(new() { uid = 8 }, knows: []);
        Preferences.SetInt("LearnedLevel", 3);
        Become(new() { uid = 7, gid = 50, coin = 100, sync_version = 4 }, knows: all);
        Assert.True(PlayerDataManager.IsSeasonPassIntroduced);
        Become(new() { uid = 9, gid = 40 }, knows: all[..11]);
        Become(new() { uid = 8 }, knows: ["LearnedLevel"]);
        Assert.Equal(3, Preferences.GetInt("LearnedLevel"));
        // Player 8 deletes the account, and a new guest begins. What is kept of the other players stays.
        PlayerTraces.Erase();
        Restart();
        Become(new() { uid = 10 }, knows: []);
        Become(new() { uid = 7, gid = 50, coin = 100, sync_version = 4 }, knows: all);

        void Become(UserData player, string[] knows)
        {
            server.Account = $"{player.uid}";
            server.Set(player);
            Login();
            Preferences.Flush();
            Restart();
            Assert.Equal(player.uid, PlayerDataManager.UserID);
            Assert.Equal(knows, all.Where(Preferences.Has));
        }
    }

    /// <summary>
    /// The server has lost its data, and has given the player's account a new number at a login from another device. This device
    /// must recognise the account and keep its progress. Another account (1002) has a game of its own.
    /// </summary>
    [Theory]
    [InlineData("1001", 63)]
    [InlineData("1002", 5)]
    public void AnAccountIsTheSamePlayerUnderAnotherNumber(string account, int level)
    {
        Start(new() { uid = 7, gid = 63, coin = 100, sync_version = 40 });
        server.Account = "1001";
        Login();
        server.Account = account;
        server.Set(new() { uid = 8, gid = 5, coin = 50, sync_version = 9 });

        Login();

        Assert.Equal((8, level, level), (PlayerDataManager.UserID, PlayerDataManager.Level, server.Stored.gid));
    }

    /// <summary>
    /// Dues are earnings that still have to be paid. An older version kept the dues of all players in one place, outside their
    /// records.
    /// </summary>
    [Fact]
    public void DuesOfAnOlderGameArePaid()
    {
        Preferences.SetString("Dues",
            """[{"kind":"DueBox","uid":7,"content":{"episode":1,"built":3}},{"kind":"DueBox","uid":8,"content":{"episode":2,"built":4}}]""");
        Start(new() { uid = 7, gid = 5, coin = 1 });
        Assert.Equal(3, Dues.Of<DueBox>().Single().built);
        Preferences.Flush();
        Restart();
        Assert.Equal(3, Dues.Of<DueBox>().Single().built);
        server.Set(new() { uid = 8, gid = 5, coin = 1 });
        Login();
        Assert.Equal(4, Dues.Of<DueBox>().Single().built);
        Assert.Equal(4, Saved().user_due_list!.Single().Open<DueBox>()!.built);
    }

    static void Take(int id) =>
        PlayerDataManager.Receive(new Won { id = id }, [new() { item_id = (int)ItemType.Coin, reward_count = Prize }], EarnedBy.Default, "", "");

    UserReceiptData Receipt(int id) =>
        new() { key = $"won:{id}", received = new DateTimeOffset(clock.Utc).ToUnixTimeSeconds() - 1_000_000, goods = [new((int)ItemType.Coin, Prize)] };
}
