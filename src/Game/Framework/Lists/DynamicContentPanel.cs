using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// A scrolling list of any length that needs only a few items: those that scroll out of sight are used again for the next entries. It
/// sits on the viewport of a scroll view. Set it up, then call <see cref="SetContent"/>.
/// </summary>
public abstract partial class DynamicContentPanel<T> : Component, IUpdate, IPointerTaker
{
    /// <summary>While the list moves less than this in a frame, no item is reused for another entry.</summary>
    const float LeastMovement = 0.1f;

    public ArrangeType arrangeType;
    public Rect contentPanel = null!;

    /// <summary>Templates of what stands before the first entry and after the last.</summary>
    public Template? firstItemPrefab, lastItemPrefab;

    /// <summary>Whether entries are as broad as the list.</summary>
    public bool fillSize;

    /// <summary>Whether each entry is as long as the viewport, so that only one entry is in view.</summary>
    public bool onlyOneInScreen;
    public float spacing;
    public Margins padding;

    /// <summary>Movement of the content in the last frame, positive towards higher entries.</summary>
    public float velocity;
    public List<DynamicContent<T>> childItems = [];

    T?[] data = [];
    Template itemPrefab = null!;
    int showItemCount;
    Vector2 prevPos, prevSize;
    ScrollView? parentScroll;

    bool IsVertical => arrangeType == ArrangeType.Vertical;
    Rect RT => (Rect)Object;

    /// <summary>Sets up a vertical list in a scroll view.</summary>
    protected void Stack(ScrollView view, float spacing)
    {
        arrangeType = ArrangeType.Vertical;
        contentPanel = view.Content;
        this.spacing = spacing;
        view.Viewport.Components.Add(this);
    }

    /// <summary>Updates all items, after something has changed that they show.</summary>
    public void RefreshItems()
    {
        foreach (var item in childItems) item.Refresh();
    }

    /// <param name="isBool">A flag of the caller's own. The items can read it while they show their first entries, see
    /// <see cref="DynamicContent{T}.isJust"/>.</param>
    public void SetContent(T?[]? data, Template itemPrefab, bool isBool = false)
    {
        ClearItems();
        this.data = data ?? [];
        this.itemPrefab = itemPrefab;
        if (this.data.Length > 0) Build(isBool);
    }

    public void ClearItems()
    {
        foreach (var item in childItems) Remove(item.Object);
        childItems.Clear();
    }

    /// <summary>Whether an entry can be seen.</summary>
    public bool FindItem(int idx)
    {
        foreach (var item in childItems)
            if (item.index == idx) return IsItemNowShowing(item);
        return false;
    }

    /// <summary>Measures how far the content has moved since the last call, less what it has grown.</summary>
    public float GetVelocity()
    {
        var place = new Vector2(contentPanel.X, contentPanel.Y);
        float moved = IsVertical ? place.Y - prevPos.Y : prevPos.X - place.X;
        moved += Along(prevSize - contentPanel.Size);
        prevSize = contentPanel.Size;
        prevPos = place;
        return moved;
    }

    public virtual void Update()
    {
        velocity = GetVelocity();
        RecycleItem();
        DetectSnap();
        Snaping();
        if (velocity != 0) ShrinkItem();
    }

    protected override void OnWake()
    {
        parentScroll = Parent as ScrollView;
        RT.Pivot = new(0.5f);
    }

    protected override void OnEnable() => contentPanel.AnchoredPosition = Vector2.Zero;

    void Build(bool isBool)
    {
        var size = GetItemSize(((Rect)itemPrefab.Prototype).Size);
        showItemCount = Math.Min((int)(Along(RT.Size) / Math.Max(1, Along(size) + spacing)) + 3, data.Length);
        InitItemRectBuffer(size);
        for (int i = 0; i < showItemCount; i++)
        {
            var thing = itemPrefab.Create();
            contentPanel.Children.Add(thing);
            var item = thing.Get<DynamicContent<T>>()!;
            item.SetData(data[i], i, this, isBool);
            childItems.Add(item);
        }
        CreateFirstItem();
        CreateLastItem();
        SetAllItemRect();
        SetContentPanelRect();
        ComeBackToTheEnd();
        BringItems(towardsEnd: HasLeft(childItems[0], byTheStart: true));
    }

    void RecycleItem()
    {
        if (Math.Abs(velocity) < LeastMovement || childItems.Count == 0) return;
        BringItems(towardsEnd: velocity > 0);
    }

    void BringItems(bool towardsEnd)
    {
        if (towardsEnd)
            while (childItems[0].index < data.Length - showItemCount && HasLeft(childItems[0], byTheStart: true)) Rebind(0, showItemCount);
        else
            while (childItems[^1].index >= showItemCount && HasLeft(childItems[^1], byTheStart: false)) Rebind(childItems.Count - 1, -showItemCount);
    }

    /// <summary>Moves the item at one end of the list to the other end, where it shows another entry.</summary>
    void Rebind(int end, int steps)
    {
        var item = childItems[end];
        item.OnBeforeIndexChange();
        int next = item.index + steps;
        item.SetIndex(next);
        lockDetectChildChange = true;
        SetItemRect(item.RT, itemRectBuffer[next]);
        lockDetectChildChange = false;
        item.SetData(data[next], next, this);
        childItems.RemoveAt(end);
        childItems.Insert(end == 0 ? childItems.Count : 0, item);
    }

    bool IsItemNowShowing(DynamicContent<T> item) => item.RT.WorldArea.Intersect(RT.WorldArea) is { Width: > 0, Height: > 0 };

    /// <summary>
    /// Whether an item is out of sight: beyond the start of the viewport if <c>byTheStart</c> is true, otherwise beyond its end. The side
    /// matters: a list that is pulled past its own end may have no item in sight.
    /// </summary>
    bool HasLeft(DynamicContent<T> item, bool byTheStart) =>
        !IsItemNowShowing(item) && (OffCenter(item) > 0 == IsVertical) == byTheStart;

    float Along(Vector2 size) => IsVertical ? size.Y : size.X;

    static void Remove(SceneObject thing)
    {
        thing.Active = false;
        thing.Destroy();
    }
}
