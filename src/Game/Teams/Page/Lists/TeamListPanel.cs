using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>A list whose rows are as wide as the list. It copies its data, so later changes of the original don't affect it.</summary>
public abstract class TeamListPanel<T> : DynamicContentPanel<T>
{
    protected TeamListPanel(ScrollView view)
    {
        fillSize = true;
        padding = new(0, 10);
        Stack(view, spacing: 8);
    }
}
