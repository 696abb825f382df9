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

    /// <summary>Kept to the end, whatever becomes of the clip.</summary>
    short[]? samples;

    public Clip? Clip { get; private set; }

    /// <summary>Music that is still in the making, while the piece before it goes on.</summary>
    public bool IsAwaited { get; private set; }

    /// <summary>Frames since the start was asked for.</summary>
    public long Age { get; private set; }

    public bool IsEnding { get; private set; }

    /// <summary>The share that is still to come.</summary>
    public readonly float Rest => samples == null ? 0 : 1 - (float)position * SampleRate.Channels / samples.Length;

    /// <summary>How far up the scale it is played.</summary>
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

    /// <summary>An effect is heard anew each time: another take, a hair higher or lower, a touch louder or softer.</summary>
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

    /// <summary>True once, when it can be heard.</summary>
    public bool Arrives()
    {
        if (!IsAwaited || Clip!.Takes is not [var music]) return false;
        samples = music;
        IsAwaited = false;
        return true;
    }

    public void WaitFor(int frames) => delay = Math.Max(delay, frames);

    /// <returns>The frames until it is gone.</returns>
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

    /// <summary>Stands for one more start of its clip at the same moment: a bit louder, up to a limit.</summary>
    public void Join(int start)
    {
        const int MostJoined = 4;
        const float Louder = 1.1f;
        lastStart = start;
        if (lastStart - firstStart <= MostJoined) RampTo(fullGain *= Louder, SampleRate.Frames(0.005f));
    }

    /// <summary>Ends once none of the starts that it stands for needs it any more.</summary>
    public void Leave(int start, int fade)
    {
        if (start >= firstStart && start <= lastStart && ++stopped > lastStart - firstStart) End(fade);
    }

    void RampTo(float goal, int frames)
    {
        rampLeft = Math.Max(1, frames);
        gainStep = (goal - gain) / rampLeft;
    }

    /// <param name="from">A gain that others decide on, at the first sample.</param>
    /// <param name="to">The same at the last one.</param>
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

    /// <summary>False at the end.</summary>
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
