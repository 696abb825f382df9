using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>At the head of a page, or of a popup, with several parts: which of them is in view.</summary>
public sealed class PageTabs : Rect
{
    const float Gap = 12;

    readonly Button[] tabs;

    /// <param name="clicked">Hears the tab's place, from 0.</param>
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
