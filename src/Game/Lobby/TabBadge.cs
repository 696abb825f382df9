using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>A badge on a page's tab, which says that something waits on that page.</summary>
public sealed class TabBadge : Panel
{
    readonly Label text = new(Look.RedBadge.Text) { Y = 1 };

    public TabBadge() : base(Look.RedBadge, 42, 42)
    {
        (X, Y, CatchesTouches, Active) = (30, 26, false, false);
        Children.Add(text);
    }

    /// <summary>
    /// Puts the badge on the tab of a page, for good. It can be seen only while <see cref="Show"/> gives it something to say.
    /// </summary>
    public void HangOn(int tab) => UIManagerLobby.Instance.mnScroll.GetBtnTr(tab).Children.Add(this);

    /// <param name="news">A text to show instead of the count.</param>
    public void Show(long count, string? news = null)
    {
        Active = count > 0 || news != null;
        text.Text = news ?? count.ToString(CultureInfo.InvariantCulture);
    }
}
