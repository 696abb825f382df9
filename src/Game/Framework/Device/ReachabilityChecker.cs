using System.Net;
using System.Net.Sockets;
using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>
/// Asks the game server again and again whether it can be reached. Each request has a time limit,
/// so that the status isn't pending for ever.
/// </summary>
public sealed class ReachabilityChecker : Component, IStart
{
    const float PauseWhileOnline = 15, PauseWhileOffline = 4;
    static readonly HttpClient client = new(new SocketsHttpHandler { AllowAutoRedirect = false, UseProxy = false }) { Timeout = TimeSpan.FromSeconds(5) };

    static readonly Task<Uri?> nowhere = Task.FromResult<Uri?>(null);

    readonly CancellationTokenSource life = new();

    static ReachabilityChecker() => GameLoop.OnReset(static () => Server = nowhere);

    /// <summary>The address of the game server; null for none. Until the task is done, the status is pending.</summary>
    public static Task<Uri?> Server { get; set; } = nowhere;

    public NetReachabilityStatus Status { get; private set; } = NetReachabilityStatus.PendingVerification;
    public string LastError { get; private set; } = "";
    public event NetReachabilityCallback? StatusChanged;

    public void Start() => Watch().Forget();

    protected override void OnDestroy() => life.Cancel();

    async Task Watch()
    {
        if (await Server is not { } server)
        {
            Become(NetReachabilityStatus.Offline);
            return;
        }
        while (!life.IsCancellationRequested)
        {
            var answer = await Ask(server);
            if (life.IsCancellationRequested) return;
            Become(answer);
            await Async.RealSeconds(answer == NetReachabilityStatus.NetVerified ? PauseWhileOnline : PauseWhileOffline, life.Token);
        }
    }

    /// <summary>
    /// Sends one request. Any reply means that the server is there, but a redirection comes
    /// from a network that asks for a login first.
    /// </summary>
    async Task<NetReachabilityStatus> Ask(Uri server)
    {
        try
        {
            using var answer = await client.GetAsync(server, HttpCompletionOption.ResponseHeadersRead, life.Token);
            bool redirected = answer.StatusCode is >= HttpStatusCode.MultipleChoices and < HttpStatusCode.BadRequest;
            return redirected ? NetReachabilityStatus.Mismatch : NetReachabilityStatus.NetVerified;
        }
        // A connection that is reset as soon as it stands brings a bare SocketException.
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException or SocketException)
        {
            return NetReachabilityStatus.Offline;
        }
        catch (Exception error)
        {
            LastError = error.Message;
            return NetReachabilityStatus.Error;
        }
    }

    void Become(NetReachabilityStatus status)
    {
        if (Status == status) return;
        Status = status;
        foreach (var callback in StatusChanged?.GetInvocationList() ?? [])
        {
            try { ((NetReachabilityCallback)callback)(status); }
            catch (Exception error) { Log.Exception(error, "network status"); }
        }
    }
}
