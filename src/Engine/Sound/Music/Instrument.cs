namespace Velmorra.Engine.Sound;

/// <summary>An instrument of a piece of music. It keeps the notes that it has made, so each is made only once.</summary>
sealed class Instrument(Recipe recipe, bool isDrum = false) : IDisposable
{
    readonly record struct Key(int Pitch, float Seconds, float Force, int Take);

    /// <summary>
    /// How many takes are made of each note, so that it varies when repeated. Blown and bowed notes have only one: nobody hears a
    /// difference.
    /// </summary>
    const int TakesOfDrum = 4, TakesOfString = 2;

    readonly Dictionary<Key, Tape> sounds = [];
    readonly bool isHeld = recipe.Parts.Any(part => part.Layer.HoldsNote);

    public int Takes => isDrum ? TakesOfDrum : isHeld ? 1 : TakesOfString;

    /// <param name="gain">How loud the note will be played; 1 is usual. Louder notes sound brighter.</param>
    public Tape Make(int pitch, float seconds, float gain, int take)
    {
        float force = gain < 0.75f ? 0.7f : gain < 1.25f ? 1 : 1.35f;
        var key = new Key(pitch, isHeld ? seconds : 0, force, take);
        if (!sounds.TryGetValue(key, out Tape? sound)) sounds[key] = sound = SoundMaker.MakeNote(recipe, new(pitch, key.Seconds, force, take));
        return sound;
    }

    public void Dispose()
    {
        foreach (var sound in sounds.Values) sound.Dispose();
    }
}
