using Velmorra.Engine.UI;
using Velmorra.Teams;

namespace Community.Guild.UI;

/// <summary>Lets the player choose a value from a list with two arrows. After the last value, the list starts again.</summary>
public abstract class UIListSelectPanelBase<T> : Rect
{
    protected readonly List<T> data;
    readonly StepFrame frame;

    protected UIListSelectPanelBase(params IEnumerable<T> values)
    {
        data = [.. values];
        frame = new(OnPrevValue, OnNextValue);
        Size = frame.Size;
        Children.Add(frame);
        SetView(0);
    }

    protected int SelectIndex { get; private set; }

    public void OnPrevValue() => SetView(SelectIndex - 1);

    public void OnNextValue() => SetView(SelectIndex + 1);

    public T? GetSelectValue() => data.Count == 0 ? default : data[SelectIndex];

    protected void SetView(int index)
    {
        if (data.Count == 0) return;
        SelectIndex = (index + data.Count) % data.Count;
        frame.Value.Term = TermOf(data[SelectIndex]);
    }

    protected abstract string TermOf(T value);
}
