namespace Velmorra.Engine.Sound;

/// <summary>Sounds and music by id, for the game's thread. Only <see cref="Mix"/> belongs to the sound device's thread.</summary>
public static class Audio
{
    const float FadeOutSeconds = 0.6f;

    static readonly Func<string, string> asked = static id => id;

    static volatile Mixer mixer = new();
    static SoundBank? bank;
    static bool musicEnabled = true;

    static Audio() => GameLoop.OnReset(Reset);

    /// <summary>Keeps new effects from starting. What sounds already ends by itself, like the click that muted them.</summary>
    public static bool EffectsMuted { get; set; }

    /// <summary>Off, the music stops; on again, the game has to start it.</summary>
    public static bool MusicEnabled
    {
        get => musicEnabled;
        set
        {
            musicEnabled = value;
            if (!value) StopMusic();
        }
    }

    /// <summary>While the game is paused, all sound stands still.</summary>
    public static bool Paused
    {
        get => mixer.Paused;
        set => mixer.Paused = value;
    }

    /// <summary>
    /// Reads the sound files of a folder and starts to make the effects; the task ends when all of them are made. Throws
    /// <see cref="SoundRecipeException"/> when a file can't be understood.
    /// </summary>
    public static Task Load(string folder)
    {
        bank?.Close();
        bank = new SoundBank(SoundBook.Read(folder));
        bank.Making.ContinueWith(making => Log.Exception(making.Exception!, "Sounds"), TaskContinuationOptions.OnlyOnFaulted);
        return bank.Making;
    }

    /// <summary>Plays an effect. No id, no sound; an unknown id is logged once.</summary>
    /// <param name="step">Steps up a five-note scale: the length of a cascade.</param>
    public static Sounding Play(string? id, int step = 0, float volume = 1)
    {
        if (EffectsMuted || Find(id) is not { } clip) return default;
        var started = new Sounding(clip);
        Post(started.Start(volume, step));
        return started;
    }

    internal static void Post(in MixCommand command) => mixer.Post(command);

    /// <summary>Which piece sounds behind the name that the game plays: it follows where one is.</summary>
    public static Func<string, string> MusicOf { get; set; } = asked;

    /// <summary>What the game plays, by the name that it uses; none once it has been ended.</summary>
    public static string? Music { get; private set; }

    /// <summary>Plays a piece of music from its start, over and over. Another one that sounds fades away before it begins.</summary>
    public static void PlayMusic(string? id, float volume = 1, float delaySeconds = 0)
    {
        if (!musicEnabled || string.IsNullOrEmpty(id)) return;
        Music = id;
        if (Find(MusicOf(id)) is not { } clip) return;
        PrepareMusic(id);
        mixer.Post(new MixCommand(MixAction.Start, clip, volume, Delay: SampleRate.Frames(delaySeconds)));
    }

    /// <summary>Has the music made that is played next. Done once it can be heard.</summary>
    public static Task PrepareMusic(string id) => musicEnabled && bank is { } made ? made.Prepare(MusicOf(id)) : Task.CompletedTask;

    public static void FadeOutMusic() => EndMusic(SampleRate.Frames(FadeOutSeconds));

    /// <summary>Silences the music at once.</summary>
    public static void StopMusic() => EndMusic(0);

    static void EndMusic(int fade)
    {
        Music = null;
        mixer.Post(new MixCommand(MixAction.StopMusic, Fade: fade));
    }

    /// <summary>For the sound device: overwrites the buffer with the next 48 kHz samples, left and right in turn.</summary>
    public static void Mix(Span<float> stereo) => mixer.Mix(stereo);

    public static void Reset()
    {
        bank?.Close();
        bank = null;
        mixer = new Mixer();
        musicEnabled = true;
        EffectsMuted = false;
        MusicOf = asked;
        Music = null;
    }

    static Clip? Find(string? id)
    {
        if (string.IsNullOrEmpty(id) || bank is null) return null;
        var clip = bank.Find(id);
        if (clip is null) Log.Once($"There is no sound '{id}'");
        return clip;
    }
}
