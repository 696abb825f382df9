using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Services;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>Reports of levels that didn't reach the server are sent after the next login, once.</summary>
public class WaitingReportTests : ServerTest
{
    [Fact]
    public void ReportsOutliveTheProgramAndArriveOnce()
    {
        var address = StartServer();
        StartGame(address, () => IsLoggedIn);
        int port = address.Port;
        StopServer();
        bool failed = false;
        Play(() =>
        {
            NetworkManager.Request<ResponsePacket_GameStart>("game/gameStart", new RequestPacket_GameStart { gid = 5 },
                null, () => failed = true);
            NetworkManager.Request("user/save", new RequestPacket_Save(), null, null);
        });
        PlayUntil(() => failed);
        PlayUntil(static () => Waiting() is ["game/gameStart"]);
        PacketContainer.data.arr.Insert(0, new() { endPoint = "game/gameEnd", json = "{ cut" });
        PacketContainer.SaveUnSendedPacket();
        EndGame();
        PlayUntil(static () => Waiting().Length == 2);

        StartGame(StartServer(port), () => IsLoggedIn && PacketContainer.data.arr.Count == 0);

        PlayUntil(() => Waiting().Length == 0);
    }

    /// <summary>
    /// A player wins a level offline. Then somebody else logs in on the device, and deletes that account. The report must wait for its own
    /// player.
    /// </summary>
    [Fact]
    public void AReportWaitsForItsPlayer()
    {
        var address = StartServer();
        LogIn("1001", address);
        int uid = PlayerDataManager.UserID;
        StopServer();
        bool failed = false;
        Play(() => NetworkManager.Request<ResponsePacket_GameStart>(
            "game/gameStart", new RequestPacket_GameStart { gid = 5 }, null, () => failed = true));
        PlayUntil(() => failed && Waiting().Length == 1);
        EndGame();
        StartServer(address.Port);
        LogIn("1002", address);
        Assert.NotEqual(uid, PlayerDataManager.UserID);
        Frames(600);
        Play(PlayerTraces.Erase);
        EndGame();

        LogIn("1001", address);

        PlayUntil(() => Read($"select count(*) from attempt where uid = {uid}") == 1);
        PlayUntil(static () => Waiting().Length == 0);
    }

    /// <summary>
    /// Three won levels are reported again. The first reply is late, and somebody else has logged in on the device by then. All wins,
    /// and the gift for the first one in the talent show, still belong to the player who has won.
    /// </summary>
    [Fact]
    public void SomebodyElseGetsNothingFromAReport()
    {
        HoldsContests = true;
        using var line = new BadLine(StartServer());
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 30, life = 5, episode_id = 1 }));
        LogIn("1001", line.Address);
        PlayUntil(static () => SceneControlManager.IsIn(E_SCENE.Lobby));
        int uid = PlayerDataManager.UserID;
        for (int level = 5; level < 8; level++)
        {
            int game = (int)Ask("game/gameStart", new() { ["gid"] = level })["game_id"]!;
            PacketContainer.data.arr.Add(new()
            {
                endPoint = "game/gameEnd", json = Json.Write(new RequestPacket_GameEnd { game_id = game, is_clear = 1, current_cup = 3 }), encryptData = true,
            });
        }
        PacketContainer.SaveUnSendedPacket();
        var arrival = new TaskCompletionSource();
        line.Reports.Enqueue(arrival.Task);
        Play(PacketContainer.RequestUnSendedPacket);
        PlayUntil(() => line.Reports.IsEmpty);
        // A fourth level has just been won. The reply to its first report is late, too.
        bool isHeard = false;
        int last = (int)Ask("game/gameStart", new() { ["gid"] = 8 })["game_id"]!;
        line.Reports.Enqueue(arrival.Task);
        Play(() => NetworkManager.Request<ResponsePacket_GameEnd>(
            "game/gameEnd", new RequestPacket_GameEnd { game_id = last, is_clear = 1, current_cup = 3 }, _ => isHeard = true, null));
        PlayUntil(() => line.Reports.IsEmpty);

        Preferences.SetString("SampleNetworkUser", "1002");
        Play(static () => FacebookManager.Instance.CallFBInit());
        Play(static () => BackgroundSyncManager.Instance.ReLogin(facebookLogin: true));
        PlayUntil(() => PlayerDataManager.UserID != uid);
        arrival.SetResult();
        for (int i = 0; i < 200; i++) Play(static () => Thread.Sleep(1));
        Assert.Null(PlayerDataManager.talentEventData);
        Assert.False(isHeard);
        EndGame();

        LogIn("1001", line.Address);
        PlayUntil(static () => PacketContainer.data.arr.Count == 0);
        Assert.Equal(12, Read($"select score from contest_place where uid = {uid}"));
        Assert.Contains(Dues.Of<GameEndInfo>(), static won => won.firstEnterEvent.Count == 1);
    }

    static void LogIn(string person, Uri server)
    {
        Preferences.SetString("SampleNetworkUser", person);
        StartGame(server, () => IsLoggedIn);
    }

    /// <summary>The server has forgotten the sessions of all games. It must hear of a won level after the next login.</summary>
    [Fact]
    public void AReportWithoutASessionIsSentAgain()
    {
        StartGame(StartServer(), () => IsLoggedIn);
        Write("delete from session");
        Play(static () => NetworkManager.Request<ResponsePacket_GameStart>(
            "game/gameStart", new RequestPacket_GameStart { gid = 5 }, null, null));

        PlayUntil(() => Read("select count(*) from attempt") == 1);
    }

    /// <summary>The waiting reports that are already on the disk. The game writes them in the background.</summary>
    static string[] Waiting() => !File.Exists(PacketContainer.FilePath) ? []
        : [.. JsonNode.Parse(File.ReadAllText(PacketContainer.FilePath))!["arr"]!.AsArray().Select(static packet => (string)packet!["endPoint"]!)];
}
