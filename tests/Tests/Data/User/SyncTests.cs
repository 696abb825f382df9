/*
 * Checks how the device's record and the server's are merged at login, and what uploads carry
 * between logins. Login hands the server's reply to PlayerDataManager, which picks the record to
 * keep by player and version, and then uploads. The fake server stores a save at once, but can
 * hold back its answer until Deliver is called, or be offline. Between answers, the game compares
 * its record with the last one that the server confirmed, so many tests are about which answer may
 * change that copy. StartOnline and Upload are the usual first steps.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Xunit;

namespace Velmorra.Tests.Data.User;

/// <summary>How the record on the device and the one on the server become one.</summary>
public class SyncTests : PlayerTest
{
    /// <summary>
    /// Coins of the device's record and of the server's, so that the coins show which record won.
    /// </summary>
    const int Here = 11, There = 22;

    /// <summary>
    /// For the same player the device wins a tie at version 10 and loses to 11. An abused login
    /// takes the server's record even at a tie. Another player's record loses whatever its version,
    /// and so does one without a player, 10 against 1.
    /// </summary>
    [Theory]
    [InlineData(7, 10, 7, 10, false, Here)]
    [InlineData(7, 10, 7, 11, false, There)]
    [InlineData(7, 10, 7, 10, true, There)]
    [InlineData(8, 10, 7, 1, false, There)]
    [InlineData(0, 10, 7, 1, false, There)]
    public void TheHigherVersionOfOnePlayerWins(int uid, int version, int serverUid, int serverVersion, bool abused, int coins)
    {
        server.Set(new() { uid = serverUid, nickname = "Mila", gid = 5, coin = There, sync_version = serverVersion });
        Start(new() { uid = uid, gid = 5, coin = Here, sync_version = version });

        Login(abused: abused);

        Assert.Equal((coins, serverUid, "Mila", serverUid), (PlayerDataManager.Coin, PlayerDataManager.UserID, PlayerDataManager.NickName, server.User));
        // Where the device won, the upload that follows the login has brought its coins to the
        // server.
        Assert.Equal(coins, server.Stored.coin);
    }

    /// <summary>
    /// The player had a streak, and a pass that seemed to lie in the future. Both are over, and mustn't come back on another device.
    /// </summary>
    [Fact]
    public void WhatIsZeroAgainIsZeroOnTheServerToo()
    {
        // Version 3 loses to the device's 4, so the zeros of the device must be uploaded as
        // changes and not be taken for missing values.
        server.Set(new() { uid = 7, gid = 5, gifts_at_stake = 3, season_pass_seen = 24324, sync_version = 3 });
        Start(new() { uid = 7, gid = 5, sync_version = 4 });

        Login();

        Assert.Equal((0, 0), (server.Stored.gifts_at_stake, server.Stored.season_pass_seen));
    }

    /// <summary>
    /// The device's record has no player yet, but the server's is still at level 1, so the device's
    /// level 6 is kept. An abused login gives that up for level 1. In both cases one save follows
    /// and takes the version from 3 to 4.
    /// </summary>
    [Theory]
    [InlineData(false, 6)]
    [InlineData(true, 1)]
    public void ProgressMadeBeforeTheFirstLoginIsKept(bool abused, int level)
    {
        server.Set(new() { uid = 7, sync_version = 3 });
        Start();
        Login(offline: true);
        PlayerDataManager.LevelClear(5);

        Login(abused: abused);

        Assert.Equal((level, level, 4), (PlayerDataManager.Level, server.Stored.gid, server.Stored.sync_version));
    }

    [Theory]
    [InlineData(7, true)]
    [InlineData(8, false)]
    public void ContestsAndTheirRewardsStayWithTheirPlayer(int nextUid, bool stay)
    {
        Start(new() { uid = 7, gid = 2 });
        PlayerDataManager.LoginSuccess(new() { uid = 7, gid = 2 },
            new() { user_talent_show = new() { year = 2026 }, not_reward_ranking_list = [new()] },
            new() { not_reward_ranking_list = [new()] }, isAbused: false);
        PlayerDataManager.globalRank = new();

        // Brings no contests at all. For the same player the earlier ones must survive that, and
        // for another player all of them must go.
        PlayerDataManager.LoginSuccess(new() { uid = nextUid, gid = 2 }, null, null, isAbused: false);

        object?[] kept = [PlayerDataManager.talentEventData, PlayerDataManager.RewardAbleTalentEventData, PlayerDataManager.RewardAbleLeagueEventData,
            PlayerDataManager.globalRank];
        Assert.All(kept, one => Assert.Equal(stay, one != null));
    }

    /// <summary>
    /// Both versions are the default, so the device's record is kept. The stage, the collection and
    /// the attendance still come from the server, and the attendance is also carried into
    /// LocalUserDataManager, whose last date is the latest stamp, 70.
    /// </summary>
    [Fact]
    public void AKeptRecordStillTakesWhatOnlyTheServerKnows()
    {
        Load(("attendance_reward", """[{"id":1,"day_count":5}]"""));
        server.Set(new()
        {
            uid = 7, stage = "stg",
            user_collect_list = [new() { mission_value = 8 }],
            attendance_info = [new(1, 3, 1, 50), new(1, 5, 1, 60), new(1, 5, 2, 70)],
        });
        // Without this the game would treat a record marked "stg" as foreign and drop it.
        server.IsStaging = true;
        Start(new() { uid = 7, gid = 2 });

        Login();

        Assert.Equal(("stg", 8, 3), (Record.stage, Record.user_collect_list[0].mission_value, Record.attendance_info.Count));
        Assert.Equal((1, 70), (LocalUserDataManager.GetAttendanceDayCount(),
            new DateTimeOffset(LocalUserDataManager.GetLastAttendanceDateTime()).ToUnixTimeSeconds()));
    }

    /// <summary>
    /// The device has played offline for weeks when parts of its record are damaged. At the next login, the damaged parts must come
    /// from the server. In the last case the server's record is newer, and replaces the whole record.
    /// </summary>
    [Theory]
    [InlineData("\"uid\":7", 40, 4030, 63, 5, 2)]
    [InlineData("\"uid\":[7]", 40, 4030, 63, 5, 2)]
    [InlineData("\"uid\":7", 8, 4000, 50, 5, 9)]
    public void WhatCouldntBeReadOfTheDevicesRecordComesFromTheServers(string uid, int version, int coins, int level, int hammers, int bombs)
    {
        // Version 20 lies between the cases' 40 and 8. With 40 the device's record stands, and
        // only its unreadable coins and hammers are filled in from here. With 8 this whole record
        // wins, and the 30 coins earned offline are gone.
        server.Set(new()
        {
            uid = 7, gid = 50, coin = 4000, sync_version = 20,
            user_item_list = [new((int)ItemType.BoosterHammer, 5), new((int)ItemType.BoosterHBomb, 9)],
            user_episode_list = [new() { prop_id = 1 }, new() { prop_id = 2 }],
        });
        // Three braces in a row are one literal brace followed by an interpolated value, because
        // the string starts with two dollar signs.
        Preferences.SetString("UserData", $$"""
            {{{uid}},"gid":63,"coin":"4,000","sync_version":{{version}},"user_item_list":[{"item_id":7,"item_value":"x"},{"item_id":8,"item_value":2}],
            "user_episode_list":[{"prop_id":1},null,{"prop_id":3}]}
            """);
        server.IsOffline = true;
        Start();
        Login(offline: true);
        // The coins couldn't be read, so these 30 are earned on top of an unknown sum. The game
        // must remember that through the save and the restart, to reach 4000 + 30 at the login.
        PlayerDataManager.GainCoin(30, EarnedBy.Default, "", "");
        EndFrame();
        Restart();
        server.IsOffline = false;

        // The second login shows that the repair happens once: the 30 coins aren't added again.
        for (int i = 0; i < 2; i++)
        {
            Login();
            Assert.Equal((coins, level, hammers, bombs),
                (PlayerDataManager.Coin, PlayerDataManager.Level,
                PlayerDataManager.GetItemCount(ItemType.BoosterHammer), PlayerDataManager.GetItemCount(ItemType.BoosterHBomb)));
            // The device's list had a null in it, so the server's prop 2 joins props 1 and 3. If
            // the server's record won, its own two props are all there is.
            Assert.Equal(level == 63 ? [1, 2, 3] : [1, 2], Record.user_episode_list.Select(static prop => prop.prop_id).Order());
            Assert.Equal((coins, level), (server.Stored.coin, server.Stored.gid));
        }
    }

    /// <summary>
    /// One name in the device's record is misspelt or appears twice, so its value can't be read. After the login, the device and
    /// the server must both have the value again. The player must still be owed one box.
    /// </summary>
    [Theory]
    [InlineData("\"coin\":", "\"join\":")]
    [InlineData("\"uid\":", "\"gid\":")]
    [InlineData("\"coin\":30", "\"coin\":30,\"coin\":31")]
    [InlineData("\"gid\":63", "\"gid\":63,\"gid\":64")]
    [InlineData("\"item_value\":5", "\"item_value\":5,\"item_value\":6")]
    [InlineData("\"user_item_list\":", "\"user_item_list\":[],\"user_item_list\":")]
    [InlineData("\"sync_version\":40", "\"sync_version\":x40")]
    [InlineData("\"episode\":1", "\"episode\":1,\"episode\":1")]
    [InlineData("\"built\":", "\"guilt\":")]
    [InlineData("\"kind\":", "\"kind\":1,\"kind\":")]
    public void AWrongOrDoubleNameCostsNothingThatTheServerKnows(string sound, string damaged)
    {
        // Device and server hold the same record before the damage, so any difference afterwards
        // comes from the damaged name.
        var record = new UserData
        {
            uid = 7, nickname = "Mila", gid = 63, coin = 30, sync_version = 40, user_item_list = [new((int)ItemType.BoosterHammer, 5)],
            user_due_list = [new(new DueBox { episode = 1, built = 2 })],
        };
        server.Set(record);
        // Replacing "uid" by "gid" does harm twice: the player is missing, and the level has two
        // values, 7 and 63.
        Preferences.SetString("UserData", Json.Write(record).Replace(sound, damaged, StringComparison.Ordinal));
        Start();
        Login();
        EndFrame();
        // The record in memory, the server's and the device's must agree. Exactly one matching box
        // is expected, so it may neither be lost nor be doubled when the two lists are joined.
        foreach (var known in new[] { Record, server.Stored, Saved() })
            Assert.Equal((7, 63, 30, 5, 1), (known.uid, known.gid, known.coin,
                known.user_item_list.Find(static item => item.item_id == (int)ItemType.BoosterHammer)?.item_value,
                known.user_due_list?.Count(static due => due.Open<DueBox>() is { episode: 1, built: 2 })));
    }

    /// <summary>One letter is wrong in the name under which the device stores the record.</summary>
    [Fact]
    public void AWrongLetterDoesntHideTheWholeRecord()
    {
        Preferences.SetString("UserDaca", Json.Write(new UserData { uid = 7, gid = 63 }));
        // A second key that also resembles the right one. The one with a single wrong letter must
        // be chosen (level 63, not 5), and it is gone once it has been read.
        Preferences.SetString("UserData.7", Json.Write(new UserData { uid = 7, gid = 5 }));
        Start();
        Assert.Equal((63, false), (PlayerDataManager.Level, Preferences.Has("UserDaca")));
    }

    /// <summary>
    /// Unreadable coins at level 1 look much like a new player. The result must be the server's
    /// 1070, without another 1000 on top.
    /// </summary>
    [Fact]
    public void ABeginnerWhoseCoinsCouldntBeReadIsNotGivenTheFirstOnesAgain()
    {
        server.Set(new() { uid = 7, coin = 1070, sync_version = 3 });
        Preferences.SetString("UserData", """{"uid":7,"coin":"1,070","sync_version":3}""");
        Start();
        Login();
        Assert.Equal(1070, PlayerDataManager.Coin);
    }

    [Fact]
    public void AnUploadCarriesJustTheDifference()
    {
        StartOnline(new() { uid = 7, gid = 2, user_item_list = [new(1, 0), new(2, 5), new(16, 1)], user_episode_list = [new() { prop_id = 1 }] });
        PlayerDataManager.UploadUserData();
        Assert.Empty(server.Uploads);

        PlayerDataManager.SetCoin(10);
        // Looking at the difference doesn't count as a save: the version stays at -1 until the
        // upload.
        Assert.Equal((10, -1), ((int?)PlayerDataManager.GetChangedUserdata()?["coin"], PlayerDataManager.SyncVersion));
        PlayerDataManager.UploadUserData();
        Assert.Null(PlayerDataManager.GetChangedUserdata());
        Record.user_item_list[1].item_value = 6;
        // This entry was set up as item 16. It changes as well, but the upload expected below
        // names only item 2.
        Record.user_item_list[2].item_value = 6;
        Record.user_episode_list.Add(new() { prop_id = 2 });
        PlayerDataManager.UploadUserData();

        // The first upload names the player, the coins, the new version 0 and the version it
        // builds on, -1. Lists without changes are sent empty.
        Assert.Equal("""
            {"uid":7,"coin":10,"sync_version":0,"user_item_list":[],"user_episode_list":[],"user_collect_list":[],
            "user_pobbles_collect_list":[],"user_shop_period_list":[],"user_season_pass_reward_list":[],"attendance_info":[],"known_version":-1}
            """.ReplaceLineEndings(""), server.Uploads[0].ToJsonString());
        Assert.Equal("""[{"item_id":2,"item_value":6}]""", server.Uploads[1]["user_item_list"]!.ToJsonString());
        Assert.Equal(2, (int?)server.Uploads[1]["user_episode_list"]!.AsArray().Single()!["prop_id"]);
        // The server has confirmed the coins, so the second upload leaves them out.
        Assert.False(server.Uploads[1].ContainsKey("coin"));
    }

    /// <summary>
    /// The answer to the save of 10 coins arrives when the record already has 25. It may confirm
    /// only the 10 that were sent. If it confirmed the current record, the 25 would never be
    /// uploaded.
    /// </summary>
    [Fact]
    public void WhatChangesWhileAnAnswerIsUnderWayIsUploadedNext()
    {
        StartOnline(new() { uid = 7, gid = 2, coin = 1 });
        server.IsSlow = true;
        Upload(coins: 10);
        PlayerDataManager.SetCoin(25);
        server.Deliver(0);

        PlayerDataManager.UploadUserData();

        Assert.Equal(25, server.Stored.coin);
    }

    /// <summary>
    /// Answers come in the order 1, 0, 1. The older one and the repeated one must not turn the
    /// confirmed 20 coins back into 10.
    /// </summary>
    [Fact]
    public void AnswersThatAreLateOrComeTwiceChangeNothing()
    {
        StartOnline(new() { uid = 7, gid = 2, coin = 1 });
        server.IsSlow = true;
        Upload(coins: 10);
        Upload(coins: 20);
        server.Deliver(1);
        server.Deliver(0);
        server.Deliver(1);
        Assert.Equal(20, PlayerDataManager.lastServerData!.coin);

        Upload(coins: 30);
        Login();
        server.Set(server.Reply() with { coin = 5, sync_version = 99 });
        Login();
        // This answers the save of 30 coins, sent before the last login. That login brought 5
        // coins at version 99, which the late answer must not replace.
        server.Deliver(2);
        Assert.Equal(5, PlayerDataManager.lastServerData!.coin);
    }

    /// <summary>
    /// The last confirmed state is 20 coins and 5 of item 2. The server has since stored 10 and 4,
    /// but its answer is still out. When the record returns to 20 and 5, comparing it with the
    /// confirmed state finds nothing, yet the values must be sent, or the server keeps 10 and 4.
    /// </summary>
    [Fact]
    public void WithoutAnAnswerAValueIsSentAgainEvenWhenItIsBackWhereItWas()
    {
        StartOnline(new() { uid = 7, gid = 2, coin = 20, user_item_list = [new(1, 0), new(2, 5)] });
        server.IsSlow = true;
        Record.user_item_list[1].item_value = 4;
        Upload(coins: 10);

        Record.user_item_list[1].item_value = 5;
        Upload(coins: 20);
        Assert.Equal((20, 5), (server.Stored.coin, server.Stored.user_item_list[1].item_value));

        server.Deliver(1);
        // The answer to the second save settles both, so nothing is left to send and the count
        // stays at 2.
        PlayerDataManager.UploadUserData();
        Assert.Equal(2, server.Uploads.Count);
    }

    [Fact]
    public void TwoDevicesTakeTurns()
    {
        StartOnline(new() { uid = 7, gid = 2, coin = 1 });
        Upload(coins: 10);
        // A copy of the first device's record, to be put back later. Start replaces the record on
        // the device, so one game can play both devices in turn.
        var first = PlayerDataManager.CloneUserData(Record);

        Start(new() { uid = 7, gid = 2, coin = 1 });
        Login();
        Assert.Equal(10, PlayerDataManager.Coin);
        Upload(coins: 30);
        PlayerDataManager.EpisodeClear(4);
        PlayerDataManager.UploadUserData();

        Start(first);
        Login();
        Assert.Equal((30, 5), (PlayerDataManager.Coin, Record.episode_id));
    }

    [Fact]
    public void WhatWasPlayedOfflineWinsTheNextLogin()
    {
        StartOnline(new() { uid = 7, gid = 2, coin = 1 });
        server.IsOffline = true;
        Upload(coins: 10);
        Upload(coins: 20);
        // No frame ends before the restart, so the coins must be on the disk by this call at the
        // latest.
        PlayerDataManager.SaveUserData(uploadServer: false);

        Restart();
        server.IsOffline = false;
        Login();

        Assert.Equal((20, 20, 2), (PlayerDataManager.Coin, server.Stored.coin, server.Stored.sync_version));
    }

    /// <summary>
    /// Two levels were won on a laptop. Meanwhile the game was open on the computer at home for four days: lives came back, unlimited lives
    /// ran out, a new month and a new collection began, and the window was minimized now and then. Sometimes the computer's clock was years
    /// behind for a while. The laptop's record must count, whatever the line was like at home, and even if the server has never answered a save.
    /// </summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void TimeThatOnlyPassesBeatsNoProgress(bool isOnline, bool isUnheard)
    {
        // Two days before the end of January, so the four days run into a new month of the pass.
        clock.Utc = new(2027, 1, 30, 12, 0, 0, DateTimeKind.Utc);
        server.Set(new()
        {
            uid = 7, gid = 5, coin = 20, sync_version = 10, life_expire_timestamp = clock.Seconds,
            season_pass_key = 3, user_season_pass_reward_list = [new(0, 2027, 1, 0, 1)],
            user_item_list = [new((int)ItemType.LifeUnlimitedSec, clock.Seconds + 3600) { since = clock.Seconds }],
        });
        Start(server.Reply());
        Login();
        // The laptop's record is only two versions ahead, for its two levels. Minimize runs 95
        // times for the hours and 6 times for the wrong clock. If those pauses counted as
        // versions, the computer at home would win.
        var laptop = server.Reply() with { gid = 7, sync_version = server.Stored.sync_version + 2 };
        server.IsOffline = !isOnline;
        // A real change that no answer ever confirms, so the record at home has an open save
        // through all four days.
        if (isUnheard) Upload(coins: 30);
        for (int hour = 1; hour < 24 * 4; hour++)
        {
            clock.Pass(3600);
            if (hour % 40 == 0) PlayerDataManager.UpdateCollectData(hour, 1, 1, 0, 2, 5, 1, isEnd: true);
            Minimize();
            if (hour % 15 != 0) continue;
            clock.Utc = clock.Utc.AddDays(-6000);
            Minimize();
            clock.Utc = clock.Utc.AddDays(6000);
            // Only the offline cases also restart the game, at hours 15, 30 and so on up to 90, so
            // what the game knows about its version must outlive a restart.
            if (isOnline) continue;
            Restart();
            Login(offline: true);
            PlayerDataManager.CheckDynamicBalanceRevisit();
        }
        Assert.Equal(5, PlayerDataManager.Life);

        server.IsOffline = false;
        server.Set(laptop);
        Login();
        Assert.Equal(7, PlayerDataManager.Level);

        void Minimize()
        {
            // Moves the clock, so that each pause has a new time to store.
            clock.Pass(1);
            if (PlayerDataManager.IsResetSeasonData()) PlayerDataManager.CompleteSeasonPassPayout();
            AppSignals.SetPaused(true);
            AppSignals.SetPaused(false);
        }
    }

    /// <summary>
    /// An earlier version of the game has counted a save for each pause, and the server never heard of them. Now levels are won on another
    /// device. They must count, although their record has had fewer saves.
    /// </summary>
    [Fact]
    public void SavesWithoutAChangeDontMakeARecordNewer()
    {
        server.Set(new() { uid = 7, gid = 5, coin = 20, sync_version = 10 });
        Start(server.Reply() with { sync_version = 40 });
        Login();

        // Counts from whatever version the server holds after the first login. The device's old
        // count of 40 must not outweigh that.
        server.Set(server.Reply() with { gid = 7, sync_version = server.Stored.sync_version + 2 });
        Login();

        Assert.Equal(7, PlayerDataManager.Level);
    }

    /// <summary>The server has a save, but its answers get lost. The same save is sent until an answer comes, and what changes then counts.</summary>
    [Fact]
    public void ASaveWithoutAnAnswerIsRepeatedAsItWas()
    {
        StartOnline(new() { uid = 7, gid = 2, coin = 1 });
        server.IsSlow = true;
        Upload(coins: 10);
        PlayerDataManager.UploadUserData();
        Assert.Equal((2, 0), (server.Uploads.Count, server.Stored.sync_version));
        // The repeat must be the very same upload, not one built anew, so that the server can't
        // take it for a second save. Its stored version is still 0.
        Assert.Same(server.Uploads[0], server.Uploads[1]);
        server.Deliver(1);
        Assert.False(PlayerDataManager.IsUploadUnanswered);
        // One coin is also what the record began with. It must be sent all the same, because the
        // confirmed value is now 10.
        Upload(coins: 1);
        Assert.Equal((1, 1), (server.Stored.coin, server.Stored.sync_version));
    }

    void StartOnline(UserData record)
    {
        // The server gets a copy of its own, so that changes to the device's record can't reach it
        // without an upload.
        server.Set(PlayerDataManager.CloneUserData(record));
        Start(record);
        Login();
        // Drops what the login itself sent, so that tests count uploads from 0.
        server.Uploads.Clear();
    }

    static void Upload(int coins)
    {
        PlayerDataManager.SetCoin(coins);
        PlayerDataManager.UploadUserData();
    }
}
