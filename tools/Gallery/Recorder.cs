/*
 * Makes a sound file from an ID in one of two ways. Music comes straight from the sound book,
 * while other sounds are played through the game's mixer and collected block by block. Both ways
 * end in Save, which also prints the length.
 */
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;

namespace Velmorra.Gallery;

/// <summary>Writes sounds to files as the player would hear them.</summary>
static class Recorder
{
    const int LongestSeconds = 30;

    public static void Write(string id, string file)
    {
        string recipes = Path.Combine(AppFolders.Assets, "sounds");
        var book = SoundBook.Read(recipes);
        if (book.Music.Contains(id)) Save(file, book.Make(id));
        else Save(file, Listen(id, recipes));
    }

    static void Save(string file, ReadOnlySpan<float> samples)
    {
        SoundFile.Write(file, samples);
        Console.WriteLine($"{file}: {samples.Length / (float)SampleRate.Channels / SampleRate.Hertz:0.00} s");
    }

    static ReadOnlySpan<float> Listen(string id, string recipes)
    {
        Audio.Load(recipes).Wait();
        Audio.Play(id);
        var samples = new List<float>();
        var block = new float[SampleRate.Frames(0.25f) * SampleRate.Channels];
        // Stops after the first quarter second of pure silence, which is kept, or at the limit. A
        // sound that ends within the third block is saved as 1.00 s.
        do
        {
            Audio.Mix(block);
            samples.AddRange(block);
        }
        while (block.AsSpan().ContainsAnyExcept(0f) && samples.Count < LongestSeconds * SampleRate.Hertz * SampleRate.Channels);
        if (!samples.Exists(sample => sample != 0)) throw new ArgumentException($"{id} is silent");
        return System.Runtime.InteropServices.CollectionsMarshal.AsSpan(samples);
    }
}
