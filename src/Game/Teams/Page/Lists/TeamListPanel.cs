using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>Rows as broad as their list. They hold what they show: whatever becomes of the list it came from, they stay right.</summary>
public abstract class TeamListPanel<T> : DynamicContentPanel<T>
{
    protected TeamListPanel(ScrollView view)
    {
        arrangeType = ArrangeType.Vertical;
        contentPanel = view.Content;
        fillSize = true;
        spacing = 8;
        padding = new(0, 10);
        view.Viewport.Components.Add(this);
    }

    /// <summary>Something else has changed that the rows show.</summary>
    public void Refresh()
    {
        foreach (var row in childItems) row.Refresh(false);
    }
}
