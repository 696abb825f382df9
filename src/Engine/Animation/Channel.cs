/*
 * Turns properties of differently typed objects into plain floats, so that DrivenValue can
 * remember, change and restore them in one way. Read and Write choose the property by channel and
 * hand those that belong to a Visual to private overloads. An object that lacks the property reads
 * as a fixed number and ignores writes, so callers needn't test its type first. Bit packs channels
 * into a uint, which lets a set of them be compared with Place.
 */
using System.Numerics;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.UI;

namespace Velmorra.Engine.Animation;

/// <summary>One number of an object that tweens and clips can change.</summary>
public enum Channel
{
    X, Y, Z, Rotation, ScaleX, ScaleY,
    Red, Green, Blue, Alpha,
    Width, Height, GroupAlpha, EffectAmount, AnchoredX, AnchoredY, Value,
    /// <summary>
    /// These have to stay last, since IsStepped treats every channel from Active on as stepped.
    /// </summary>
    Active, Order, Sprite,
}

static class Channels
{
    /// <summary>
    /// Bits 0, 1 and 2, which make 7. It covers AnchoredX and AnchoredY too, since Bit maps them to
    /// X and Y.
    /// </summary>
    public const uint Place = 1 << (int)Channel.X | 1 << (int)Channel.Y | 1 << (int)Channel.Z;

    /// <summary>
    /// The bit that stands for a channel in a set of channels. A position has the same bits whether it is measured from the
    /// parent or from the anchors.
    /// </summary>
    public static uint Bit(Channel channel) => channel switch
    {
        Channel.AnchoredX => 1 << (int)Channel.X,
        Channel.AnchoredY => 1 << (int)Channel.Y,
        _ => 1u << (int)channel,
    };

    /// <summary>Whether the channel jumps from one value to the next, as the drawing order does, instead of changing gradually.</summary>
    public static bool IsStepped(this Channel channel) => channel >= Channel.Active;

    /// <summary>
    /// Without a scope of its own an object reads 1 for GroupAlpha, which is full opacity; a
    /// missing size or anchored position reads 0.
    /// </summary>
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
        Channel.AnchoredX => (from as Rect)?.AnchoredPosition.X ?? 0,
        Channel.AnchoredY => (from as Rect)?.AnchoredPosition.Y ?? 0,
        Channel.Width => Area(from).X,
        Channel.Height => Area(from).Y,
        _ => from is Visual visual ? Read(visual, channel) : 0,
    };

    static float Read(Visual from, Channel channel) => channel switch
    {
        Channel.Red => from.Color.R,
        Channel.Green => from.Color.G,
        Channel.Blue => from.Color.B,
        Channel.Alpha => from.Color.A,
        Channel.EffectAmount => from.EffectAmount,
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
            // Replaces one axis and keeps the other, so that tracks for ScaleX and ScaleY on the
            // same part don't undo each other.
            case Channel.ScaleX: to.Scale = to.Scale with { X = value }; break;
            case Channel.ScaleY: to.Scale = to.Scale with { Y = value }; break;
            case Channel.Active: to.Active = value != 0; break;
            case Channel.GroupAlpha: if (to.OwnScope is { } scope) scope.Alpha = value; break;
            case Channel.AnchoredX: if (to is Rect across) across.AnchoredPosition = across.AnchoredPosition with { X = value }; break;
            case Channel.AnchoredY: if (to is Rect up) up.AnchoredPosition = up.AnchoredPosition with { Y = value }; break;
            case Channel.Width: Resize(to, Area(to) with { X = value }); break;
            case Channel.Height: Resize(to, Area(to) with { Y = value }); break;
            default: if (to is Visual visual) Write(visual, channel, value); break;
        }
    }

    static Vector2 Area(SceneObject thing) => thing switch
    {
        SpriteRenderer renderer => renderer.Area,
        Rect rect => rect.Size,
        _ => default,
    };

    /// <summary>
    /// Both axes are set even when one channel changes: the other gets what Area returns at that
    /// moment.
    /// </summary>
    static void Resize(SceneObject thing, Vector2 size)
    {
        if (thing is SpriteRenderer renderer) renderer.Size = size;
        else if (thing is Rect rect) rect.Size = size;
    }

    /// <summary>
    /// Value and Sprite have no case here and change nothing; DrivenValue sets sprites through the
    /// renderer itself.
    /// </summary>
    static void Write(Visual to, Channel channel, float value)
    {
        switch (channel)
        {
            case Channel.Red: to.Color = to.Color with { R = value }; break;
            case Channel.Green: to.Color = to.Color with { G = value }; break;
            case Channel.Blue: to.Color = to.Color with { B = value }; break;
            case Channel.Alpha: to.Alpha = value; break;
            case Channel.EffectAmount: to.EffectAmount = value; break;
            // The cast cuts toward zero: a key of 3 times a factor of 0.9 gives 2.7, which becomes
            // order 2.
            case Channel.Order: to.SortingOrder = (int)value; break;
        }
    }
}
