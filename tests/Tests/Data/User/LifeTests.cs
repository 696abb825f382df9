using Velmorra.Data;
using Velmorra.Engine;
using Xunit;

namespace Velmorra.Tests.Data.User;

public class LifeTests : PlayerTest
{
    const int Period = 1800;

    [Theory]
    [InlineData(4, Period - 1, 4, Period - 1)]
    [InlineData(4, Period, 5, Period)]
    [InlineData(2, 4000, 4, 400)]
    [InlineData(1, 100_000, 5, 100_000)]
    [InlineData(7, 100_000, 7, 100_000)]
    [InlineData(4, -7200, 4, 0)] // the device's clock was two hours ahead
    public void ALifeComesBackWithEveryWholePeriod(int lives, int waited, int expected, int waitedSince)
    {
        Start(new() { gid = 2, life = lives, life_expire_timestamp = clock.Seconds });

        clock.Pass(waited);

        Assert.Equal((expected, waitedSince), (PlayerDataManager.Life, PlayerDataManager.WaitRecoverLifeSecond));
    }

    [Fact]
    public void ARefillPeriodBeginsWhenTheLivesStopBeingFull()
    {
        Start(new() { gid = 2, life = 6, life_expire_timestamp = 1 });
        PlayerDataManager.ConsumeLife(1, ConsumeBy.LevelPlay, -1, "", "");
        Assert.Equal(1, Record.life_expire_timestamp);

        PlayerDataManager.ConsumeLife(1, ConsumeBy.LevelPlay, -1, "", "");
        var began = clock.Seconds;
        clock.Pass(100);
        PlayerDataManager.ConsumeLife(1, ConsumeBy.LevelPlay, -1, "", "");

        Assert.Equal((3, began, Period - 100), (PlayerDataManager.Life, Record.life_expire_timestamp, PlayerDataManager.RemainLifeRecoverSecond));
    }

    [Theory]
    [InlineData("0")]
    [InlineData("-5")]
    public void AUselessRecoverTimeLeavesTheUsualOne(string option)
    {
        Load(("option", $$"""[{"option_id":"LIFE_RECOVER_TIME","option_value":"{{option}}"}]"""));
        Start(new() { gid = 2, life = 1, life_expire_timestamp = clock.Seconds });

        clock.Pass(Period);

        Assert.Equal(2, PlayerDataManager.Life);
    }

    [Theory]
    [InlineData(4, 0, 3, false, 5)]
    [InlineData(4, 0, 3, true, 7)]
    [InlineData(7, 0, 3, false, 7)]
    [InlineData(4, 1, 9, false, 8)]
    public void GiftsStopAtTheCapAndPurchasesGoOverIt(int lives, int pass, int count, bool canOver, int expected)
    {
        Start(new() { gid = 2, life = lives, is_season_pass = pass });

        PlayerDataManager.GainLife(count, canOver, EarnedBy.LifeShop, "Shop", "1");

        Assert.Equal(expected, PlayerDataManager.Life);
        Assert.Equal(expected > lives ? [$"+{expected - lives} lives LifeShop Shop/1"] : [], reports.Lines);
    }

    [Fact]
    public void UnlimitedLivesCostNothingAndBoughtTimeIsAddedToWhatRuns()
    {
        Start(new() { gid = 2 });
        PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, 600, EarnedBy.LifeShop, "", "");
        PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, 3600, EarnedBy.LifeShop, "", "");
        Assert.Equal(4200, PlayerDataManager.RemainUnlimitedLifeSecond);

        PlayerDataManager.SetLife(1);
        PlayerDataManager.ConsumeLife(1, ConsumeBy.LevelPlay, -1, "", "");
        Assert.Equal(1, PlayerDataManager.Life);

        clock.Utc = clock.Utc.AddSeconds(9000);
        PlayerDataManager.ConsumeLife(1, ConsumeBy.LevelPlay, -1, "", "");
        Assert.False(PlayerDataManager.CanPlayLevel());
        PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, 60, EarnedBy.LifeShop, "", "");
        Assert.Equal((60, true), (PlayerDataManager.RemainUnlimitedLifeSecond, PlayerDataManager.CanPlayLevel()));
    }

    [Fact]
    public void ALevelLeftByAKillCostsOneLifeOnce()
    {
        Start(new() { uid = 7, gid = 2, life = 5, game_pause_timestamp = 1 });
        Login(offline: true);
        PlayerDataManager.SetNeedLifeReduceOnStart();
        EndFrame();
        clock.Utc = clock.Utc.AddSeconds(60);

        Restart();
        clock.Pass(0);
        Assert.Equal((4, Period - 60), (PlayerDataManager.Life, PlayerDataManager.RemainLifeRecoverSecond));

        Login(offline: true);
        EndFrame();
        Restart();
        Assert.Equal(4, PlayerDataManager.Life);
    }

    /// <summary>
    /// For one start the device's clock is off by the given days. The player gets the unlimited lives during that start, or before
    /// it.
    /// </summary>
    [Theory]
    [InlineData(31, true)]
    [InlineData(3650, true)]
    [InlineData(-31, true)]
    [InlineData(-19_000, true)]
    [InlineData(31, false)]
    [InlineData(3650, false)]
    [InlineData(-31, false)]
    [InlineData(-19_000, false)]
    public void UnlimitedLivesLastAsLongAsTheyWereGivenForWhateverTheClockShowed(int days, bool isGivenThen)
    {
        Start(new() { uid = 7, gid = 2, life = 5 });
        Login(offline: true);
        if (!isGivenThen) PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, Period, EarnedBy.LifeShop, "", "");
        Visit(days);
        if (isGivenThen) PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, Period, EarnedBy.LifeShop, "", "");
        Visit(-days);
        Assert.InRange(PlayerDataManager.RemainUnlimitedLifeSecond, Period - 120, Period);

        clock.Pass(600);
        Assert.InRange(PlayerDataManager.RemainUnlimitedLifeSecond, Period - 720, Period - 600);
        for (int i = 0; i < Period; i += 5) clock.Pass(5);
        Assert.Equal(0, PlayerDataManager.RemainUnlimitedLifeSecond);
        Visit(-1);
        Assert.Equal(0, PlayerDataManager.RemainUnlimitedLifeSecond);

        void Visit(int away)
        {
            clock.Pass(30);
            AppSignals.RaiseQuit();
            clock.Utc = clock.Utc.AddDays(away);
            Restart();
            clock.Pass(0);
            Login(offline: true);
        }
    }

    /// <summary>The time at which the player left the level counts, not the time of the next start.</summary>
    [Theory]
    [InlineData(600, 5)]
    [InlineData(Period + 60, 4)]
    public void ALevelLeftWhileUnlimitedLivesRanCostsNone(int played, int left)
    {
        Start(new() { uid = 7, gid = 2, life = 5 });
        Login(offline: true);
        PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, Period, EarnedBy.LifeShop, "", "");
        PlayerDataManager.SetNeedLifeReduceOnStart();
        clock.Utc = clock.Utc.AddSeconds(played);
        AppSignals.RaiseQuit();
        clock.Utc = clock.Utc.AddDays(1);

        Restart();

        Assert.Equal(left, PlayerDataManager.Life);
    }
}
