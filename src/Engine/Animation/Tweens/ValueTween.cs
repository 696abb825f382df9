namespace Velmorra.Engine.Animation;

/// <summary>Hands each value between two numbers to a callback; it may stand for the one value that its target has.</summary>
sealed class ValueTween : Tween
{
    readonly Func<double> from;
    readonly double to;
    readonly Action<double> show;
    readonly bool drives;
    double start;

    public ValueTween(Func<double> from, double to, float seconds, Action<double> show, bool drives = false)
    {
        this.from = from;
        this.to = to;
        this.show = show;
        this.drives = drives;
        Length = Ticks.From(Math.Max(0, seconds));
    }

    internal override uint Drives => drives ? Channels.Bit(Channel.Value) : 0;

    private protected override void Begin() => start = from();

    private protected override void Place(long place)
    {
        if (HasLost(Drives)) return;
        float share = Shape(place);
        show(share == 1 ? to : start + (to - start) * share);
    }
}
