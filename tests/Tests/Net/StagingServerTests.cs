using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Guild;
using Velmorra.Net;
using Velmorra.Server;
using Xunit;

namespace Velmorra.Tests.Net;

public sealed class StagingServerTests : ServerTest
{
    /// <summary>Nor does anything else come along that the device keeps beside the record.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhatIsWonThereStaysThere(bool startsOfflineBetween)
    {
        await using var staging = await StartStaging();
        var live = StartServer();
        int uid = Earn(live, coins: 70);
        // Only the device knows of these.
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
        // Whoever logs in to a new account would get it.
        Assert.False(OtherPlayers.Has(0));
    }

    /// <summary>It is asked for all that a session is good for.</summary>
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
