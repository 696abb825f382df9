namespace Velmorra.Engine.Sound;

/// <summary>Something that can be played. Its samples may still be in the making: music waits for them, an effect doesn't.</summary>
/// <param name="effect">What it is made from; none for music.</param>
sealed class Clip(Recipe? effect = null)
{
    readonly Lock change = new();
    volatile short[][] takes = [];

    /// <summary>The frame with which music goes on after its end.</summary>
    public int Restart { get; private set; }

    public Rank Rank { get; } = effect switch { null => Rank.Music, { IsFirst: true } => Rank.First, _ => Rank.Usual };
    public bool IsMusic => Rank == Rank.Music;
    public Climb Climb { get; } = effect?.Climb ?? default;

    /// <summary>In semitones, from start to start.</summary>
    public float Stray { get; } = effect?.Stray ?? 0;

    /// <summary>The music all but stops while it is heard.</summary>
    public bool IsAlone { get; } = effect is { IsAlone: true };

    /// <summary>How much is heard of it beside others, 1 being usual.</summary>
    public float Weight { get; } = MathF.Pow(10, (effect?.Volume ?? 0) / 20);

    /// <summary>For the mixer's thread only.</summary>
    public Series Series { get; } = new(effect?.Climb ?? default);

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
            takes = filled;
        }
    }

    /// <summary>Nobody hears it any more.</summary>
    public void Empty()
    {
        lock (change) takes = [];
    }
}
