namespace Velmorra.Engine.Animation;

/// <summary>How one property of one part changes over the time of a clip.</summary>
public sealed class Track
{
    readonly record struct Stop(long Time, float Value, Ease Ease);

    readonly Stop[] stops;

    internal Track(string path, Channel channel, Key[] keys, string[]? sprites = null)
    {
        Path = path;
        Channel = channel;
        Sprites = sprites;
        stops = Array.ConvertAll(keys, key => new Stop(Ticks.From(key.Time), key.Value, key.Ease));
    }

    /// <summary>The names of children that lead from the animator's object to the part, as "a/b"; "" is the object itself.</summary>
    internal string Path { get; }
    internal Channel Channel { get; }

    /// <summary>The sprites that the track swaps: its values are indexes into this list. Null for all other tracks.</summary>
    internal string[]? Sprites { get; }

    /// <summary>The name of the animator's number with which the values are multiplied, if any.</summary>
    internal string? Factor { get; private init; }

    internal long End => stops.Length == 0 ? 0 : stops[^1].Time;

    internal Track Times(string number) => new(Path, Channel, stops, Sprites) { Factor = number };

    Track(string path, Channel channel, Stop[] stops, string[]? sprites) =>
        (Path, Channel, this.stops, Sprites) = (path, channel, stops, sprites);

    /// <summary>
    /// Gets the value at a time of the clip. False if there is no value yet: before the first key of a
    /// track that changes in steps.
    /// </summary>
    internal bool TryAt(long time, out float value)
    {
        value = 0;
        bool isStepped = Channel.IsStepped();
        if (stops.Length == 0 || (isStepped && time < stops[0].Time)) return false;
        int next = 0;
        while (next < stops.Length && stops[next].Time <= time) next++;
        if (next == 0 || next == stops.Length || isStepped)
        {
            value = stops[Math.Max(0, next - 1)].Value;
            return true;
        }
        ref readonly var a = ref stops[next - 1];
        ref readonly var b = ref stops[next];
        value = a.Value + (b.Value - a.Value) * b.Ease.At((time - a.Time) / (float)(b.Time - a.Time));
        return true;
    }
}
