using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// One visible item of a <see cref="DynamicContentPanel{T}"/>. As the list scrolls, it is used again and again for other entries.
/// </summary>
public abstract class DynamicContent<T> : Component
{
    protected T? data;
    LayoutGroup[] layoutGroups = [];

    public int index { get; private set; }
    public DynamicContentPanel<T>? parent;

    /// <summary>
    /// A flag for the caller's own use, passed to <see cref="DynamicContentPanel{T}.SetContent"/> as <c>isBool</c>. The list itself ignores
    /// it. False once the item shows another entry.
    /// </summary>
    public bool isJust { get; private set; }

    /// <summary>Whether the item's layout groups are switched on for one frame whenever it shows an entry.</summary>
    public bool isLayoutActive = true;

    public Rect RT => (Rect)Object;

    /// <summary>Shows <see cref="data"/>.</summary>
    public abstract void Refresh();

    /// <summary>Called before the item shows another entry.</summary>
    public virtual void OnBeforeIndexChange() { }

    /// <summary>Called after the list has made room for a new size of the item.</summary>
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
