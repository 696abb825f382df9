using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>An item of a <see cref="DynamicContentPanel{T}"/>: shows one entry after the other as the list scrolls.</summary>
public abstract class DynamicContent<T> : Component
{
    protected T? data;
    LayoutGroup[] layoutGroups = [];

    public int index { get; private set; }
    public DynamicContentPanel<T>? parent;

    /// <summary>The list's word for the first showing of its content; false once the item has scrolled on to another entry.</summary>
    public bool isJust { get; private set; }

    /// <summary>Whether the layout groups of the item work for one frame after each binding.</summary>
    public bool isLayoutActive = true;

    public Rect RT => (Rect)Object;

    /// <summary>Shows <see cref="data"/>.</summary>
    public abstract void Refresh();

    /// <summary>The item is about to show another entry.</summary>
    public virtual void OnBeforeIndexChange() { }

    /// <summary>The list has taken in a new size of the item.</summary>
    public virtual void OnSizeChanged() { }

    public void SetData(T? data, int index, DynamicContentPanel<T>? parent, bool isBool = false)
    {
        this.data = data;
        this.index = index;
        this.parent = parent;
        isJust = isBool;
        Show();
    }

    public void SetIndex(int index) => this.index = index;

    protected override void OnWake()
    {
        layoutGroups = [.. Object.GetAll<LayoutGroup>(inactiveToo: true)];
        RT.SizeChanged += TellSize;
    }

    protected override void OnEnable() => Show();

    void Show()
    {
        if (data == null) return;
        Refresh();
        if (layoutGroups.Length > 0) Run(LayOutOnce());
    }

    void TellSize()
    {
        if (parent == null) return;
        parent.OnChangeItemSize(index, this);
        OnSizeChanged();
    }

    IEnumerator<Wait> LayOutOnce()
    {
        yield return Wait.NextFrame;
        if (!isLayoutActive) yield break;
        foreach (var group in layoutGroups) group.IsOn = true;
        yield return Wait.NextFrame;
        foreach (var group in layoutGroups) group.IsOn = false;
    }
}
