/*
 * Checks that the lobby scrolls a list so that a given row is in view, both at once and through a
 * routine that starts before the row exists.
 */
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Xunit;

namespace Velmorra.Tests.Lobby;

public sealed class ListScrollTests : GameTest
{
    const float RowHeight = 100, Shown = 400;

    readonly ScrollView list = new(300, Shown) { Content = { Components = { new VerticalLayout { FitsHeight = true } } } };

    /// <summary>The list isn't scrolled past its ends.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 100)]
    [InlineData(5, 150)]
    [InlineData(9, 300)]
    public void AnEntryComesIntoView(int row, float belowTop)
    {
        Enter(list);
        for (int i = 0; i < 10; i++) list.Content.Children.Add(new Rect(300, RowHeight));
        var entry = (Rect)list.Content.Children[row];
        UIManagerLobby.ScrollChange(list, entry);
        // The ten rows are 1000 high and 400 show, so scrolling ends at 600. Row 5 starts at 500
        // and is centred: 150 below the top. Row 9 starts at 900, so it stays at 300.
        Assert.Equal(belowTop, BelowTop(entry), 0.1f);
    }

    /// <summary>The list's rows may be added a moment after it was asked to scroll.</summary>
    [Fact]
    public void AnEntryIsWaitedFor()
    {
        Enter(list);
        var entry = new Rect(300, RowHeight);
        var host = new Host();
        Enter(new SceneObject { Components = { host } });
        host.Run(UIManagerLobby.WaitForScrollChange(list, entry));
        Frames(3);
        for (int i = 0; i < 10; i++) list.Content.Children.Add(i == 5 ? entry : new Rect(300, RowHeight));
        Frames(3);
        Assert.InRange(BelowTop(entry), 0, Shown - RowHeight);
    }

    /// <summary>
    /// Distance from the list's top edge to the row's. Y counts upwards from the middle: a row
    /// centred at 150 gives 200 - 150 - 50 = 0.
    /// </summary>
    float BelowTop(Rect entry) => Shown / 2 - list.ToLocal(entry.World.Translation).Y - RowHeight / 2;

    sealed class Host : Component;
}
