using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>
/// Mixes all sounds that are playing. The game posts commands from its thread; the sound device pulls samples from its own. Neither ever
/// waits for the other, and mixing allocates nothing.
/// </summary>
sealed class Mixer
{
    const int VoiceCount = 48, Block = 512;

    /// <summary>
    /// If an effect is started again at the same pitch within this many audio frames, it is played only once, a little
    /// louder.
    /// </summary>
    public static readonly int SameMoment = SampleRate.Frames(0.045f);

    static readonly int softStop = SampleRate.Frames(0.02f), changeOfMusic = SampleRate.Frames(0.6f);

    readonly CommandQueue commands = new();
    readonly Voice[] voices = new Voice[VoiceCount];
    readonly SubtractiveRandom chance = new(1);
    long now;
    Ducking usual = new(depth: 6), music = new(depth: 2.5f);
    Limiter limiter = new();

    /// <summary>While true, the output is silent and every sound stays where it is.</summary>
    public volatile bool Paused;

    public void Post(in MixCommand command) => commands.TryAdd(command);

    /// <summary>Overwrites the buffer with the next samples, left and right in turn.</summary>
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();
        if (Paused) return;
        while (commands.TryTake(out var command)) Obey(command);
        for (int i = 0; i < voices.Length; i++)
            if (voices[i].Arrives()) voices[i].WaitFor(Math.Max(EndMusic(changeOfMusic, but: i), RestOfTunes()));
        for (int i = 0; i < stereo.Length; i += Block) Add(stereo[i..Math.Min(i + Block, stereo.Length)]);
        limiter.Apply(stereo);
        now += stereo.Length / SampleRate.Channels;
    }

    /// <summary>
    /// Adds all sounds to a block of samples: first the most important effects, then the others, then music. Each group is turned down
    /// while those before it are heard.
    /// </summary>
    void Add(Span<float> block)
    {
        bool isHushed = Add(block, Rank.First);
        float before = usual.Gain;
        usual.Follow(block);
        isHushed |= Add(block, Rank.Usual, before, usual.Gain);
        before = music.Gain;
        music.Follow(block, isHushed);
        Add(block, Rank.Music, before, music.Gain);
    }

    /// <returns>Whether one of these sounds has to be heard alone.</returns>
    bool Add(Span<float> block, Rank rank, float from = 1, float to = 1)
    {
        bool isAlone = false;
        foreach (ref var voice in voices.AsSpan())
        {
            if (voice.Clip is not { } clip || clip.Rank != rank) continue;
            isAlone |= voice.IsAlone;
            voice.AddTo(block, from, to);
        }
        return isAlone;
    }

    void Obey(in MixCommand command)
    {
        switch (command.Action)
        {
            case MixAction.Start when command.Clip!.IsMusic:
                // If the same piece is playing already, it restarts at once, without a fade-out. Music that hasn't begun yet is dropped.
                foreach (ref var voice in voices.AsSpan())
                    if (voice.IsAwaited || voice.Clip == command.Clip) voice.End(softStop);
                FindPlace().Start(command);
                break;
            case MixAction.Start:
                int step = Climb.TurnRound(command.Step + command.Clip.Series.StepAt(now));
                if (JoinsAnother(command, step)) break;
                float gain = GainAmongOthers(command.Clip);
                FindPlace().Start(command with { Volume = command.Volume * gain }, step, chance);
                break;
            case MixAction.Stop:
                foreach (ref var voice in voices.AsSpan())
                    if (voice.Clip == command.Clip) voice.Leave(command.Number, softStop);
                break;
            case MixAction.StopMusic:
                EndMusic(Math.Max(softStop, command.Fade));
                break;
        }
    }

    /// <summary>Audio frames until the effects that are heard alone have ended. New music waits for them.</summary>
    int RestOfTunes()
    {
        int last = 0;
        foreach (ref var voice in voices.AsSpan())
            if (voice.Clip is { IsAlone: true }) last = Math.Max(last, voice.FramesLeft);
        return last;
    }

    /// <summary>
    /// Fades out all music except the voice with the index <paramref name="but"/>. Music that is already fading out keeps its pace,
    /// unless this fade is shorter.
    /// </summary>
    /// <returns>Audio frames until all of that music is silent.</returns>
    int EndMusic(int fade, int but = -1)
    {
        int last = 0;
        for (int i = 0; i < voices.Length; i++)
            if (i != but && voices[i].Clip is { IsMusic: true }) last = Math.Max(last, voices[i].End(fade));
        return last;
    }

    /// <summary>
    /// Looks for a copy of the effect that has only just started at the same pitch. If there is one, makes it a bit louder instead of
    /// starting another. Otherwise, thirty pieces that are crushed at once would start thirty copies, and clip.
    /// </summary>
    bool JoinsAnother(in MixCommand command, int step)
    {
        foreach (ref var voice in voices.AsSpan())
        {
            if (voice.Clip != command.Clip || voice.Step != step || voice.Age >= SameMoment || voice.IsEnding) continue;
            voice.Join(command.Number);
            return true;
        }
        return false;
    }

    /// <summary>
    /// The gain for a new effect. It is lower if other effects have just started or if the same one is still playing, so that many
    /// together don't get too loud.
    /// </summary>
    float GainAmongOthers(Clip own)
    {
        const float Crowd = 0.4f;
        float others = 0;
        foreach (ref var voice in voices.AsSpan())
        {
            if (voice.Clip is not { IsMusic: false } clip) continue;
            if (clip == own) others += clip.Weight * voice.Rest;
            else if (own.Rank != Rank.First && voice.Age < SameMoment) others += clip.Weight;
        }
        return 1 / (1 + Crowd * others);
    }

    /// <summary>
    /// Finds a free voice. If all are busy, the ordinary effect that has been playing longest is cut off for the new sound.
    /// </summary>
    ref Voice FindPlace()
    {
        int oldest = 0;
        for (int i = 0; i < voices.Length; i++)
        {
            if (voices[i].Clip is not { } clip) return ref voices[i];
            if (clip.Rank == Rank.Usual && (voices[i].Age > voices[oldest].Age || voices[oldest].Clip!.Rank != Rank.Usual)) oldest = i;
        }
        return ref voices[oldest];
    }
}
