using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Events;

/// <summary>The ladder of the collection, from the first step to the last.</summary>
sealed class CollectDynamicContentPanel : DynamicContentPanel<int>
{
    public CollectDynamicContentPanel(ScrollView view)
    {
        arrangeType = ArrangeType.Vertical;
        contentPanel = view.Content;
        spacing = 10;
        padding = new(0, 8, 0, 8);
        view.Viewport.Components.Add(this);
    }

    public void Init(int maxCnt) => SetContent([.. Enumerable.Range(0, maxCnt)], CollectSlot.Template, false);
}
