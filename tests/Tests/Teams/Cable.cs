/*
 * Relays bytes between the game and a local server, so that a test can hold back either direction
 * or break the connection. Join accepts each connection and hands it to Connect, which dials the
 * server and runs one Copy for each direction until either ends. The loop in Join outlives Cut, so
 * the game can connect again at the same address until Dispose stops the listener.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace Velmorra.Tests.Teams;

/// <summary>A connection between the game and a server that breaks when a test wants it to.</summary>
sealed class Cable : IDisposable
{
    readonly TcpListener end = new(IPAddress.Loopback, 0);
    readonly ConcurrentBag<TcpClient> lines = [];
    readonly int server;

    public Cable(Uri server)
    {
        this.server = server.Port;
        end.Start();
        _ = Join();
    }

    /// <summary>
    /// Port 0 lets the system choose a free port, which is known only once the listener has
    /// started.
    /// </summary>
    public string Address => $"ws://{end.LocalEndpoint}/chat";

    /// <summary>Holds back what the server sends.</summary>
    public volatile bool IsHeld;

    /// <summary>Holds back what the game sends, which is lost if the connection is cut.</summary>
    public volatile bool IsDeaf;

    public void Cut()
    {
        while (lines.TryTake(out var line)) line.Dispose();
    }

    public void Dispose()
    {
        end.Stop();
        Cut();
    }

    async Task Join()
    {
        try
        {
            while (true)
            {
                var game = await end.AcceptTcpClientAsync().ConfigureAwait(false);
                var far = new TcpClient();
                // Both ends are listed before the dialling begins, so Cut also breaks a connection
                // that is still being made.
                lines.Add(game);
                lines.Add(far);
                _ = Connect(game, far);
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException) { }
    }

    async Task Connect(TcpClient game, TcpClient far)
    {
        try
        {
            await far.ConnectAsync(IPAddress.Loopback, server).ConfigureAwait(false);
            await Task.WhenAny(Copy(game, far, () => IsDeaf), Copy(far, game, () => IsHeld)).ConfigureAwait(false);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException or InvalidOperationException) { }
        game.Dispose();
        far.Dispose();
    }

    static async Task Copy(TcpClient from, TcpClient to, Func<bool> isHeld)
    {
        byte[] buffer = new byte[4096];
        try
        {
            // A held piece waits in the buffer and goes out when the flag falls. If the line was
            // cut meanwhile, the write fails and the piece is lost.
            while (await from.GetStream().ReadAsync(buffer).ConfigureAwait(false) is > 0 and var length)
            {
                while (isHeld()) await Task.Delay(1).ConfigureAwait(false);
                await to.GetStream().WriteAsync(buffer.AsMemory(0, length)).ConfigureAwait(false);
            }
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException or InvalidOperationException) { }
    }
}
