using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>How a sound is struck, plucked or blown this time.</summary>
/// <param name="Semitones">How much higher the sound is than its recipe says.</param>
/// <param name="Seconds">How long the note is held.</param>
/// <param name="Force">How hard the stroke is; 1 is usual. It changes how bright the sound is, while the volume is set elsewhere.</param>
/// <param name="Take">Which take this is. Takes of the same stroke differ slightly, as if played by hand.</param>
readonly record struct Stroke(float Semitones = 0, float Seconds = 0, float Force = 1, int Take = 0)
{
    /// <summary>Random numbers for one layer of the sound, which make takes differ. The same take always gets the same numbers.</summary>
    public SubtractiveRandom Chance(int layer)
    {
        const int MostLayers = 100;
        return new(Take * MostLayers + layer + 1);
    }
}
