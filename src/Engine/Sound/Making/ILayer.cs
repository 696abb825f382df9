using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>A layer of a sound: all layers of its recipe are heard together.</summary>
interface ILayer
{
    /// <summary>Whether the layer sounds for as long as its note is held.</summary>
    bool HoldsNote { get; }

    /// <summary>How many seconds the layer sounds when its note is held for <paramref name="note"/> seconds.</summary>
    float Seconds(float note);

    void AddTo(Span<float> stereo, in Stroke stroke, SubtractiveRandom random);
}
