using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>At the head of a page with two parts: which of them is in view.</summary>
public sealed class PageTabs : Rect
{
    const float TabWidth = 296, Gap = 12;

    readonly Button[] tabs;

    /// <param name="clicked">Hears the tab's place, from 0.</param>
    public PageTabs(Action<int> clicked, params string[] terms) : base(terms.Length * (TabWidth + Gap), 76)
    {
        (Name, Anchors, Y) = ("PageTabs", Anchors.Top, -154);
        tabs = [.. terms.Select((term, i) => new Button(Look.Cream, TabWidth, Height)
        {
            Label = { Term = term }, X = (i - (terms.Length - 1) / 2f) * (TabWidth + Gap), Clicked = () => clicked(i),
        })];
        Children.Add(tabs);
    }

    public void Select(int idx)
    {
        for (int i = 0; i < tabs.Length; i++) tabs[i].Skin = i == idx ? Look.Gold : Look.Cream;
    }
}
