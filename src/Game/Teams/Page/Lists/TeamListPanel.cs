using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>Rows as broad as their list. They hold what they show: whatever becomes of the list it came from, they stay right.</summary>
public abstract class TeamListPanel<T> : DynamicContentPanel<T>
{
    protected TeamListPanel(ScrollView view)
    {
        fillSize = true;
        padding = new(0, 10);
        Stack(view, spacing: 8);
    }
}
