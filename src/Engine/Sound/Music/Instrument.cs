namespace Velmorra.Engine.Sound;

/// <summary>What an instrument plays, each sound made once.</summary>
sealed class Instrument(Recipe recipe, bool isDrum = false)
{
    readonly record struct Key(int Pitch, float Seconds, float Force, int Take);

    /// <summary>Takes of one note. Of what is blown or bowed nobody hears the difference.</summary>
    const int TakesOfDrum = 4, TakesOfString = 2;

    readonly Dictionary<Key, float[]> sounds = [];
    readonly bool isHeld = recipe.Parts.Any(part => part.Layer.HoldsNote);

    public int Takes => isDrum ? TakesOfDrum : isHeld ? 1 : TakesOfString;

    /// <param name="gain">1 is a plain stroke; a harder one is brighter.</param>
    public float[] Make(int pitch, float seconds, float gain, int take)
    {
        float force = gain < 0.75f ? 0.7f : gain < 1.25f ? 1 : 1.35f;
        var key = new Key(pitch, isHeld ? seconds : 0, force, take);
        if (!sounds.TryGetValue(key, out float[]? sound)) sounds[key] = sound = SoundMaker.MakeNote(recipe, new(pitch, key.Seconds, force, take));
        return sound;
    }
}
