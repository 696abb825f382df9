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
    /// The record forgets the receipts of old gifts, so that it doesn't grow without end, but keeps those of purchases. In the
    /// second case the first gift was dated by a clock that was ahead.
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
    /// The other device's record has had so many lives from teammates and so many purchases that it no longer has a receipt for
    /// each. The photo's box that was opened on this device is still paid, and no purchase is handed out twice.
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
    /// The device still has to pay what a won level has earned when the server's record replaces its own. The server's record gets
    /// it, unless it has won the level too (it is at level 6), or the coins were already paid to the replaced record (none are
    /// unpaid).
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
    /// Two devices have spent the same star on different props. Only one record is kept: the other one's prop disappears, and so
    /// does the box that came with it.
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
    /// A device remembers for each player which lessons and presents they have had, whether they know the pass, and which lamps are
    /// lit. Earlier versions remembered this once for all players of the device: each of those players goes on with the lessons
    /// stored then.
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

    /// <summary>The server has lost its file, and a new device was the first to log in to the account again.</summary>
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
    /// An older version kept the dues, which are earnings still to be paid, of all players in one place, apart from their records.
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
