using Velmorra.Engine.Randomness;

namespace Velmorra.Engine.Drawing;

/// <summary>A value picked anew each time, for looks only: <c>Speed = (200, 400)</c>.</summary>
public readonly record struct Between(float Least, float Most)
{
    public static implicit operator Between(float always) => new(always, always);
    public static implicit operator Between((float Least, float Most) range) => new(range.Least, range.Most);

    public float Pick() => Least == Most ? Least : CosmeticRandom.Range(Least, Most);
}
