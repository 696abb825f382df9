namespace Velmorra.Engine.Animation;

/// <summary>Hands each value between two numbers to a callback; it may stand for the one value that its target has.</summary>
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
