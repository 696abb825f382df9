using System.Numerics;

namespace Velmorra.UI;

/// <summary>A part of a circle from one place to another. A circle too small for both becomes one around the middle between them.</summary>
public readonly struct Arc
{
    readonly Vector2 centre;
    readonly float radius, from, sweep;

    /// <param name="isShort">The shorter way round, in either sense.</param>
    public Arc(Vector2 start, Vector2 end, float radius, bool isShort)
    {
        var chord = end - start;
        float length = chord.Length();
        float signed = length > 2 * Math.Abs(radius) ? length / 2 : radius;
        this.radius = Math.Abs(signed);
        float height = (signed < 0 ? -1 : 1) * MathF.Sqrt(Math.Max(0, this.radius * this.radius - length * length / 4));
        centre = start + chord / 2 + (length == 0 ? Vector2.Zero : new Vector2(chord.Y, -chord.X) / length * height);
        from = Angle(start);
        sweep = Turn(Angle(end) - from) + (isShort ? -MathF.PI : MathF.PI);
    }

    public Vector2 At(float share) => centre + radius * new Vector2(MathF.Cos(from + sweep * share), MathF.Sin(from + sweep * share));

    float Angle(Vector2 place) => MathF.Atan2(place.Y - centre.Y, place.X - centre.X);

    static float Turn(float angle) => (angle + 5 * MathF.PI) % MathF.Tau;
}
