namespace Velmorra.Engine.Animation;

/// <summary>
/// The functions that build the contents of a clip. Import them with <c>using static</c>. A path consists of child names and
/// leads to a part; "" is the animator's own object. Times are in seconds.
/// </summary>
public static class ClipParts
{
    public static Track[] MoveX(string path, params Key[] keys) => [new(path, Channel.X, keys)];
    public static Track[] MoveY(string path, params Key[] keys) => [new(path, Channel.Y, keys)];
    public static Track[] Rotate(string path, params Key[] keys) => [new(path, Channel.Rotation, keys)];
    public static Track[] Scale(string path, params Key[] keys) => [new(path, Channel.ScaleX, keys), new(path, Channel.ScaleY, keys)];
    public static Track[] ScaleX(string path, params Key[] keys) => [new(path, Channel.ScaleX, keys)];
    public static Track[] ScaleY(string path, params Key[] keys) => [new(path, Channel.ScaleY, keys)];
    public static Track[] Fade(string path, params Key[] keys) => [new(path, Channel.Alpha, keys)];

    /// <summary>Fades a control that has a <see cref="UI.Group"/>, with all below it.</summary>
    public static Track[] FadeGroup(string path, params Key[] keys) => [new(path, Channel.GroupAlpha, keys)];

    /// <summary>How much of its <see cref="Graphics.Effect"/> a picture shows: how grey it is, or how far dissolved.</summary>
    public static Track[] EffectAmount(string path, params Key[] keys) => [new(path, Channel.EffectAmount, keys)];

    /// <summary>Switches a part on or off, with everything below it.</summary>
    public static Track[] Activate(string path, params SwitchKey[] keys) =>
        [new(path, Channel.Active, Array.ConvertAll(keys, key => new Key(key.Time, key.IsOn ? 1 : 0)))];

    public static Track[] Order(string path, params Key[] keys) => [new(path, Channel.Order, keys)];

    public static Track[] Swap(string path, params SpriteKey[] keys) =>
        [new(path, Channel.Sprite, [.. keys.Select((key, index) => new Key(key.Time, index))], Array.ConvertAll(keys, key => key.Sprite))];

    /// <summary>Multiplies the values with a number that is set on the animator, like how hard a camera shakes.</summary>
    public static Track[] Times(this Track[] tracks, string number) => Array.ConvertAll(tracks, track => track.Times(number));

    public static ClipEvent Event(float time, string text = "") => new(Ticks.From(time), text);

    /// <summary>Switches to another state after this one has played once.</summary>
    public static Transition Then(string state) => new(state, Condition.AtEnd);

    /// <summary>Switches to another state as soon as a number of the animator is above a limit.</summary>
    public static Transition Above(string number, float limit, string state) => new(state, Condition.Above, number, limit);
}
