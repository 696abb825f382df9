using Velmorra.Data;
using Velmorra.Engine.Storage;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>
/// The disk damages a player's row in the server's file. The player has two devices, and what one of them still knows must come back.
/// </summary>
public sealed class DamagedRowTests : ServerTest
{
    readonly string home;

    public DamagedRowTests() => home = AppFolders.Writable;

    /// <summary>
    /// The game is open meanwhile, and saves on. Then the player continues on a new device, which knows only what the server has.
    /// </summary>
    [Theory]
    [InlineData("\"coin\":", "\"coin\";")]
    [InlineData("\"gid\":", "\"gid\":x")]
    [InlineData("{", "")]
    public void AnOpenGameBringsBackWhatIsLost(string sound, string damaged)
    {
        StartServer();
        Start("old");
        Play(static () =>
        {
            PlayerDataManager.SetLevel(30);
            PlayerDataManager.GainCoin(70, EarnedBy.Default, "", "");
        });
        Upload();
        Damage(sound, damaged);

        Play(static () =>
        {
            PlayerDataManager.GainStar(1, EarnedBy.Default);
            PlayerDataManager.UploadUserData();
        });
        PlayUntil(static () => PlayerDataManager.lastServerData?.star == 1);
        EndGame();

        Start("new");
        Assert.Equal((30, 1070, 1), (PlayerDataManager.Level, PlayerDataManager.Coin, PlayerDataManager.Star));
    }

    /// <summary>
    /// The new device comes first, and finds no coins. What it earns is counted once, and the old device adds the coins that were lost.
    /// </summary>
    [Fact]
    public void ANewDeviceWaitsForTheOldOne()
    {
        StartServer();
        Start("old");
        Upload();
        EndGame();
        Damage("\"coin\":", "\"coin\";");

        foreach (var (device, gain, coins) in new[] { ("new", 50, 50), ("new", 0, 50), ("new", 1, 51), ("old", 0, 1051), ("new", 0, 1051) })
        {
            Start(device);
            Play(() => PlayerDataManager.GainCoin(gain, EarnedBy.Default, "", ""));
            Upload();
            Assert.Equal(coins, PlayerDataManager.Coin);
            EndGame();
        }
    }

    /// <summary>Nothing of the record is readable, and the old device is gone. On two new devices, the latest record must win each time.</summary>
    [Fact]
    public void NewDevicesTakeTurns()
    {
        StartServer();
        Start("old");
        Upload();
        EndGame();
        Damage("{", "");

        int coins = 0;
        foreach (string device in new[] { "new", "newer", "new", "newer", "new" })
        {
            Start(device);
            Assert.Equal(coins, PlayerDataManager.Coin);
            Play(static () => PlayerDataManager.GainCoin(50, EarnedBy.Default, "", ""));
            Upload();
            coins += 50;
            EndGame();
        }
    }

    /// <summary>
    /// All coins were spent on the new device before the damage. That device still knows it, so the coins of the old one don't come back.
    /// </summary>
    [Fact]
    public void WhatIsSpentStaysSpent()
    {
        StartServer();
        Start("old");
        Play(static () => PlayerDataManager.SetLevel(30));
        Upload();
        EndGame();
        Start("new");
        Play(static () => PlayerDataManager.ConsumeCoin(PlayerDataManager.Coin, ConsumeBy.LevelPlay, "", ""));
        Upload();
        EndGame();
        Damage("\"coin\":", "\"coin\";");

        foreach (string device in new[] { "new", "old", "new" })
        {
            Start(device);
            Assert.Equal(0, PlayerDataManager.Coin);
            Upload();
            EndGame();
        }
    }

    /// <summary>The whole row is lost, as after the repair of a damaged file. The open game logs in again, and tells the server everything.</summary>
    [Fact]
    public void AnOpenGameBringsBackItsPlayer()
    {
        StartServer();
        Start("old");
        Upload();
        Write("delete from linked_account; delete from device; delete from visitor; delete from profile; delete from player");

        Play(static () => PlayerDataManager.GainCoin(70, EarnedBy.Default, "", ""));

        PlayUntil(() => Read("select ifnull(max(record ->> 'coin'), 0) from player") == 1070);
    }

    void Start(string device)
    {
        AppFolders.Use(Path.Combine(home, device));
        Preferences.Reset();
        Preferences.SetString("SampleNetworkUser", "1001");
        StartGame(Server!.Address, static () => IsLoggedIn);
    }

    void Damage(string sound, string damaged) => Write($"""
        pragma ignore_check_constraints = on; drop trigger profile_changes;
        update player set record = substr(record, 1, instr(record, '{sound}') - 1) || '{damaged}' || substr(record, instr(record, '{sound}') + {sound.Length})
        """);
}
