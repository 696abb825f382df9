using System.Net;
using System.Net.Sockets;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Net;
using Xunit;
using WebRequest = Velmorra.Network.WebRequest;

namespace Velmorra.Tests.Net;

public sealed class ResetLineTests : GameTest
{
    const int Requests = 200;

    /// <summary>Something between the game and its server resets each connection at once. Each request must still end, without an answer.</summary>
    [Fact]
    public void ARequestOnAResetLineEndsWithoutAnAnswer()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start(Requests);
        _ = Reset(listener);
        string address = $"http://{listener.LocalEndpoint}/";
        List<Task> answers = [];
        Play(() =>
        {
            for (int i = 0; i < Requests; i++)
            {
                answers.Add(Transport.Post(address, "{}", patience: TimeSpan.FromSeconds(1)));
                answers.Add(WebRequest.Post(address, "{}", patience: TimeSpan.FromSeconds(1)));
            }
        });
        PlayUntil(() => answers.TrueForAll(static answer => answer.IsCompleted));
        Assert.All(answers, static answer => Assert.Null(answer.Exception));
    }

    /// <summary>The game must count as offline then. Otherwise the title waits for the server, and pages for what it would send.</summary>
    [Fact]
    public void AResetLineIsNoConnection()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start(Requests);
        Task.Run(() => Reset(listener));
        ReachabilityChecker.Server = Task.FromResult<Uri?>(new($"http://{listener.LocalEndpoint}/"));
        for (int i = 0; i < Requests; i++)
        {
            var checker = new ReachabilityChecker();
            var thing = Enter(new SceneObject { Components = { checker } });
            PlayUntil(() => checker.Status != NetReachabilityStatus.PendingVerification);
            Assert.Equal(NetReachabilityStatus.Offline, checker.Status);
            thing.Destroy();
        }
    }

    static async Task Reset(TcpListener listener)
    {
        while (true) (await listener.AcceptSocketAsync()).Close(0);
    }
}
