using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>
/// A list whose rows are as wide as the list. Each kind of list shows a copy of the entries that it is given, so that the game can add or
/// remove entries meanwhile.
/// </summary>
public abstract class TeamListPanel<T> : DynamicContentPanel<T>
{
    protected TeamListPanel(ScrollView view)
    {
        fillSize = true;
        padding = new(0, 10);
        Stack(view, spacing: 8);
    }
}
