using System.Numerics;

namespace Velmorra.Engine.UI;

/// <summary>
/// Positions the active children of its rectangle. While it is on, this happens before each frame is drawn.
/// <see cref="Arrange"/> does it at once.
/// </summary>
public abstract class LayoutGroup : Component
{
    static readonly List<LayoutGroup> running = [];

    static bool isResized;

    readonly List<Rect> children = [];
    int depth;

    public Margins Padding { get; set; }
    public float Spacing { get; set; }

    /// <summary>Whether the rectangle takes the size that its children need.</summary>
    public bool FitsWidth { get; set; }
    public bool FitsHeight { get; set; }

    /// <summary>Arranges the groups on the children first, then this one.</summary>
    public void Arrange()
    {
        if (Object is not Rect rect) return;
        foreach (var child in rect.Children)
            if (child.Active) child.Get<LayoutGroup>()?.Arrange();
        ArrangeOne(rect);
    }

    /// <summary>Places the children and returns the size that they need, without the padding.</summary>
    protected abstract Vector2 Place(Rect rect, List<Rect> children);

    /// <summary>
    /// Moves the lower left corner of a child to a position, counted from the upper left corner inside the padding; y points
    /// up.
    /// </summary>
    protected void Put(Rect rect, Rect child, float x, float y)
    {
        var corner = rect.Corner + new Vector2(Padding.Left + x, rect.Height - Padding.Top + y);
        child.Position = new(corner + child.Pivot * child.Size, child.Z);
    }

    /// <summary>Resizes a child, whose own children may then have to move once more.</summary>
    protected static void Resize(Rect child, Vector2 size)
    {
        if (child.Size == size) return;
        child.Size = size;
        isResized = true;
    }

    protected override void OnEnable()
    {
        depth = 0;
        for (var o = Parent; o != null; o = o.Parent) depth++;
        int index = running.FindIndex(group => group.depth < depth);
        running.Insert(index < 0 ? running.Count : index, this);
    }

    protected override void OnDisable() => running.Remove(this);

    /// <summary>
    /// Arranges all groups that are on, inner ones first, since outer ones need their sizes. If an outer one has resized
    /// its children, all are arranged a second time.
    /// </summary>
    internal static void ArrangeAll()
    {
        isResized = false;
        ArrangeRunning();
        if (isResized) ArrangeRunning();
    }

    static void ArrangeRunning()
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i].Object is Rect rect) running[i].ArrangeOne(rect);
    }

    void ArrangeOne(Rect rect)
    {
        children.Clear();
        foreach (var child in rect.Children)
            if (child is Rect { Active: true } part) children.Add(part);
        var needed = Place(rect, children) + Padding.Sum;
        var size = new Vector2(FitsWidth ? needed.X : rect.Width, FitsHeight ? needed.Y : rect.Height);
        if (size == rect.Size) return;
        rect.Size = size;
        Place(rect, children);
    }
}
