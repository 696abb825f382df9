using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// A range from which a random value is picked each time, as in <c>Speed = (200, 400)</c>. Only for
/// visual effects, since the values don't depend on the level's seed.
/// </summary>
public readonly record struct Between(float Least, float Most)
{
    public static implicit operator Between(float always) => new(always, always);
    public static implicit operator Between((float Least, float Most) range) => new(range.Least, range.Most);

    public float Pick() => Least == Most ? Least : CosmeticRandom.Range(Least, Most);
}
