using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// How the list is dragged, snaps to its most central item afterwards, jumps to an entry, and shrinks its items towards the ends.
/// </summary>
public abstract partial class DynamicContentPanel<T>
{
    /// <summary>The scale of an item half a viewport from the middle; 1 turns shrinking off.</summary>
    public float shrinkScale = 1;
    public bool isSnap;

    /// <summary>A sliding list snaps once it moves no further than this in a frame.</summary>
    public float snapSensivity = 2;
    public float snapDuration = 0.4f;

    long snapStartTime;
    Vector2 snapGoalPos, snapStartPos;
    bool isSnaping, isSnapAble;

    /// <summary>Called when a snap to an entry starts.</summary>
    public virtual void OnSnap(int index) { }

    public void StartSnap(int index)
    {
        if (isSnaping || !IsEntry(index)) return;
        isSnaping = true;
        isSnapAble = false;
        snapStartTime = Time.GameTicks;
        var goal = GetFocusPos(index);
        snapGoalPos = new(goal.X, goal.Y);
        snapStartPos = new(contentPanel.X, contentPanel.Y);
        OnSnap(index);
        parentScroll?.StopMotion();
    }

    /// <summary>Jumps to an entry, and shows it as near to the middle as the ends of the list allow.</summary>
    public void FocusItem(int index)
    {
        if (!IsEntry(index)) return;
        prevSize = contentPanel.Size;
        prevPos = new(contentPanel.X, contentPanel.Y);
        contentPanel.Position = GetFocusPos(index);
        parentScroll?.StopMotion();
        // Moves the items now, so that no frame shows an empty list.
        if (childItems.Count > 0) BringItems(towardsEnd: HasLeft(childItems[0], byTheStart: true));
    }

    /// <summary>
    /// The position of the content that shows an entry in the middle, or as near to it as the ends of the list allow. Counts from the
    /// middle of the viewport.
    /// </summary>
    public Vector3 GetFocusPos(int index)
    {
        var point = itemRectBuffer[index].Point;
        Vector2 content = contentPanel.Size, half = RT.Size / 2;
        return IsVertical
            ? new(-point.X, content.Y <= RT.Height ? half.Y : Math.Clamp(-point.Y, half.Y, content.Y - half.Y), 0)
            : new(content.X <= RT.Width ? -half.X : Math.Clamp(-point.X, half.X - content.X, -half.X), -point.Y, 0);
    }

    public void ShrinkItem()
    {
        if (shrinkScale >= 1) return;
        float half = Along(RT.Size) / 2;
        foreach (var item in childItems)
            item.Object.Scale = new(1 + (shrinkScale - 1) * Math.Clamp(FromCenter(item) / half, 0, 1));
    }

    public bool Takes(PointerKind kind) => kind.IsDrag();

    /// <summary>
    /// Whether the list takes a drag. Its scroll view decides: it only takes drags along the list, and leaves the others to the pages
    /// around it.
    /// </summary>
    public bool WantsDrag(Vector2 movement) => parentScroll?.WantsDrag(movement) ?? true;

    public void OnPointer(in PointerEvent e)
    {
        if (e.Kind == PointerKind.DragBegin) OnBeginDrag(e);
        else if (e.Kind == PointerKind.Drag) OnDrag(e);
        else OnEndDrag(e);
    }

    protected virtual void OnBeginDrag(in PointerEvent e)
    {
        parentScroll?.OnPointer(e);
        isSnaping = isSnapAble = false;
    }

    protected virtual void OnDrag(in PointerEvent e) => parentScroll?.OnPointer(e);

    protected virtual void OnEndDrag(in PointerEvent e)
    {
        parentScroll?.OnPointer(e);
        isSnapAble = true;
    }

    void DetectSnap()
    {
        if (isSnaping || !isSnapAble || !isSnap || velocity == 0) return;
        if (Math.Abs(velocity) <= snapSensivity) StartSnap(GetMostCenterItem());
    }

    void Snaping()
    {
        if (!isSnaping) return;
        float t = Ticks.ToSeconds(Time.GameTicks - snapStartTime) / snapDuration;
        isSnaping = t < 1;
        if (isSnaping) contentPanel.Position = new(Vector2.Lerp(snapStartPos, snapGoalPos, 1 - (1 - t) * (1 - t)), 0);
    }

    int GetMostCenterItem()
    {
        int best = -1;
        float least = float.MaxValue;
        foreach (var item in childItems)
            if (FromCenter(item) is var distance && distance < least) (best, least) = (item.index, distance);
        return best;
    }

    float FromCenter(DynamicContent<T> item) => Math.Abs(OffCenter(item));

    float OffCenter(DynamicContent<T> item) => Along(RT.ToLocal(item.Object.World.Translation));
}
