namespace Velmorra.Engine.Sound;

/// <summary>
/// A sound effect or a piece of music. If it is started before its samples are ready, music begins as soon as they are, and an effect is
/// skipped.
/// </summary>
/// <param name="effect">The recipe of a sound effect; null for music.</param>
sealed class Clip(Recipe? effect = null)
{
    readonly Lock change = new();
    volatile short[][] takes = [];

    /// <summary>Where the music loops: the audio frame with which it continues after its end.</summary>
    public int Restart { get; private set; }

    public Rank Rank { get; } = effect switch { null => Rank.Music, { IsFirst: true } => Rank.First, _ => Rank.Usual };
    public bool IsMusic => Rank == Rank.Music;
    public Climb Climb { get; } = effect?.Climb ?? default;

    /// <summary>How far the pitch varies at random from start to start, in semitones.</summary>
    public float Stray { get; } = effect?.Stray ?? 0;

    /// <summary>Whether the music almost falls silent while this effect is heard.</summary>
    public bool IsAlone { get; } = effect is { IsAlone: true };

    /// <summary>
    /// The audio frame from which only the echo of such an effect is left. The music returns during the echo, so that the first note of a
    /// new piece, which waits for its end, is as loud as the others.
    /// </summary>
    public int Echo { get; private set; }

    /// <summary>The gain that follows from the effect's volume: 1 is usual, 2 is twice the amplitude.</summary>
    public float Weight { get; } = MathF.Pow(10, (effect?.Volume ?? 0) / 20);

    /// <summary>What the mixer remembers of an effect from start to start. Only the mixer's thread may use it.</summary>
    public Series Series { get; } = new(effect?.Climb ?? default);

    /// <summary>How often the game has started this effect. Each start gets this count as its number. Music isn't counted.</summary>
    public int Starts { get; set; }

    /// <summary>
    /// The samples, left and right in turn, in 16 bits to save memory. An effect that is heard often has several takes, which differ a
    /// little. Empty until they are ready.
    /// </summary>
    public short[][] Takes => takes;

    public void Fill(short[][] made, int restart = 0, CancellationToken cancelled = default)
    {
        lock (change)
        {
            if (cancelled.IsCancellationRequested) return;
            Restart = restart;
            if (IsAlone) Echo = FindEcho(made[0]);
            takes = made;
        }
    }

    static int FindEcho(short[] stereo)
    {
        const float Faint = 0.1f;
        float faint = Faint * stereo.Max(Math.Abs);
        return Array.FindLastIndex(stereo, sample => Math.Abs(sample) > faint) / SampleRate.Channels;
    }

    /// <summary>Frees the samples of music that is no longer needed.</summary>
    public void Empty()
    {
        lock (change) takes = [];
    }
}
