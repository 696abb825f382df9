using System.Text.Json.Nodes;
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
            NetworkManager.Request<Velmorra.Data.ResponsePacket_GameStart>("game/gameStart", new RequestPacket_GameStart { gid = 5 },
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

    /// <summary>The server has forgotten the sessions of all games. It must hear of a won level after the next login.</summary>
    [Fact]
    public void AReportWithoutASessionIsSentAgain()
    {
        StartGame(StartServer(), () => IsLoggedIn);
        Write("delete from session");
        Play(static () => NetworkManager.Request<Velmorra.Data.ResponsePacket_GameStart>(
            "game/gameStart", new RequestPacket_GameStart { gid = 5 }, null, null));

        PlayUntil(() => Read("select count(*) from attempt") == 1);
    }

    /// <summary>The waiting reports that are already on the disk. The game writes them in the background.</summary>
    static string[] Waiting() => !File.Exists(PacketContainer.FilePath) ? []
        : [.. JsonNode.Parse(File.ReadAllText(PacketContainer.FilePath))!["arr"]!.AsArray().Select(static packet => (string)packet!["endPoint"]!)];
}
