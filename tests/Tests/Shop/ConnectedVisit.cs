/*
 * Gives shop tests a connection that stays on the machine: a listener on the loopback address
 * answers requests, and the reachability checker is pointed at it. Derived tests enter the lobby,
 * call Connect to wait until the connection is verified, and then press the price button and a
 * button of the store's sheet.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Shop;
using Velmorra.Tests.Story;

namespace Velmorra.Tests.Shop;

/// <summary>The base of tests in which a player with 100 coins and a connection buys things by their buttons.</summary>
public abstract class ConnectedVisit : LobbyVisit
{
    readonly TcpListener server = new(IPAddress.Loopback, 0);

    protected ConnectedVisit()
    {
        // The listener must start first: port 0 lets the system choose a port, and LocalEndpoint
        // tells the chosen one only afterwards.
        server.Start();
        MainThread.Post(() => Answer().Forget());
        ReachabilityChecker.Server = Task.FromResult<Uri?>(new($"http://{server.LocalEndpoint}/"));
        ShopStart.Fill();
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    protected static void Connect() => WaitUntil(static () => IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.NetVerified);

    protected static Button PriceButton() => (Button)(PopupManager.Instance.GetCurrentPopup()?.Object ?? Scenes.Active)
        .GetAll<StorePriceText>().Find(price => price.Object.IsRunning)!.Object;

    protected static List<Button> Sheet() => Scenes.Persistent.Children.Last(static thing => thing.Name == "SystemDialog").GetAll<Button>();

    /// <summary>Presses a button within a frame, as a real click does.</summary>
    protected static void Press(Button button)
    {
        MainThread.Post(button.Click);
        Frames(4);
    }

    async Task Answer()
    {
        // The loop has no exit of its own. Disposing the listener makes the waiting accept throw,
        // which ends it.
        while (true)
        {
            using var client = await server.AcceptTcpClientAsync();
            await client.GetStream().ReadAtLeastAsync(new byte[4096], 1);
            await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n"));
        }
    }
}
