using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>The tabs at the head of a page or a popup that has several parts.</summary>
public sealed class PageTabs : Rect
{
    const float Gap = 12;

    readonly Button[] tabs;

    /// <param name="clicked">Called with the index of the tab that was clicked.</param>
    public PageTabs(Action<int> clicked, params string[] terms) : this(660, clicked, terms) => (Anchors, Y) = (Anchors.Top, -154);

    public PageTabs(float room, Action<int> clicked, params string[] terms) : base(room, 76)
    {
        Name = "PageTabs";
        float step = (room + Gap) / terms.Length;
        tabs = [.. terms.Select((term, i) => new Button(Look.Cream, step - Gap, Height)
        {
            Label = { Term = term }, X = (i - (terms.Length - 1) / 2f) * step, Clicked = () => clicked(i),
        })];
        Children.Add(tabs);
    }

    public Button this[int idx] => tabs[idx];

    public void Select(int idx)
    {
        for (int i = 0; i < tabs.Length; i++) tabs[i].Skin = i == idx ? Look.Gold : Look.Cream;
    }
}
