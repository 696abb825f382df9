using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>An object that draws something.</summary>
public abstract class Visual : SceneObject
{
    Color color = Color.White;
    bool visible = true;
    int sortingLayer, sortingOrder;
    MaskUse mask;
    Blend blend;
    Effect effect;
    float effectAmount;

    /// <summary>Tint, multiplied with the picture.</summary>
    public Color Color { get => color; set { if (color != value) { color = value; Picture.Changed(); } } }

    public float Alpha { get => color.A; set => Color = color with { A = value }; }

    /// <summary>Off hides only this picture, not what hangs below.</summary>
    public bool Visible { get => visible; set { if (visible != value) { visible = value; Picture.Changed(); } } }

    public virtual int SortingLayer { get => sortingLayer; set { if (sortingLayer != value) { sortingLayer = value; Picture.OrderChanged(); } } }
    public virtual int SortingOrder { get => sortingOrder; set { if (sortingOrder != value) { sortingOrder = value; Picture.OrderChanged(); } } }

    /// <summary>Write draws into the mask, Inside shows only what lies in it.</summary>
    public MaskUse Mask { get => mask; set { if (mask != value) { mask = value; Picture.Changed(); } } }
    public Blend Blend { get => blend; set { if (blend != value) { blend = value; Picture.Changed(); } } }
    public Effect Effect { get => effect; set { if (effect != value) { effect = value; Picture.Changed(); } } }
    public float EffectAmount { get => effectAmount; set { if (effectAmount != value) { effectAmount = value; Picture.Changed(); } } }

    /// <summary>True for controls: they take the order of their canvas and lie in it by tree order alone.</summary>
    protected internal virtual bool FollowsCanvas => false;

    /// <summary>True for particles: at an equal order they are drawn above.</summary>
    protected internal virtual bool AboveEqualOrder => false;

    protected internal abstract void Draw(Painter painter);
}
