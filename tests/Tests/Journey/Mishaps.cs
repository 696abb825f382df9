using Velmorra.Engine;

namespace Velmorra.Tests.Journey;

/// <summary>What befalls a player who has no luck with devices, clocks, disks, lines and servers. Each session draws its own.</summary>
sealed class Mishaps(World world, Random chance)
{
    const float BetweenClocks = 60;

    static readonly TimeSpan[] errors = [TimeSpan.FromMinutes(7), TimeSpan.FromHours(5), TimeSpan.FromDays(1), TimeSpan.FromDays(9), TimeSpan.FromDays(40)];

    readonly List<string> story = [];
    readonly Fortune fortune = new(world, chance);
    float clockChanges;
    int lastEntry;

    /// <summary>Before a session; answers what has happened.</summary>
    public string Strike()
    {
        story.Clear();
        BringLuck();
        world.IsLineBad = Happens(4, "a bad line");
        if (Happens(3, "the other device")) world.ChangeDevice();
        if (Happens(8, "a damaged disk")) world.DamageDisk();
        if (world.Server.IsUp && Happens(12, "the server has lost its file")) world.Server.LoseFile();
        clockChanges = Happens(4, "a wrong clock") ? BetweenClocks * chance.NextSingle() : float.MaxValue;
        lastEntry = Happens(4, "a sudden end") ? chance.Next(1, 12) : int.MaxValue;
        fortune.Begin();
        return string.Join(", ", story);
    }

    /// <summary>The line is good again, and the clock right.</summary>
    public void BringLuck()
    {
        world.IsLineBad = false;
        world.DeviceClock.Error = default;
    }

    /// <summary>For each frame: the clock jumps ahead or back, and comes right again.</summary>
    public void Live()
    {
        fortune.Live();
        if (Time.UnscaledNow < clockChanges) return;
        clockChanges += BetweenClocks * chance.NextSingle();
        world.DeviceClock.Error = world.DeviceClock.Error != default ? default : errors[chance.Next(errors.Length)] * (chance.Next(2) * 2 - 1);
    }

    /// <summary>The program dies as soon as something has changed for the player: the disk is at work on it, and the server may have heard.</summary>
    public bool IsFatal => world.Ledger.CountEntries() >= lastEntry;

    bool Happens(int once, string what)
    {
        if (chance.Next(once) != 0) return false;
        story.Add(what);
        return true;
    }
}
