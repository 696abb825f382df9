using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Net;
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

    /// <summary>A player wins a level offline, and then somebody else logs in on the device. The report must wait for its own player.</summary>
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
        EndGame();

        LogIn("1001", address);

        PlayUntil(() => Read($"select count(*) from attempt where uid = {uid}") == 1);
        PlayUntil(static () => Waiting().Length == 0);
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
