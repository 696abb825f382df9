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

    public Clip? Clip { get; private set; }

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
    };

    public void End(int fade)
    {
        IsEnding = true;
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
        if (Clip!.Samples is not { } samples)
        {
            if (!Clip.IsMusic || IsEnding) Clip = null;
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
                position -= length;
            }
            if (rampLeft > 0)
            {
                gain += gainStep;
                if (--rampLeft == 0 && IsEnding) return false;
            }
            int frame = (int)position;
            int next = frame + 1 < length ? frame + 1 : Clip!.IsMusic ? 0 : frame;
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
