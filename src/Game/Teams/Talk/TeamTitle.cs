using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Guild.Net;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>The head of the chat, with the team's logo, its name and how many members it has.</summary>
sealed class TeamTitle : Rect
{
    public const float Tallness = 60;

    const float Left = 62, Right = 126, TagWidth = 224;
    const int LongestName = 12;

    /// <summary>
    /// Shows how many cards wait for the player. It is red like the number on the lobby's team tab, because both show the same count.
    /// </summary>
    readonly Button waiting = new(Look.RedTag, TagWidth, 46)
    {
        Name = "Waiting", Anchors = Anchors.Right, X = -Right - TagWidth / 2,
        Label = { Style = Look.Count with { Size = 20 } }, Active = false,
    };

    readonly Image guildTitleLogo = new() { Size = new(54), KeepsAspect = true, Anchors = Anchors.Left, X = 30 };
    readonly Label txtGuildName = new(TeamLook.Name) { Anchors = Anchors.Fill, Margins = new(Left, 4, Right, 4) };
    readonly Label txtPeople = new(TeamLook.Small) { Anchors = Anchors.Right, X = -38, Width = 72, Height = 40 };

    string name = "";

    /// <param name="toWaiting">Scrolls to the cards that wait for the player.</param>
    public TeamTitle(Action toWaiting)
    {
        waiting.Clicked = toWaiting;
        (Anchors, Margins) = (Anchors.TopEdge, new(0, -Tallness, 0, 0));
        Children.Add([guildTitleLogo, txtGuildName, new Image("Tab_Team", 40, 40) { Anchors = Anchors.Right, X = -98 }, txtPeople, waiting]);
    }

    public void ShowWaiting(int count)
    {
        waiting.Active = count > 0;
        waiting.Label.Text = string.Format(Texts.Culture, Texts.Get("Team_Chat_Waiting"), count);
        txtGuildName.Margins = new(Left, 4, Right + (count > 0 ? TagWidth : 0), 4);
        ShowName();
    }

    public void Show(GuildInfoInfoData team)
    {
        guildTitleLogo.Show(MNRes.GetLogoSprite(team.logo - 1));
        name = team.name;
        ShowName();
        txtPeople.Text = TeamSize.CountOf(team.user_count);
    }

    /// <summary>Shows the team's name, shortened while the red button is visible.</summary>
    void ShowName() => txtGuildName.Text = waiting.Active ? LongName.Fold(name, LongestName) : name;
}
