using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.Animation;

/// <summary>One number of an object that tweens and clips can drive.</summary>
public enum Channel
{
    X, Y, Z, Rotation, ScaleX, ScaleY, Red, Green, Blue, Alpha, Width, Height, GroupAlpha, EffectAmount, Active, Visible, Order, Sprite,
}

static class Channels
{
    public const uint Place = 1 << (int)Channel.X | 1 << (int)Channel.Y | 1 << (int)Channel.Z;

    public static float Read(SceneObject from, Channel channel) => channel switch
    {
        Channel.X => from.Position.X,
        Channel.Y => from.Position.Y,
        Channel.Z => from.Position.Z,
        Channel.Rotation => from.Rotation,
        Channel.ScaleX => from.Scale.X,
        Channel.ScaleY => from.Scale.Y,
        Channel.Active => from.Active ? 1 : 0,
        Channel.GroupAlpha => from.OwnScope?.Alpha ?? 1,
        Channel.Width => (from as SpriteRenderer)?.Area.X ?? 0,
        Channel.Height => (from as SpriteRenderer)?.Area.Y ?? 0,
        _ => from is Visual visual ? Read(visual, channel) : 0,
    };

    static float Read(Visual from, Channel channel) => channel switch
    {
        Channel.Red => from.Color.R,
        Channel.Green => from.Color.G,
        Channel.Blue => from.Color.B,
        Channel.Alpha => from.Color.A,
        Channel.EffectAmount => from.EffectAmount,
        Channel.Visible => from.Visible ? 1 : 0,
        Channel.Order => from.SortingOrder,
        _ => 0,
    };

    public static void Write(SceneObject to, Channel channel, float value)
    {
        switch (channel)
        {
            case Channel.X: to.X = value; break;
            case Channel.Y: to.Y = value; break;
            case Channel.Z: to.Z = value; break;
            case Channel.Rotation: to.Rotation = value; break;
            case Channel.ScaleX: to.Scale = to.Scale with { X = value }; break;
            case Channel.ScaleY: to.Scale = to.Scale with { Y = value }; break;
            case Channel.Active: to.Active = value != 0; break;
            case Channel.GroupAlpha: if (to.OwnScope is { } scope) scope.Alpha = value; break;
            case Channel.Width: if (to is SpriteRenderer wide) wide.Size = wide.Area with { X = value }; break;
            case Channel.Height: if (to is SpriteRenderer high) high.Size = high.Area with { Y = value }; break;
            default: if (to is Visual visual) Write(visual, channel, value); break;
        }
    }

    static void Write(Visual to, Channel channel, float value)
    {
        switch (channel)
        {
            case Channel.Red: to.Color = to.Color with { R = value }; break;
            case Channel.Green: to.Color = to.Color with { G = value }; break;
            case Channel.Blue: to.Color = to.Color with { B = value }; break;
            case Channel.Alpha: to.Alpha = value; break;
            case Channel.EffectAmount: to.EffectAmount = value; break;
            case Channel.Visible: to.Visible = value != 0; break;
            case Channel.Order: to.SortingOrder = (int)value; break;
        }
    }
}
