namespace Velmorra.Engine.Animation;

/// <summary>Hands each value between two numbers to a callback.</summary>
sealed class ValueTween : Tween
{
    readonly Func<double> from;
    readonly double to;
    readonly Action<double> show;
    double start;

    public ValueTween(Func<double> from, double to, float seconds, Action<double> show)
    {
        this.from = from;
        this.to = to;
        this.show = show;
        Length = Ticks.From(Math.Max(0, seconds));
    }

    private protected override void Begin() => start = from();

    private protected override void Place(long place)
    {
        float share = Shape(place);
        show(share == 1 ? to : start + (to - start) * share);
    }
}
