/*
 * Checks when the player's record reaches the device and the server, and what is made of a stored
 * record that is damaged or belongs to another kind of server. Saving begins only after the login
 * step, so tests of saving call Start and then Login. From then on the end of a frame, a pause or
 * a quit writes what has changed. Saved reads the device's copy afresh, so it can be compared with
 * the record in memory.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Xunit;

namespace Velmorra.Tests.Data.User;

public class SaveTests : PlayerTest
{
    /// <summary>
    /// The gifts are reported as one group of seven lines, with the option's 2 as the count of each
    /// prebooster. After the restart the count of lines is still 7, so a stored record isn't given
    /// them again.
    /// </summary>
    [Fact]
    public void ANewPlayerGetsTheFirstGiftsOnceAndNothingIsSavedBeforeTheLoginStep()
    {
        Load(("option", """[{"option_id":"DEFAULT_PREBOOSTER_COUNT","option_value":"2"}]"""));
        Start();
        Assert.Equal(["(", "+1000 coins Default Default/Default", "+5 lives Default Default/Default",
            "+2 PreBoosterRainbow Default Default/Default", "+2 PreBoosterHBomb Default Default/Default",
            "+2 PreBoosterSimpleBomb Default Default/Default", ")"], reports.Lines);

        // Even an explicit save has no effect before the login step, so the key must still be
        // missing after the frame.
        PlayerDataManager.SaveUserData(uploadServer: true);
        EndFrame();
        Assert.False(Preferences.Has("UserData"));

        Login(offline: true);
        EndFrame();
        Restart();
        Assert.Equal((1000, 5, 7), (PlayerDataManager.Coin, PlayerDataManager.Life, reports.Lines.Count));
    }

    [Fact]
    public void WhatAFrameChangedIsOnTheDeviceAtItsEnd()
    {
        Start(new() { uid = 7, gid = 2, coin = 500, star = 3 });
        Login(offline: true);
        EndFrame();

        PlayerDataManager.ConsumeCoin(100, ConsumeBy.BuyBooster, "", "");
        // The record in memory is already at 400 here.
        Assert.Equal(500, Saved().coin); // the price is saved only together with the booster
        PlayerDataManager.GainItem(ItemType.BoosterHammer, 3, EarnedBy.PurchaseByCoin, "", "");
        EndFrame();
        Assert.Equal((400, 3), (Saved().coin, Saved().user_item_list[6].item_value));

        // The story's code adds entries to this list and changes them later. Both must be saved.
        var props = PlayerDataManager.GetEpisodeListData();
        props.Add(new() { episode_id = 1, prop_id = 2 });
        EndFrame();
        // The list has the same entries as at the last save, and only a value inside one differs.
        // Comparing the entries' identity or number would miss it.
        props[0].build_state = 1;
        EndFrame();
        Assert.Equal(1, Saved().user_episode_list[0].build_state);
    }

    /// <summary>
    /// No frame ends in this test, so the pause and the quit must save by themselves. A pause also
    /// stores its time. Once the account is marked as deleted, a quit no longer writes: the device
    /// keeps 5 stars, not 6.
    /// </summary>
    [Fact]
    public void GoingToTheBackgroundAndQuittingSaveAndUpload()
    {
        Start(new() { uid = 7, gid = 2, coin = 5 });
        Login();
        PlayerDataManager.SetStar(4);
        AppSignals.SetPaused(true);
        Assert.Equal((4, clock.Seconds, 4), (Saved().star, Saved().game_pause_timestamp, server.Stored.star));

        PlayerDataManager.SetStar(5);
        AppSignals.RaiseQuit();
        Assert.Equal((5, 5), (Saved().star, server.Stored.star));

        PlayerDataManager.isAccounrDelete = true;
        PlayerDataManager.SetStar(6);
        AppSignals.RaiseQuit();
        Assert.Equal(5, Saved().star);
    }

    /// <summary>
    /// The texts are cut off, hold values of the wrong type, or are a list where an object belongs.
    /// In each case the player starts anew with 1000 coins and the default hint setting, and the
    /// old text is kept under a key ending in ".damaged".
    /// </summary>
    [Theory]
    [InlineData("{\"coin\":12")]
    [InlineData("{\"coin\":\"many\",\"isHintOn\":\"many\"}")]
    [InlineData("[]")]
    public void AnUnreadableRecordIsSetAside(string text)
    {
        Preferences.SetString("UserData", text);
        Preferences.SetString("LocalUserData", text);

        Start();
        LocalUserDataManager.LoadLocalUserData();

        Assert.Equal((1000, true), (PlayerDataManager.Coin, LocalUserDataManager.IsHintOn));
        Assert.Equal((text, text), (Preferences.GetString("UserData.damaged"), Preferences.GetString("LocalUserData.damaged")));
    }

    /// <summary>
    /// Null entries, a null list and values of the wrong type are dropped one by one, and the
    /// readable level 7 and item 5 stay. The full text is still set aside, because what was dropped
    /// exists nowhere else on the device.
    /// </summary>
    [Theory]
    [InlineData("""{"gid":7,"user_item_list":[null,{"item_id":5,"item_value":2}],"user_due_list":[null],"user_episode_list":null}""")]
    [InlineData("""{"gid":7,"star":"many","user_item_list":[{"item_id":"hammer","item_value":9},{"item_id":5,"item_value":2}]}""")]
    public void OfADamagedRecordTheRestIsUsed(string text)
    {
        Preferences.SetString("UserData", text);
        Preferences.SetString("Dues", "[null]");

        Start();

        Assert.Equal((7, 0), (PlayerDataManager.Level, PlayerDataManager.Star));
        Assert.Equal([new(5, 2)], Record.user_item_list);
        Assert.Equal((text, "[null]"), (Preferences.GetString("UserData.damaged"), Preferences.GetString("Dues.damaged")));
    }

    /// <summary>
    /// A normal build drops the staging record and starts with the 1000 first coins, while a
    /// staging build keeps its 30.
    /// </summary>
    [Theory]
    [InlineData(false, 1000)]
    [InlineData(true, 30)]
    public void ARecordOfTheStagingServerStaysInStagingBuilds(bool isStaging, int coins)
    {
        server.IsStaging = isStaging;
        Start(new() { gid = 4, coin = 30, stage = "stg" });

        Login(offline: true);

        Assert.Equal(coins, PlayerDataManager.Coin);
    }

    /// <summary>
    /// Compares the exact text, so renaming, reordering or adding a written field fails here.
    /// Fields such as round_league and user_due_list, left unset, don't appear, while empty lists
    /// and the null stage do.
    /// </summary>
    [Fact]
    public void TheStoredFormHasTheFieldsAsDeclared()
    {
        var record = new UserData { uid = 7, user_item_list = [new(1, 2)], user_pobbles_collect_list = [new() { created_datetime = "x" }] };

        Assert.Equal("""
            {"uid":7,"nickname":"Player","episode_id":0,"life":0,"life_expire_timestamp":0,"coin":0,"star":0,"gid":1,"league_gid":1,
            "try_count":0,"success_count":0,"pay_count":0,"pay_total":0,"is_season_pass":0,"season_pass_step":0,"season_pass_key":0,
            "is_continue":0,"sync_version":-1,"user_item_list":[{"item_id":1,"item_value":2}],"user_episode_list":[],"user_collect_list":[],
            "user_pobbles_collect_list":[{"created_datetime":"x","collection_event_id":0,"collection_group_id":0,"collection_mission_id":0,
            "mission_value":0,"status":0,"clear_gid":0,"clear_episode_id":0}],"user_shop_period_list":[],"user_season_pass_reward_list":[],
            "attendance_info":[],"need_life_reduce_on_start":false,"game_pause_timestamp":0,"guild_life_expire_timestamp":0,
            "dynamic_apply_level":0,"is_ftue_skip":0,"stage":null}
            """.ReplaceLineEndings(""), Json.Write(record));
    }
}
