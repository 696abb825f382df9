using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>The bubble beside a row of the teams' ranking, with a button that shows the team.</summary>
sealed class RankGuildInfoBubble : Panel
{
    readonly RowBubble place;
    int guildId;

    public RankGuildInfoBubble() : base(Look.Cream, 300, 112)
    {
        Active = false;
        var arrow = new Image("Bubble_Arrow", 40, 26);
        Components.Add(place = new(arrow));
        Children.Add(arrow);
        Children.Add(new Button(Look.Blue, 250, 80) { Label = { Term = "Team_Look" }, Clicked = OnClickTeamInfo });
    }

    public void Init(int guild_id, Rect row)
    {
        guildId = guild_id;
        place.Show(row);
    }

    void OnClickTeamInfo()
    {
        place.Hide();
        TeamVisit.OnClickGuildInfo(guildId);
    }
}
