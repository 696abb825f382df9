using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>One clip being played.</summary>
struct Voice
{
    double position;
    float rate;
    int delay;
    float gain;
    float fullGain;
    int firstStart, lastStart, stopped;
    float gainStep;
    int rampLeft;

    /// <summary>The samples being played. They are kept until the end, even if the clip has freed them.</summary>
    short[]? samples;

    public Clip? Clip { get; private set; }

    /// <summary>Whether this is music whose samples aren't ready yet. Until they are, the piece before it plays on.</summary>
    public bool IsAwaited { get; private set; }

    /// <summary>Audio frames since the game started the clip.</summary>
    public long Age { get; private set; }

    public bool IsEnding { get; private set; }

    /// <summary>The share of the clip that is still to be played, from 1 down to 0.</summary>
    public readonly float Rest => samples == null ? 0 : 1 - (float)position * SampleRate.Channels / samples.Length;

    /// <summary>Whether the music has to be almost silent now.</summary>
    public readonly bool IsAlone => Clip is { IsAlone: true } && position < Clip.Echo;

    /// <summary>Audio frames until the clip has been played once, or has faded out.</summary>
    public readonly int FramesLeft => samples == null ? 0 : IsEnding ? rampLeft : (int)((samples.Length / SampleRate.Channels - position) / rate);

    /// <summary>How many steps of a five-note scale the clip is played higher.</summary>
    public int Step { get; private set; }

    public void Start(in MixCommand command) => this = new Voice
    {
        Clip = command.Clip,
        rate = 1,
        delay = command.Delay,
        gain = command.Volume,
        fullGain = command.Volume,
        firstStart = command.Number,
        lastStart = command.Number,
        IsAwaited = command.Clip!.IsMusic,
    };

    /// <summary>
    /// Starts an effect, which varies a little each time: another take, slightly higher or lower, slightly louder or softer.
    /// </summary>
    public void Start(in MixCommand command, int step, SubtractiveRandom chance)
    {
        const float Touch = 0.12f;
        Start(command);
        var clip = command.Clip!;
        if (clip.Takes is { Length: > 0 } takes) samples = takes[clip.Series.NextTake(takes.Length, chance.NextDouble())];
        Step = step;
        rate = Pitch.Ratio(clip.Climb.Semitones(step) + clip.Stray * chance.NextStray());
        gain = fullGain *= 1 + Touch * chance.NextStray();
    }

    /// <summary>Whether the music that this voice waited for has just become ready. True only once.</summary>
    public bool Arrives()
    {
        if (!IsAwaited || Clip!.Takes is not [var music]) return false;
        samples = music;
        IsAwaited = false;
        return true;
    }

    public void WaitFor(int frames) => delay = Math.Max(delay, frames);

    /// <returns>Audio frames until the clip is silent.</returns>
    public int End(int fade)
    {
        if (delay > 0) Clip = null;
        if (Clip == null) return 0;
        if (IsEnding && rampLeft <= fade) return rampLeft;
        IsEnding = true;
        IsAwaited = false;
        RampTo(0, fade);
        return rampLeft;
    }

    /// <summary>Plays the clip a bit louder, up to a limit, in place of starting it a second time at the same moment.</summary>
    public void Join(int start)
    {
        const int MostJoined = 4;
        const float Louder = 1.1f;
        lastStart = start;
        if (lastStart - firstStart <= MostJoined) RampTo(fullGain *= Louder, SampleRate.Frames(0.005f));
    }

    /// <summary>
    /// Cancels one of the starts that <see cref="Join"/> has merged into this voice. The clip fades out when none is left.
    /// </summary>
    public void Leave(int start, int fade)
    {
        if (start >= firstStart && start <= lastStart && ++stopped > lastStart - firstStart) End(fade);
    }

    void RampTo(float goal, int frames)
    {
        rampLeft = Math.Max(1, frames);
        gainStep = (goal - gain) / rampLeft;
    }

    /// <param name="from">The gain at the first sample, by which <see cref="Ducking"/> turns the clip down.</param>
    /// <param name="to">The same gain at the last sample.</param>
    public void AddTo(Span<float> stereo, float from = 1, float to = 1)
    {
        int frames = stereo.Length / SampleRate.Channels;
        Age += frames;
        if (samples == null)
        {
            if (!Clip!.IsMusic || IsEnding) Clip = null;
            return;
        }
        int silent = Math.Min(delay, frames);
        delay -= silent;
        if (!Play(samples, stereo[(silent * SampleRate.Channels)..], from, to)) Clip = null;
    }

    /// <summary>Adds the next samples to the mix. False when the clip has ended.</summary>
    bool Play(short[] samples, Span<float> stereo, float from, float to)
    {
        float step = (to - from) / Math.Max(1, stereo.Length / SampleRate.Channels);
        int length = samples.Length / SampleRate.Channels;
        for (int i = 0; i < stereo.Length; i += SampleRate.Channels)
        {
            if (position >= length)
            {
                if (!Clip!.IsMusic) return false;
                position -= length - Clip.Restart;
            }
            if (rampLeft > 0)
            {
                gain += gainStep;
                if (--rampLeft == 0 && IsEnding) return false;
            }
            int frame = (int)position;
            int next = frame + 1 < length ? frame + 1 : Clip!.IsMusic ? Clip.Restart : frame;
            float part = (float)(position - frame);
            float volume = gain * from / short.MaxValue;
            stereo[i] += volume * Between(samples[2 * frame], samples[2 * next], part);
            stereo[i + 1] += volume * Between(samples[2 * frame + 1], samples[2 * next + 1], part);
            position += rate;
            from += step;
        }
        return true;
    }

    static float Between(float a, float b, float part) => a + part * (b - a);
}
