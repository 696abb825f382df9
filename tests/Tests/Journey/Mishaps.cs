using Velmorra.Engine;

namespace Velmorra.Tests.Journey;

/// <summary>
/// Bad luck with devices, clocks, disks, connections, servers and the moment at which the player leaves. Each session draws its
/// own.
/// </summary>
sealed class Mishaps(World world, Random chance)
{
    const float BetweenClocks = 60;

    /// <summary>Seconds from the start of a session until the server's backup is restored. A short session may be over by then.</summary>
    const float LongestWait = 40;

    /// <summary>Seconds from a level's last goal until the lobby has shown its popups.</summary>
    const float LongestWayHome = 20;

    static readonly TimeSpan[] errors = [TimeSpan.FromMinutes(7), TimeSpan.FromHours(5), TimeSpan.FromDays(1), TimeSpan.FromDays(9), TimeSpan.FromDays(40)];

    readonly List<string> story = [];
    readonly Fortune fortune = new(world, chance);
    float clockChanges, afterWin, leaves, backupReturns;
    int lastEntry;

    /// <summary>Draws the mishaps of the next session, and returns their names.</summary>
    public string Strike()
    {
        story.Clear();
        BringLuck();
        world.IsLineBad = Happens(4, "a bad line");
        if (Happens(3, "the other device")) world.ChangeDevice();
        if (Happens(8, "a damaged disk")) world.DamageDisk();
        if (world.Server.IsUp && Happens(12, "the server has lost its file")) world.Server.LoseFile();
        if (world.Server.IsUp && Happens(4, "a backup of the server")) world.Server.BackUp();
        backupReturns = Happens(8, "the backup is restored") ? LongestWait * chance.NextSingle() : float.MaxValue;
        clockChanges = Happens(4, "a wrong clock") ? BetweenClocks * chance.NextSingle() : float.MaxValue;
        lastEntry = Happens(4, "a sudden end") ? chance.Next(1, 12) : int.MaxValue;
        afterWin = Happens(2, "leaves after a win") ? LongestWayHome * chance.NextSingle() : float.MaxValue;
        leaves = float.MaxValue;
        if (Happens(4, "midnight")) world.PassTo(TimeSpan.FromDays(1), early: TimeSpan.FromMinutes(3 * chance.NextDouble()));
        fortune.Begin();
        return string.Join(", ", story);
    }

    /// <summary>Mends the connection and sets the clock right.</summary>
    public void BringLuck()
    {
        world.IsLineBad = false;
        world.DeviceClock.Error = default;
    }

    /// <summary>
    /// Called for each frame. Now and then the device's clock jumps ahead or back, and later comes right again. The server's backup may be
    /// restored while the game is open.
    /// </summary>
    public void Live()
    {
        fortune.Live();
        if (leaves == float.MaxValue && SeenWin.Current != null) leaves = Time.UnscaledNow + afterWin;
        if (Time.UnscaledNow >= backupReturns)
        {
            backupReturns = float.MaxValue;
            if (world.Server.IsUp) world.Server.Restore();
        }
        if (Time.UnscaledNow < clockChanges) return;
        clockChanges += BetweenClocks * chance.NextSingle();
        world.DeviceClock.Error = world.DeviceClock.Error != default ? default : errors[chance.Next(errors.Length)] * (chance.Next(2) * 2 - 1);
    }

    /// <summary>
    /// Whether the player leaves the game now: at a random moment between winning a level and the lobby's last popup.
    /// </summary>
    public bool HasEnough => Time.UnscaledNow >= leaves;

    /// <summary>
    /// Whether the program is killed now. That happens right after a gain or a cost, while the disk may still be writing the change
    /// and the server may already know of it.
    /// </summary>
    public bool IsFatal => world.Ledger.CountEntries() >= lastEntry;

    bool Happens(int once, string what)
    {
        if (chance.Next(once) != 0) return false;
        story.Add(what);
        return true;
    }
}
