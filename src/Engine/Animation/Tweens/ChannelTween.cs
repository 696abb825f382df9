using System.Numerics;

namespace Velmorra.Engine.Animation;

/// <summary>Changes up to four neighbouring channels of an object, like X, Y and Z, from their present values to given ones.</summary>
sealed class ChannelTween(SceneObject thing, Channel first, int count, Vector4 to, float seconds) : Tween(thing, seconds)
{
    Vector4 from;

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
