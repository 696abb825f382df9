using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Events;
using Velmorra.Guild;
using Velmorra.Net;
using Velmorra.Server;
using Velmorra.Shop;
using Velmorra.Story;
using Xunit;

namespace Velmorra.Tests.Net;

public sealed class StagingServerTests : ServerTest
{
    const int Product = 1;

    /// <summary>
    /// The player wins coins and pieces of photos on a staging server, then returns to the live server. Nothing won on the staging
    /// server may come along.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhatIsWonThereStaysThere(bool startsOfflineBetween)
    {
        await using var staging = await StartStaging();
        var live = StartServer();
        int uid = Earn(live, coins: 70);
        // The game is offline: only the device knows of these coins.
        StartGame(null, static () => PlayerDataManager.isLoginSuccess);
        PlayerDataManager.GainCoin(5, EarnedBy.Default, "", "");
        Play(PlayerDataManager.UploadUserData);
        EndGame();
        Earn(staging.Address, coins: 50_000);
        if (startsOfflineBetween)
        {
            StartGame(null, static () => PlayerDataManager.isLoginSuccess);
            EndGame();
        }

        StartGame(live, static () => IsLoggedIn);
        Assert.Equal((uid, 1075, 1), (PlayerDataManager.UserID, PlayerDataManager.Coin, PlayerDataManager.GetPhoto(FirstPhoto)!.Pieces.Length));
        // No record may be stored without a player's number. Otherwise whoever logs in to a new account would get it.
        Assert.False(OtherPlayers.Has(0));
    }

    /// <summary>
    /// The staging server has given the player's number to another device, so the player starts a new game there. The lessons and
    /// purchases of the new game must not count in the live game.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AnotherGameThereLeavesTheLiveOneAlone(bool startsOfflineBetween)
    {
        await using var staging = await StartStaging();
        var live = StartServer();
        int uid = Earn(live, coins: 70);
        StartGame(live, static () => IsLoggedIn);
        MNEpisode.HasSeenAlbum = true;
        LocalUserDataManager.IncreaseShopPurchaseCount(Product);
        Upload();
        EndGame();
        await PlainClient.Post(staging.Address.ToString(), "user/login", $$"""{"device_id":"other","auth_platform":"guest","known_uid":{{uid}}}""");

        for (int visit = 1; visit <= 2; visit++)
        {
            StartGame(staging.Address, static () => IsLoggedIn);
            Assert.Equal((false, visit == 2, visit), (PlayerDataManager.UserID == uid, FirstCookies.AreKnown, ShopChoice.Bought(Product)));
            FirstCookies.AreKnown = true;
            LocalUserDataManager.IncreaseShopPurchaseCount(Product);
            Upload();
            EndGame();

            StartGame(startsOfflineBetween ? null : live, () => startsOfflineBetween ? PlayerDataManager.isLoginSuccess : IsLoggedIn);
            Assert.Equal((uid, 1070, true, false, 1),
                (PlayerDataManager.UserID, PlayerDataManager.Coin, MNEpisode.HasSeenAlbum, FirstCookies.AreKnown, ShopChoice.Bought(Product)));
            EndGame();
        }
        StartGame(live, static () => IsLoggedIn);
        Assert.Equal((uid, 1070), (PlayerDataManager.UserID, PlayerDataManager.Coin));
    }

    /// <summary>
    /// The live server sends the player on to a staging server. That one then gets all requests of the session, also those about
    /// teams.
    /// </summary>
    [Fact]
    public async Task APlayerWhoIsSentThereHasTeamsThereToo()
    {
        await using var staging = await StartStaging();
        StartGame(StartServer(build: new() { is_staging = 1, staging_url = staging.Address.ToString() }), static () => VelmoAuth.AuthData != null);
        Assert.Equal(VelmorraGuild.EnumErrorCode.SUCCESS, Await(VelmorraGuild.SearchGuild(new(uid: PlayerDataManager.UserID, search_name: "a"))).Code);
    }

    Task<GameServer> StartStaging() => GameServer.Start(new()
    {
        Folder = Path.Combine(ServerFolder, "staging"), Assets = AppFolders.Assets, Port = 0, HoldsContests = false, Build = new() { is_staging = 1 },
    });

    static SpecCollectAlbum FirstPhoto => SpecDataManager.Instance.GetAllCollectAlbum()[0];

    static int Earn(Uri server, int coins)
    {
        StartGame(server, static () => IsLoggedIn);
        PlayerDataManager.GainCoin(coins, EarnedBy.Default, "", "");
        PlayerDataManager.AddPiece(FirstPhoto, PlayerDataManager.GetPhoto(FirstPhoto)?.Pieces.Length + 1 ?? 1);
        Upload();
        int uid = PlayerDataManager.UserID;
        EndGame();
        return uid;
    }
}
