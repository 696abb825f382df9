using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>An object that draws something.</summary>
public abstract class Visual : SceneObject
{
    /// <summary>Tint, multiplied with the picture.</summary>
    public Color Color { get; set => Picture.Set(ref field, value); } = Color.White;

    public float Alpha { get => Color.A; set => Color = Color with { A = value }; }

    /// <summary>Off hides only this picture, not what hangs below.</summary>
    public bool Visible { get; set => Picture.Set(ref field, value); } = true;

    public virtual int SortingOrder
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Picture.OrderChanged();
        }
    }

    /// <summary>Write draws into the mask, Inside shows only what lies in it.</summary>
    public MaskUse Mask { get; set => Picture.Set(ref field, value); }
    public Blend Blend { get; set => Picture.Set(ref field, value); }
    public Effect Effect { get; set => Picture.Set(ref field, value); }
    public float EffectAmount { get; set => Picture.Set(ref field, value); }

    /// <summary>See <see cref="AddUV1"/>.</summary>
    internal bool HasPlaces { get; set => Picture.Set(ref field, value); }

    /// <summary>True for controls: they take the order of their canvas and lie in it by tree order alone.</summary>
    protected internal virtual bool FollowsCanvas => false;

    /// <summary>True for particles: at an equal order they are drawn above.</summary>
    protected internal virtual bool AboveEqualOrder => false;

    protected internal abstract void Draw(Painter painter);
}
