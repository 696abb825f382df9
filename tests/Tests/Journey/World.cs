using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Randomness;
using Velmorra.Net;
using Velmorra.Shop;
using Velmorra.Tests.Net;
using Velmorra.Tests.Services;

namespace Velmorra.Tests.Journey;

/// <summary>A player's two devices and their server. The clock of all moves with the frames, and can be put forward.</summary>
sealed class World : TimeProvider, IDisposable
{
    static readonly TimeSpan frame = TimeSpan.FromSeconds(1 / 60.0), patience = TimeSpan.FromSeconds(5);

    readonly string folder = Path.Combine(Path.GetTempPath(), $"velmorra-journey-{Guid.NewGuid():N}");
    readonly int seed;
    readonly bool isDrawn;
    readonly Device phone, tablet;
    readonly SeenWin win = new();

    /// <summary>A Monday evening.</summary>
    DateTimeOffset now = new(2026, 3, 2, 18, 0, 0, TimeSpan.Zero);
    Device device;
    BadLine? line;

    /// <param name="isDrawn">
    /// Whether each frame also runs the drawing code, as far as that needs no graphics card. Frames are faster without it.
    /// </param>
    /// <param name="firstLevel">The player's level at the beginning.</param>
    public World(int seed, bool hasServer, bool isDrawn, int firstLevel)
    {
        (this.seed, this.isDrawn) = (seed, isDrawn);
        device = phone = new(Path.Combine(folder, "phone"));
        tablet = new(Path.Combine(folder, "tablet"));
        DeviceClock = new(this);
        Ledger = new(Faults);
        Server = new(Path.Combine(folder, "server"), this, text => Faults.Add($"server: {text}"));
        if (firstLevel > 1) Ledger.Add(Past.Write(Path.Combine(folder, "phone"), firstLevel));
        GameLoop.Reset();
        if (hasServer) Server.Start();
    }

    public Ledger Ledger { get; }
    public Costs Costs { get; } = new();
    public Host Server { get; }
    public DeviceClock DeviceClock { get; }

    /// <summary>Whether requests and replies are late or lost in the next session.</summary>
    public bool IsLineBad { get; set; }

    /// <summary>What went wrong: warnings and errors of the game and the server, and what the ledger can't explain.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>Whether the player has left the game.</summary>
    public bool IsOver { get; private set; }

    public override DateTimeOffset GetUtcNow() => now;
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    /// <summary>Whether both devices log in to one account. If not, the second is a copy of the first.</summary>
    bool HasAccount => seed % 2 == 1;

    public void Pass(TimeSpan time) => now += time;

    /// <summary>Puts the clock forward to a time of day, or a little before it.</summary>
    public void PassTo(TimeSpan time, TimeSpan early)
    {
        var next = new DateTimeOffset(now.Date, TimeSpan.Zero) + time - early;
        now = next < now ? next.AddDays(1) : next;
    }

    /// <summary>Starts the program on the player's present device.</summary>
    public void Begin()
    {
        IsOver = false;
        if (Server is { IsUp: false, Address: not null }) Server.Start();
        if (IsLineBad && Server.Address is { } address) line = new(address) { IsBad = true };
        if (HasAccount) device.LogIn();
        device.Use();
        Ledger.Open();
        Picture.IsOn = isDrawn;
        CosmeticRandom.Repeat(seed);
        KTRandom.ResetAllGlobalRandoms(seed);
        Log.Written += Hear;
        MainThread.Post(Open);
    }

    void Open()
    {
        PlayerNeeds.Clock = DeviceClock;
        Browser.Opener = static _ => Task.FromResult(true);
        Reminders.Service = new TestNotifications();
        AppSignals.Quit += () => IsOver = true;
        GameStart.Open(Task.FromResult(line?.Address ?? Server.Address));
        PlayerNeeds.Reports = Ledger.Over(PlayerNeeds.Reports);
        ShopStart.Store.Purchased += _ => Ledger.Sell();
    }

    /// <param name="isWaiting">
    /// Whether the game waits for the network or the disk. The frame then also takes a little real time.
    /// </param>
    /// <param name="isResting">Whether nothing was touched for a while.</param>
    public void Step(bool isWaiting, bool isResting)
    {
        if (line == null) Transport.Settle(patience);
        Sprites.WaitUntilReady();
        if (isWaiting) Thread.Sleep(1);
        now += frame;
        Costs.Measure(static () => GameLoop.Step(), isResting);
        Ledger.Check();
        win.Look();
    }

    /// <param name="isKilled">The program dies at once: not even what is on its way to the disk gets there.</param>
    public void End(bool isKilled)
    {
        Log.Written -= Hear;
        if (isKilled) device.Kill();
        else
        {
            // The program, too, waits for its last requests before it ends.
            Transport.Settle(patience);
            GameLoop.Reset();
        }
        device.Use();
        if (IsOver && !isKilled && win.Check() is { } forgotten) Faults.Add(forgotten);
        Ledger.Close();
        GameLoop.Reset();
        line?.Dispose();
        line = null;
    }

    /// <summary>Lets the player go on with the other device.</summary>
    public void ChangeDevice()
    {
        // The second device is copied only after a server has given the player a number. Otherwise a server that has lost its data
        // could give each device a number of its own, and there would be two players.
        if (phone.IsNew || tablet.IsNew && !HasAccount && !phone.IsKnown) return;
        device = device == phone ? tablet : phone;
        if (device.IsNew && !HasAccount) device.CopyFrom(phone);
    }

    /// <summary>Damages what was saved last on the present device.</summary>
    public void DamageDisk() => device.Damage();

    public void Dispose()
    {
        GameLoop.Reset();
        Server.Stop();
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    void Hear(string text, string stack, LogType type)
    {
        if (type != LogType.Information) Faults.Add($"{type}: {text}\n{(stack == "" ? Environment.StackTrace : stack)}");
    }
}
