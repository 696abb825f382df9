using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>Some notes that an instrument plays within an effect: a run, a fanfare.</summary>
sealed class Phrase : ILayer
{
    /// <summary>
    /// The gain that makes an instrument as loud as a plain layer. Instruments are quiet, since many play at once in music.
    /// </summary>
    const float LayerGain = 8;
    const float Held = 0.95f, Lateness = 0.006f, Stray = 0.1f;

    /// <summary>
    /// In seconds. Ring: how long a note sounds on after its time, at most to the end of the phrase. Fade: how long it then fades out.
    /// ShortFade: how long a short note fades out.
    /// </summary>
    const float Ring = 0.5f, Fade = 0.4f, ShortFade = 0.05f;

    readonly Recipe recipe;

    /// <summary>The tune of each take. If there are more takes, they begin again with the first one.</summary>
    readonly List<Line> tunes = [];

    readonly float secondsOfBeat;
    float start, level = 1, pan;

    public Phrase(Words words, SoundBook book)
    {
        string name = words.Next("an instrument");
        recipe = book.Recipes.GetValueOrDefault(name) ?? throw words.Error($"no sound '{name}' stands above this line");
        float step = words.Seconds("time from note to note");
        while (!words.Sees("|")) ReadOption(words);
        var bars = words.Bars(word => Note.Read(word, 1, tone =>
            Pitch.TryParseNote(tone, out int pitch) ? new(pitch) : throw words.Error($"'{tone}' is no note")));
        foreach (var bar in bars)
        {
            if (bar[^1].To != bars[0][^1].To) throw words.Error("the bars of a phrase must be equally long");
            var tune = new Line();
            tune.AddBar(bar);
            tunes.Add(tune);
        }
        secondsOfBeat = step * bars[0][^1].To / Section.BeatsInBar;
    }

    void ReadOption(Words words)
    {
        switch (words.Next("| with the notes"))
        {
            case "at": start = words.Seconds("start"); break;
            case "level": level = words.Number("level", 0, 10); break;
            case "pan": pan = words.Number("pan", -1, 1); break;
            case var option: throw words.Error($"a phrase has no '{option}'");
        }
    }

    public bool HoldsNote => false;

    public float Seconds(float note) => start + Lateness + tunes.SelectMany(tune => tune.Play(1)).Max(played =>
        played.Beat * secondsOfBeat + recipe.Parts.Max(part => part.Layer.Seconds(Held * played.Note.Beats * secondsOfBeat)));

    public void AddTo(Span<float> stereo, in Stroke stroke, SubtractiveRandom random)
    {
        foreach (var (beat, note) in tunes[stroke.Take % tunes.Count].Play(1))
        {
            float force = note.Strength * (1 + Stray * random.NextStray()), held = Held * note.Beats * secondsOfBeat;
            var (heard, fade) = note.IsShort ? (0.5f * held, ShortFade) : (Math.Min(held + Ring, (Section.BeatsInBar - beat) * secondsOfBeat), Fade);
            int frame = SampleRate.Frames(start + beat * secondsOfBeat + Lateness * (float)random.NextDouble());
            foreach (var tone in note.Tones)
                SoundMaker.AddNote(recipe, new(tone.Pitch + stroke.Semitones, held, force, stroke.Take), heard, fade,
                    stereo[(SampleRate.Channels * frame)..], LayerGain * level * recipe.Gain * force, pan);
        }
    }
}
