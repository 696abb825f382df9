using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>One time that something is struck, plucked or blown.</summary>
/// <param name="Semitones">Above what the recipe says.</param>
/// <param name="Seconds">How long the note is held.</param>
/// <param name="Force">1 is usual; a harder stroke isn't only louder but brighter, and that is what this changes.</param>
/// <param name="Take">Two takes of the same stroke differ as little as a hand does.</param>
readonly record struct Stroke(float Semitones = 0, float Seconds = 0, float Force = 1, int Take = 0)
{
    /// <summary>What differs from take to take, for each layer of a sound.</summary>
    public SubtractiveRandom Chance(int layer)
    {
        const int MostLayers = 100;
        return new(Take * MostLayers + layer + 1);
    }
}
