namespace Velmorra.Engine.Sound;

/// <summary>
/// Plays sounds and music by their id. All calls come from the game's thread, except <see cref="Mix"/>, which the sound device's thread
/// calls.
/// </summary>
public static class Audio
{
    const float FadeOutSeconds = 0.6f;

    static readonly Func<string, string> asked = static id => id;

    static volatile Mixer mixer = new();
    static SoundBank? bank;
    static bool musicEnabled = true;

    static Audio() => GameLoop.OnReset(Reset);

    /// <summary>
    /// While true, no new effects start. Those already playing end by themselves, like the click of the switch that muted them.
    /// </summary>
    public static bool EffectsMuted { get; set; }

    /// <summary>
    /// Whether music may play. Turning this off stops the music; after turning it on again, the game has to start some.
    /// </summary>
    public static bool MusicEnabled
    {
        get => musicEnabled;
        set
        {
            musicEnabled = value;
            if (!value) StopMusic();
        }
    }

    /// <summary>While true, all sound is silent. Afterwards each sound continues where it stopped.</summary>
    public static bool Paused
    {
        get => mixer.Paused;
        set => mixer.Paused = value;
    }

    /// <summary>
    /// Reads the sound files of a folder and starts to generate the effects that they describe; the task ends when all of them are ready.
    /// Throws <see cref="SoundRecipeException"/> when a file can't be understood.
    /// </summary>
    public static Task Load(string folder)
    {
        bank?.Close();
        bank = new SoundBank(SoundBook.Read(folder));
        bank.Making.ContinueWith(making => Log.Exception(making.Exception!, "Sounds"), TaskContinuationOptions.OnlyOnFaulted);
        return bank.Making;
    }

    /// <summary>Plays a sound effect. Without an id nothing is played; an unknown id is logged once.</summary>
    /// <param name="step">How many steps of a five-note scale the effect is played higher. In a cascade it rises with each round.</param>
    public static Sounding Play(string? id, int step = 0, float volume = 1)
    {
        if (EffectsMuted || Find(id) is not { } clip) return default;
        var started = new Sounding(clip);
        Post(started.Start(volume, step));
        return started;
    }

    internal static void Post(in MixCommand command) => mixer.Post(command);

    /// <summary>
    /// Chooses the piece of music for a name that the game asks for. Each room of the house has its own lobby theme, for example.
    /// </summary>
    public static Func<string, string> MusicOf { get; set; } = asked;

    /// <summary>The music that the game has started, by the name it asked for. Null after the music has been ended.</summary>
    public static string? Music { get; private set; }

    /// <summary>Plays a piece of music from its start, in a loop. If another piece is playing, it fades out first.</summary>
    public static void PlayMusic(string? id, float volume = 1, float delaySeconds = 0)
    {
        if (!musicEnabled || string.IsNullOrEmpty(id)) return;
        Music = id;
        if (Find(MusicOf(id)) is not { } clip) return;
        PrepareMusic(id);
        mixer.Post(new MixCommand(MixAction.Start, clip, volume, Delay: SampleRate.Frames(delaySeconds)));
    }

    /// <summary>
    /// Generates a piece of music in the background, so that it can start at once later. The task ends when it can be played.
    /// </summary>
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
