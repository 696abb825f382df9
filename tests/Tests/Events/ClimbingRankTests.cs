using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Lobby;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Events;

/// <summary>The league's button in the lobby, which shows the player's place. Each visit to the lobby builds a new one.</summary>
public sealed class ClimbingRankTests : PlayerTest
{
    const int UntilCounted = 60, LongAfter = 480;

    [Theory]
    [InlineData(19, true, "24 24 19")]
    [InlineData(19, false, "24 24 19")]
    [InlineData(26, true, "26 26 26")]
    public void ThePlaceClimbsAsTheTiaraLands(int rank, bool lands, string seen)
    {
        Start(new() { uid = 7, gid = 151 });
        Assert.Equal("24", Shown(Visit(group: 1, rank: 24)));
        var button = Visit(group: 1, rank);
        string first = Shown(button);
        Frames(UntilCounted);
        string before = Shown(button);
        if (lands) ((IEventButton)button).Count(1);
        Frames(lands ? UntilCounted : LongAfter);
        Assert.Equal(seen, $"{first} {before} {Shown(button)}");
        Assert.Equal("3", Shown(Visit(group: 2, rank: 3)));
    }

    static ButtonLeague Visit(int group, int rank)
    {
        PlayerDataManager.leagueEventData = new(1, group, 0, 1, 0, rank, null, null);
        var button = new ButtonLeague();
        button.Refresh(isInLeague: true);
        return button;
    }

    /// <summary>The place on the button: the number after the word.</summary>
    static string Shown(ButtonLeague button) =>
        button.GetAll<Label>().Select(static label => label.Text.Split(' ')[^1]).First(static text => int.TryParse(text, out _));
}
