namespace Velmorra.Engine.Sound;

/// <summary>Something that can be played. Its samples may still be in the making: music waits for them, an effect doesn't.</summary>
sealed class Clip(bool isMusic, Climb climb = default, bool isAlone = false)
{
    readonly Lock change = new();
    volatile short[][] takes = [];

    /// <summary>The frame with which music goes on after its end.</summary>
    public int Restart { get; private set; }

    /// <summary>The highest sample of an effect, 1 being full scale.</summary>
    public float Peak { get; private set; }

    public bool IsMusic => isMusic;
    public Climb Climb => climb;

    /// <summary>The music all but stops while it is heard.</summary>
    public bool IsAlone => isAlone;

    /// <summary>For the mixer's thread only.</summary>
    public Series Series { get; } = new(climb);

    /// <summary>How often the game has started it.</summary>
    public int Starts { get; set; }

    /// <summary>
    /// Left and right in turn, in 16 bits: half the memory, and no ear can tell. An effect that is heard often was struck several
    /// times; none until they are made.
    /// </summary>
    public short[][] Takes => takes;

    public void Fill(float[][] made, int restart = 0, CancellationToken cancelled = default)
    {
        short[][] filled = [.. made.Select(take => Array.ConvertAll(take, sample => (short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue)))];
        lock (change)
        {
            if (cancelled.IsCancellationRequested) return;
            Restart = restart;
            if (!isMusic) Peak = made.Max(take => take.Max(MathF.Abs));
            takes = filled;
        }
    }

    /// <summary>Nobody hears it any more.</summary>
    public void Empty()
    {
        lock (change) takes = [];
    }
}
