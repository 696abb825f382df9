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

    public void Start(in MixCommand command) => this = new Voice
    {
        Clip = command.Clip,
        rate = command.Rate,
        delay = command.Delay,
        gain = command.Volume,
        fullGain = command.Volume,
        firstStart = command.Number,
        lastStart = command.Number,
        IsAwaited = command.Clip!.IsMusic,
    };

    /// <summary>True once, when it can be heard.</summary>
    public bool Arrives()
    {
        if (!IsAwaited || (samples = Clip!.Samples) == null) return false;
        IsAwaited = false;
        return true;
    }

    public void End(int fade)
    {
        if (IsEnding && rampLeft <= fade) return;
        IsEnding = true;
        IsAwaited = false;
        RampTo(0, fade);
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

    public void AddTo(Span<float> stereo)
    {
        int frames = stereo.Length / SampleRate.Channels;
        Age += frames;
        samples ??= Clip!.Samples;
        if (samples == null)
        {
            if (!Clip!.IsMusic || IsEnding) Clip = null;
            return;
        }
        int silent = Math.Min(delay, frames);
        delay -= silent;
        if (!Play(samples, stereo[(silent * SampleRate.Channels)..])) Clip = null;
    }

    /// <summary>False at the end.</summary>
    bool Play(short[] samples, Span<float> stereo)
    {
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
            float volume = gain / short.MaxValue;
            stereo[i] += volume * Between(samples[2 * frame], samples[2 * next], part);
            stereo[i + 1] += volume * Between(samples[2 * frame + 1], samples[2 * next + 1], part);
            position += rate;
        }
        return true;
    }

    static float Between(float a, float b, float part) => a + part * (b - a);
}
