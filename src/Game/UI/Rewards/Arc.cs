using System.Numerics;

namespace Velmorra.UI;

/// <summary>
/// A part of a circle that leads from one place to another. If the circle
/// is too small to reach both, it is drawn around the middle between them.
/// </summary>
public readonly struct Arc
{
    readonly Vector2 centre;
    readonly float radius, from, sweep;

    /// <param name="bends">
    /// True takes the shorter way round the circle. False takes a long way counter-clockwise, of half a turn or more.
    /// </param>
    /// <param name="turns">
    /// True swaps the two: an arc that bends takes the long way, clockwise, and an arc that doesn't bend takes the shorter way.
    /// </param>
    public Arc(Vector2 start, Vector2 end, float radius, bool bends, bool turns = false)
    {
        var chord = end - start;
        float length = chord.Length();
        float signed = length > 2 * Math.Abs(radius) ? length / 2 : radius;
        this.radius = Math.Abs(signed);
        float height = (signed < 0 ? -1 : 1) * MathF.Sqrt(Math.Max(0, this.radius * this.radius - length * length / 4));
        centre = start + chord / 2 + (length == 0 ? Vector2.Zero : new Vector2(chord.Y, -chord.X) / length * height);
        from = Angle(start);
        float way = Angle(end) - from;
        sweep = turns ? -Sweep(-way, isShort: !bends) : Sweep(way, bends);
    }

    public Vector2 At(float share) => centre + radius * new Vector2(MathF.Cos(from + sweep * share), MathF.Sin(from + sweep * share));

    float Angle(Vector2 place) => MathF.Atan2(place.Y - centre.Y, place.X - centre.X);

    static float Sweep(float way, bool isShort) => (way + 5 * MathF.PI) % MathF.Tau + (isShort ? -MathF.PI : MathF.PI);
}
