using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Events;

/// <summary>The list of the collection's steps, from the first to the last.</summary>
sealed class CollectDynamicContentPanel : DynamicContentPanel<int>
{
    public CollectDynamicContentPanel(ScrollView view)
    {
        padding = new(0, 8, 0, 8);
        Stack(view, spacing: 10);
    }

    public void Init(int maxCnt) => SetContent([.. Enumerable.Range(0, maxCnt)], CollectSlot.Template);
}
