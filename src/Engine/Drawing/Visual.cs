using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>An object that draws something.</summary>
public abstract class Visual : SceneObject
{
    /// <summary>Tint, multiplied with the picture.</summary>
    public Color Color { get; set => Picture.Set(ref field, value); } = Color.White;

    public float Alpha { get => Color.A; set => Color = Color with { A = value }; }

    /// <summary>False hides only this object itself. Its children stay visible.</summary>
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

    /// <summary>
    /// How the object uses the mask. <c>Write</c> adds its shape to the mask, <c>Inside</c> shows only
    /// the part of it that lies in the mask.
    /// </summary>
    public MaskUse Mask { get; set => Picture.Set(ref field, value); }
    public Blend Blend { get; set => Picture.Set(ref field, value); }
    public Effect Effect { get; set => Picture.Set(ref field, value); }
    public float EffectAmount { get; set => Picture.Set(ref field, value); }

    /// <summary>Whether each corner also stores its position in the graphic: see <see cref="AddUV1"/>.</summary>
    internal bool HasPlaces { get; set => Picture.Set(ref field, value); }

    /// <summary>
    /// Whether the object is drawn in the tree order of its canvas, as all controls are, instead of by its own sorting order.
    /// </summary>
    protected internal virtual bool FollowsCanvas => false;

    /// <summary>Whether the object is drawn above all others with the same sorting order, as particles are.</summary>
    protected internal virtual bool AboveEqualOrder => false;

    /// <summary>How the object is seen outside the screen, unless an ancestor's <see cref="SceneObject.SeenBeyond"/> says so.</summary>
    internal virtual Outlook Outlook => default;

    protected internal abstract void Draw(Painter painter);
}
