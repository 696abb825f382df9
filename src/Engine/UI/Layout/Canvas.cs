using System.Numerics;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.UI;

/// <summary>
/// Makes its rectangle a canvas: a surface whose controls are drawn together, in tree order. The outermost canvas covers the
/// view of its camera, so that 720 x 1280 units always fit. A canvas within another is drawn at its place in the tree,
/// unless it has an order of its own.
/// </summary>
public sealed class Canvas : Component
{
    internal static readonly List<Canvas> Running = [];

    bool ownOrder;
    int sortingOrder;

    /// <summary>The camera that shows the canvas; null if it lies directly on the screen.</summary>
    public Camera? Camera => Camera.For(Object.Layer);

    /// <summary>
    /// Whether the controls on this canvas take touches. If not, touches go through to what lies behind. Nested canvases decide for
    /// themselves.
    /// </summary>
    public bool TakesTouches { get; set; } = true;

    /// <summary>Whether a nested canvas is drawn by its own order, not the outer one's. Setting the order turns this on.</summary>
    public bool HasOwnOrder { get => ownOrder; set { ownOrder = value; Sort(); } }
    public int SortingOrder { get => sortingOrder; set { sortingOrder = value; HasOwnOrder = true; } }

    public bool IsRoot => Parent?.GetUp<Canvas>() == null;

    protected override void OnEnable()
    {
        Running.Add(this);
        Sort();
        Fit();
    }

    protected override void OnDisable() => Running.Remove(this);

    protected override void OnDestroy()
    {
        ownOrder = false;
        Sort();
    }

    /// <summary>Covers the screen. On a narrow screen the canvas is 720 units wide, on a wide one 1280 units high.</summary>
    internal void Fit()
    {
        if (Object is not Rect rect || !IsRoot) return;
        float unit = Math.Min(Screen.Width / Screen.ReferenceWidth, Screen.Height / Screen.ReferenceHeight);
        Matrix3x2.Invert(CanvasView.Of(rect), out var toWorld);
        rect.Size = Screen.Size / unit;
        rect.Scale = new(new Vector2(toWorld.M11, toWorld.M12).Length() * unit);
        rect.WorldPosition = new(Vector2.Transform(Screen.Size * rect.Pivot, toWorld), rect.WorldZ);
    }

    void Sort()
    {
        if (Object is not Rect rect) return;
        rect.Scope.SortingOrder = ownOrder || IsRoot ? sortingOrder : null;
        Picture.OrderChanged();
    }
}
