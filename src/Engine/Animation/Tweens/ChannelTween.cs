using System.Numerics;

namespace Velmorra.Engine.Animation;

/// <summary>Moves up to four neighbouring channels of an object from where they are to given values.</summary>
sealed class ChannelTween : Tween
{
    readonly SceneObject thing;
    readonly Channel first;
    readonly int count;
    readonly Vector4 to;
    Vector4 from;

    public ChannelTween(SceneObject thing, Channel first, int count, Vector4 to, float seconds)
    {
        this.thing = thing;
        this.first = first;
        this.count = count;
        this.to = to;
        Length = Ticks.From(Math.Max(0, seconds));
        On(thing);
    }

    internal override uint Drives
    {
        get
        {
            uint bits = 0;
            for (int i = 0; i < count; i++) bits |= Channels.Bit(first + i);
            return bits;
        }
    }

    private protected override void Begin()
    {
        var now = Vector4.Zero;
        for (int i = 0; i < count; i++) now[i] = Channels.Read(thing, first + i);
        from = now;
    }

    private protected override void Place(long place)
    {
        float share = Shape(place);
        for (int i = 0; i < count; i++)
        {
            if (HasLost(Channels.Bit(first + i))) continue;
            Channels.Write(thing, first + i, share == 1 ? to[i] : from[i] + (to[i] - from[i]) * share);
        }
    }
}
