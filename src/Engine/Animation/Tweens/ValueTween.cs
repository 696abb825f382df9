namespace Velmorra.Engine.Animation;

/// <summary>
/// Counts from one number to another, and passes each value to a callback. With <c>drives</c>, the callbacks stop as soon as
/// another such tween begins on the same object.
/// </summary>
sealed class ValueTween(Func<double> from, double to, float seconds, Action<double> show, bool drives = false) : Tween(null, seconds)
{
    double start;

    internal override uint Drives => drives ? Channels.Bit(Channel.Value) : 0;

    private protected override void Begin() => start = from();

    private protected override void Place(long place)
    {
        if (HasLost(Drives)) return;
        float share = Shape(place);
        show(share == 1 ? to : start + (to - start) * share);
    }
}
