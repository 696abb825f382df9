/*
 * Checks client code by direct calls, where the result follows from what each test sets up first.
 * The league check needs the player that Start puts in place, and the shop trial needs its option
 * loaded before its group is set.
 */
using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>Parts of the game's client that need no reply from the server.</summary>
public sealed class KnownAnswerTests : PlayerTest
{
    [Fact]
    public void TheServersTimeIsKnownOnceItWasTold()
    {
        Assert.False(ServerTime.TryGetServerTime(out var before));
        Assert.Equal(clock.Utc, before);
        // The seconds count on the zone's own clock: 9 hours, less Seoul's offset of 9 hours, give
        // the UTC epoch itself. The range below allows for time passing between the calls.
        ServerTime.SetServerTime(9 * 60 * 60, "Asia/Seoul");
        Assert.True(ServerTime.TryGetServerTime(out var told));
        Assert.InRange(told, DateTime.UnixEpoch, DateTime.UnixEpoch.AddMinutes(5));
    }

    [Fact]
    public void WhatIsSentEncipheredCanBeRead() =>
        Assert.Equal("""{"é":1}""", NetworkAES128Encryption.DecryptString(NetworkAES128Encryption.EncryptString("""{"é":1}""")));

    [Theory]
    [InlineData(7, 3, true)]
    [InlineData(7, 0, false)]
    [InlineData(8, 3, false)]
    public void APlayerHasAPlaceInALeagueOnlyWithARank(int uid, int rank, bool isIn)
    {
        Start(new() { uid = 7, gid = 2 });
        Assert.Equal(isIn, new ResponsePacket_GetLeagueRewardUserList { ranking_list = [new() { uid = uid, rank = rank }] }.IsContainsPlayer());
    }

    /// <summary>
    /// Another test's group gets tag 2 like group b, yet no sorting, so the tag alone doesn't show
    /// whether sorting is on.
    /// </summary>
    [Theory]
    [InlineData("SHOP_TEST", "a", 1, false)]
    [InlineData("SHOP_TEST", "b", 2, true)]
    [InlineData("MOVES_TEST", "a", 2, false)]
    public void AShopTrialSortsItsGroups(string test, string group, int tag, bool isSorted)
    {
        Load(("option", """[{"option_id":"ABTEST_ON","option_value":"1"}]"""));
        ABTest.SetData(test, group);
        Assert.Equal((tag, isSorted), (ABTest.ShopTest.GetShopTagIndex(), ABTest.ShopTest.IsActivatedPurchaseUserShopSorting()));
    }
}
