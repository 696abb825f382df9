using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.Storage;
using Velmorra.Net;
using Velmorra.Server;
using Velmorra.Tests.Services;

namespace Velmorra.Tests.Journey;

/// <summary>A player's device and its server, whose clock moves with the frames and can be put forward.</summary>
sealed class World : TimeProvider, IDisposable
{
    static readonly TimeSpan frame = TimeSpan.FromSeconds(1 / 60.0), patience = TimeSpan.FromSeconds(5);

    readonly string folder = Path.Combine(Path.GetTempPath(), $"velmorra-journey-{Guid.NewGuid():N}");
    readonly int seed;
    readonly bool isDrawn;

    /// <summary>A Monday evening.</summary>
    DateTimeOffset now = new(2026, 3, 2, 18, 0, 0, TimeSpan.Zero);
    GameServer? server;
    Uri? address;

    /// <param name="isDrawn">As far as that needs no graphics card; else frames pass faster.</param>
    /// <param name="firstLevel">Where the player stands when it begins.</param>
    public World(int seed, bool hasServer, bool isDrawn, int firstLevel)
    {
        (this.seed, this.isDrawn) = (seed, isDrawn);
        Ledger = new(Faults);
        if (firstLevel > 1) Ledger.Open(Past.Write(PlayerFolder, firstLevel));
        if (hasServer) Connect();
    }

    public Ledger Ledger { get; }
    public Costs Costs { get; } = new();

    /// <summary>What was logged, by the game or by the server, and what the ledger doesn't explain.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>The player has left the game.</summary>
    public bool IsOver { get; private set; }

    public bool IsConnected => server != null;

    /// <summary>Where the server is, while the line is there.</summary>
    public Uri? Server => IsConnected ? address : null;
    public override DateTimeOffset GetUtcNow() => now;
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    string PlayerFolder => Path.Combine(folder, "player");

    public void Pass(TimeSpan time) => now += time;

    /// <summary>The program starts with what the device remembers. Whatever ran before is killed.</summary>
    public void Begin()
    {
        GameLoop.Reset();
        IsOver = false;
        if (address != null && !IsConnected) Connect();
        AppFolders.Use(PlayerFolder);
        Picture.IsOn = isDrawn;
        CosmeticRandom.Repeat(seed);
        KTRandom.ResetAllGlobalRandoms(seed);
        Log.Written += Hear;
        MainThread.Post(Open);
    }

    void Open()
    {
        PlayerNeeds.Clock = this;
        Browser.Opener = static _ => { };
        Reminders.Service = new TestNotifications();
        AppSignals.Quit += () => IsOver = true;
        GameStart.Open(Task.FromResult(address));
        PlayerNeeds.Reports = Ledger.Over(PlayerNeeds.Reports);
    }

    /// <param name="isWaiting">For the network or the disk, to whom a frame that lasts no time gives none.</param>
    /// <param name="isResting">Nothing was touched for a while.</param>
    public void Step(bool isWaiting, bool isResting)
    {
        Transport.Settle(patience);
        Sprites.WaitUntilReady();
        if (isWaiting) Thread.Sleep(1);
        now += frame;
        Costs.Measure(static () => GameLoop.Step(), isResting);
        Ledger.Check();
    }

    /// <summary>The line is there, or back.</summary>
    public void Connect()
    {
        server = GameServer.Start(new()
        {
            Folder = Path.Combine(folder, "server"), Assets = AppFolders.Shipped, Port = address?.Port ?? 0, Clock = this, Report = text => Faults.Add($"server: {text}"),
        }).GetAwaiter().GetResult();
        address = server.Address;
    }

    public void Disconnect()
    {
        server?.DisposeAsync().AsTask().Wait();
        server = null;
    }

    public void Dispose()
    {
        GameLoop.Reset();
        Disconnect();
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    void Hear(string text, string stack, LogType type)
    {
        if (type != LogType.Information) Faults.Add($"{type}: {text}\n{(stack == "" ? Environment.StackTrace : stack)}");
    }
}
