using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Lobby;

/// <summary>
/// One of the lobby's five pages. While the page is out of view, its contents are switched off, which also ends their routines. Only
/// components of the page itself go on.
/// </summary>
public sealed class LobbyPage : Rect
{
    readonly Rect view = new() { Name = "View", Anchors = Anchors.Fill };

    public LobbyPage(string name)
    {
        Name = name;
        Anchors = Anchors.Fill;
        Children.Add(view);
    }

    public ChildList View => view.Children;

    /// <summary>Called each time the page comes into view.</summary>
    public Action? Shown { get; init; }

    internal bool IsInView
    {
        get => view.Active;
        set
        {
            if (view.Active == value) return;
            view.Active = value;
            if (value) Shown?.Invoke();
        }
    }
}
