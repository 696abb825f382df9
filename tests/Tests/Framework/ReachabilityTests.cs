/*
 * Checks how the game judges its connection by asking a server, here a small listener on the
 * loopback address that sends one prepared answer. The server address is set before IRVManager is
 * first asked for; then the game plays until the manager reports a status to its listener.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Velmorra.Engine;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Framework;

public class ReachabilityTests : GameTest
{
    [Theory]
    [InlineData("HTTP/1.1 404 Not Found", NetReachabilityStatus.NetVerified)]
    [InlineData("HTTP/1.1 302 Found\r\nLocation: http://login.test/", NetReachabilityStatus.Mismatch)]
    [InlineData("", NetReachabilityStatus.Offline)]
    public void TheServersAnswerTellsTheStatus(string answer, NetReachabilityStatus expected)
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        ReachabilityChecker.Server = Task.FromResult<Uri?>(new($"http://{listener.LocalEndpoint}/"));
        // An empty answer means that nobody listens: the port is already in the address, but
        // connecting to it fails.
        if (answer == "") listener.Stop();
        else _ = Serve(listener, answer);
        var heard = new List<NetReachabilityStatus>();
        IRVManager.Instance.AddOnNetworkStateChangeFunction(heard.Add);
        // Until the answer is in, the status is pending, and no change has been reported.
        Assert.Equal(NetReachabilityStatus.PendingVerification, IRVManager.Instance.CurrentNetStatus);

        PlayUntil(() => heard.Count > 0);
        Assert.Equal([expected], heard);
    }

    [Fact]
    public void WithoutAServerTheGameIsOffline()
    {
        _ = IRVManager.Instance;
        GameLoop.Step();
        Assert.Equal(NetReachabilityStatus.Offline, IRVManager.Instance.CurrentNetStatus);
    }

    static async Task Serve(TcpListener listener, string answer)
    {
        using var client = await listener.AcceptTcpClientAsync();
        var stream = client.GetStream();
        await stream.ReadAtLeastAsync(new byte[4096], 1);
        // The blank line ends the headers, and a length of 0 tells the client not to wait for a
        // body.
        await stream.WriteAsync(Encoding.ASCII.GetBytes($"{answer}\r\nContent-Length: 0\r\n\r\n"));
    }
}
