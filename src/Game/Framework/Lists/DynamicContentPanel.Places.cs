using System.Numerics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>Where the entries, the header and the footer stand. The places are right only for templates whose pivot is central.</summary>
public abstract partial class DynamicContentPanel<T>
{
    EntryRect[] itemRectBuffer = [];
    Rect? lastItem;
    bool lockDetectChildChange;

    /// <summary>The list's header; null while there is none.</summary>
    public Rect? firstItem { get; private set; }

    /// <summary>The place and size of what stands before an entry: the entry before it, the header, or only the margin.</summary>
    public EntryRect GetPrevItemRect(int dataIndex)
    {
        if (dataIndex > 0) return itemRectBuffer[dataIndex - 1];
        var header = firstItemPrefab == null ? Vector2.Zero : ((Rect)firstItemPrefab.Prototype).Size;
        var point = IsVertical
            ? new Vector2(contentPanel.Width / 2, -padding.Top - header.Y / 2)
            : new(padding.Left + header.X / 2, -contentPanel.Height / 2);
        return new(point, firstItemPrefab == null ? Vector2.Zero : GetItemSize(header));
    }

    /// <summary>Gives an entry another size, whether it is in view or not, and moves the entries behind it.</summary>
    public void ChangeItemSize(int index, Vector2 size)
    {
        if (!IsEntry(index)) return;
        itemRectBuffer[index] = itemRectBuffer[index] with { Size = size };
        SyncItemBuffer(index);
        SetAllItemRect();
        lockDetectChildChange = true;
        SetContentPanelRect();
        lockDetectChildChange = false;
    }

    /// <summary>Makes room for an item that grew or shrank by itself. Its edge towards the start of the list stays where it is.</summary>
    public void OnChangeItemSize(int index, DynamicContent<T> item)
    {
        if (!lockDetectChildChange) ChangeItemSize(index, item.RT.Size);
    }

    public void SetAllItemRect()
    {
        lockDetectChildChange = true;
        foreach (var item in childItems) SetItemRect(item.RT, itemRectBuffer[item.index]);
        if (lastItem != null) SetItemRect(lastItem, GetLastItemRect());
        lockDetectChildChange = false;
    }

    void InitItemRectBuffer(Vector2 size)
    {
        itemRectBuffer = new EntryRect[data.Length];
        Array.Fill(itemRectBuffer, new(Vector2.Zero, size));
        SyncItemBuffer(0);
    }

    void SyncItemBuffer(int from)
    {
        for (int i = from; i < itemRectBuffer.Length; i++)
            itemRectBuffer[i] = After(GetPrevItemRect(i), itemRectBuffer[i].Size, i == 0 && firstItemPrefab == null ? 0 : spacing);
    }

    EntryRect After(EntryRect previous, Vector2 size, float gap)
    {
        var way = (previous.Size + size) / 2 + new Vector2(gap);
        return new(previous.Point + (IsVertical ? new Vector2(0, -way.Y) : new(way.X, 0)), size);
    }

    Vector2 GetItemSize(Vector2 size)
    {
        var inner = contentPanel.Size - padding.Sum;
        return IsVertical
            ? new(fillSize ? inner.X : size.X, onlyOneInScreen ? RT.Height : size.Y)
            : new(onlyOneInScreen ? RT.Width : size.X, fillSize ? inner.Y : size.Y);
    }

    EntryRect GetLastItemRect()
    {
        var size = ((Rect)lastItemPrefab!.Prototype).Size;
        var place = After(itemRectBuffer[^1], size, spacing);
        if (!fillSize) return place;
        var inner = contentPanel.Size - padding.Sum;
        return place with { Size = IsVertical ? new(inner.X, size.Y) : new(size.X, inner.Y) };
    }

    void CreateFirstItem()
    {
        if (firstItemPrefab == null) return;
        if (firstItem != null) Remove(firstItem);
        contentPanel.Children.Add(firstItem = (Rect)firstItemPrefab.Create());
        SetItemRect(firstItem, GetPrevItemRect(0));
    }

    void CreateLastItem()
    {
        if (lastItemPrefab == null) return;
        if (lastItem != null) Remove(lastItem);
        contentPanel.Children.Add(lastItem = (Rect)lastItemPrefab.Create());
    }

    void SetContentPanelRect()
    {
        contentPanel.Anchors = Anchors.TopLeft;
        contentPanel.Pivot = new(0, 1);
        var last = itemRectBuffer[^1];
        float footer = lastItem == null ? 0 : spacing + Along(lastItem.Size);
        contentPanel.Size = IsVertical
            ? new(RT.Width, -last.Point.Y + last.Size.Y / 2 + padding.Bottom + footer)
            : new(last.Point.X + last.Size.X / 2 + padding.Right + footer, RT.Height);
    }

    /// <summary>Scrolls back to the end of a list that has become shorter. Otherwise the view could be empty.</summary>
    void ComeBackToTheEnd()
    {
        float half = Along(RT.Size) / 2, end = Math.Max(half, Along(contentPanel.Size) - half);
        if (IsVertical) contentPanel.Y = Math.Min(contentPanel.Y, end);
        else contentPanel.X = Math.Max(contentPanel.X, -end);
    }

    static void SetItemRect(Rect item, EntryRect place)
    {
        item.Anchors = Anchors.TopLeft;
        item.Size = place.Size;
        item.AnchoredPosition = place.Point;
    }

    bool IsEntry(int index) => (uint)index < (uint)itemRectBuffer.Length;

    // Nothing in the game calls this yet.
    public Vector2 GetItemBufferSize(int index) => IsEntry(index) ? itemRectBuffer[index].Size : Vector2.Zero;
}
