using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Sound;

/// <summary>One of the voices that a recipe puts together.</summary>
interface ILayer
{
    /// <summary>Whether it sounds as long as its note.</summary>
    bool HoldsNote { get; }

    /// <summary>How long it sounds when its note is held for so many seconds.</summary>
    float Seconds(float note);

    void AddTo(Span<float> stereo, in Stroke stroke, SubtractiveRandom random);
}
