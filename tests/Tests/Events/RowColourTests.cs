/*
 * Checks how ranking rows take colours from text, and how an object tied to the league is shown
 * and hidden. The first test feeds colours to a player's row and a team's row and counts the red
 * labels in both. The second drives an `ObjectByLeague` by hand, then through its parent's active
 * state.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Lobby;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Events;

/// <summary>The colours of rows in rankings, and things that are seen only during the league.</summary>
public sealed class RowColourTests : PlayerTest
{
    static readonly Color red = Color.Hex(0xff0000);

    /// <summary>A part of a ranking's row, and how many texts take that part's colour.</summary>
    public static TheoryData<string, int> Changes => new() { { "team", 1 }, { "rank", 1 }, { "badge", 2 }, { "teams' rank", 1 }, { "members", 1 } };

    [Theory]
    [MemberData(nameof(Changes))]
    public void PartsOfARowTakeAnyColourButNoWord(string part, int texts)
    {
        // Both rows are built in each case and counted together, so a colour that lands on the
        // wrong row or on too many labels changes the total. Inactive labels count too, which is
        // why "badge" expects 2.
        var (player, team) = (new RankingSlot(), new GuildRankSlot());
        var (row, teamRow) = (Enter(player.Build()), Enter(team.Build()));
        Action<string> change = part switch
        {
            "team" => player.ChangeGuildTextColor,
            "rank" => player.ChangeRankTextColor,
            "badge" => player.ChangeTextColor,
            "members" => team.ChangeTextColor,
            _ => team.ChangeRankTextColor,
        };
        change("#ff0000");
        change("red");
        Assert.Equal(texts,
            row.GetAll<Label>(inactiveToo: true).Concat(teamRow.GetAll<Label>(inactiveToo: true)).Count(static label => label.Style.Fill == red));
    }

    [Fact]
    public void ThingsOfTheLeagueAreThereWhileThePlayerIsInIt()
    {
        var crown = new SceneObject();
        Start(new() { uid = 7, gid = 3 });
        var place = Enter(new SceneObject { Components = { new ObjectByLeague(crown) }, Children = { crown } });
        Assert.False(crown.Active);
        place.Get<ObjectByLeague>()!.SetActive(true);
        Assert.True(crown.Active);
        // Switching the parent off and on makes the component decide afresh, which undoes the
        // `SetActive(true)` above.
        place.Active = false;
        place.Active = true;
        Assert.False(crown.Active);
    }
}
