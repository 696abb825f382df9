using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Storage;
using Velmorra.Net;
using Velmorra.Server;

namespace Velmorra.Tests.Journey;

/// <summary>A player's device and its server, whose clock moves with the frames and can be put forward.</summary>
sealed class World : TimeProvider, IDisposable
{
    static readonly TimeSpan frame = TimeSpan.FromSeconds(1 / 60.0);

    readonly string folder = Path.Combine(Path.GetTempPath(), $"velmorra-journey-{Guid.NewGuid():N}");
    readonly List<string> troubles = [];
    DateTimeOffset now = new(2026, 3, 2, 18, 0, 0, TimeSpan.Zero);
    GameServer? server;
    Uri? address;

    public World(bool hasServer)
    {
        if (hasServer) Connect();
    }

    public Ledger Ledger { get; } = new();
    public Costs Costs { get; } = new();

    /// <summary>Whether frames are drawn, as far as that needs no graphics card.</summary>
    public bool IsDrawn { get; init; }

    /// <summary>What was logged as an error.</summary>
    public List<string> Troubles => troubles;

    public List<string> TakeTroubles()
    {
        var taken = troubles.Concat(Ledger.Faults).ToList();
        troubles.Clear();
        Ledger.Faults.Clear();
        return taken;
    }

    public bool IsOver { get; private set; }

    public override DateTimeOffset GetUtcNow() => now;
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public void Pass(TimeSpan time) => now += time;

    /// <summary>The program starts with whatever the device remembers.</summary>
    public void Begin()
    {
        GameLoop.Reset();
        Picture.IsOn = IsDrawn;
        AppFolders.Use(Path.Combine(folder, "player"));
        IsOver = false;
        if (address != null && !IsConnected) Connect();
        Log.Written += Hear;
        MainThread.Post(() =>
        {
            PlayerNeeds.Clock = this;
            GameStart.Open(Task.FromResult(address));
            Ledger.Open(PlayerNeeds.Reports);
            PlayerNeeds.Reports = Ledger;
            Browser.Opener = static _ => { };
            AppSignals.Quit += () => IsOver = true;
        });
    }

    /// <param name="isWaiting">For the network, the disk or the art, to whom a frame that lasts no time gives none.</param>
    public void Step(bool isWaiting, bool isResting)
    {
        Transport.Settle(TimeSpan.FromSeconds(5));
        Sprites.WaitUntilReady();
        if (isWaiting) Thread.Sleep(1);
        now += frame;
        Costs.Measure(static () => GameLoop.Step(), isResting);
        Ledger.Check();
    }

    /// <summary>The line is there, or back.</summary>
    public void Connect()
    {
        var options = new ServerOptions { Folder = Path.Combine(folder, "server"), Assets = AppFolders.Shipped, Port = address?.Port ?? 0, Clock = this, Report = text => troubles.Add($"server: {text}") };
        server = GameServer.Start(options).GetAwaiter().GetResult();
        address = server.Address;
    }

    public void Disconnect()
    {
        server?.DisposeAsync().AsTask().Wait();
        server = null;
    }

    public bool IsConnected => server != null;

    public void Dispose()
    {
        GameLoop.Reset();
        Disconnect();
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    void Hear(string text, string stack, LogType type)
    {
        if (type is LogType.Warning) troubles.Add($"warning: {text}");
        if (type is LogType.Error or LogType.Exception or LogType.Assert) troubles.Add($"{text}\n{stack}");
    }
}
