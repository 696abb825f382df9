using Velmorra.Engine.UI;
using Velmorra.Guild.Net;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>Whose chat it is, and how many are in it.</summary>
sealed class TeamTitle : Rect
{
    public const float Tallness = 60;

    const float Left = 62, Right = 126;

    readonly Image guildTitleLogo = new() { Size = new(54), KeepsAspect = true, Anchors = Anchors.Left, X = 30 };
    readonly Label txtGuildName = new(TeamLook.Name) { Anchors = Anchors.Fill, Margins = new(Left, 4, Right, 4) };
    readonly Label txtPeople = new(TeamLook.Small) { Anchors = Anchors.Right, X = -38, Width = 72, Height = 40 };

    public TeamTitle()
    {
        (Anchors, Margins) = (Anchors.TopEdge, new(0, -Tallness, 0, 0));
        Children.Add([guildTitleLogo, txtGuildName, new Image("Tab_Team", 40, 40) { Anchors = Anchors.Right, X = -98 }, txtPeople]);
    }

    public void Show(GuildInfoInfoData team)
    {
        guildTitleLogo.Show(MNRes.GetLogoSprite(team.logo - 1));
        txtGuildName.Text = team.name;
        txtPeople.Text = TeamRow.CountOf(team.user_count);
    }
}
