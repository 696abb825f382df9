namespace Velmorra.Engine.Sound;

/// <summary>Carries commands from the game's thread to the mixer's, without locks.</summary>
sealed class CommandQueue
{
    const int Capacity = 1024;

    readonly MixCommand[] ring = new MixCommand[Capacity];
    volatile int written;
    volatile int taken;

    /// <summary>Adds a command. False when the queue is full, because no sound device empties it.</summary>
    public bool TryAdd(in MixCommand command)
    {
        if (written - taken == Capacity) return false;
        ring[written & Capacity - 1] = command;
        written++;
        return true;
    }

    public bool TryTake(out MixCommand command)
    {
        command = default;
        if (taken == written) return false;
        command = ring[taken & Capacity - 1];
        taken++;
        return true;
    }
}
