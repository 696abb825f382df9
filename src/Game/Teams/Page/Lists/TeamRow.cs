using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>A team in a list: its logo, its name, how many members it has, and a button that shows the team.</summary>
sealed class TeamRow : Panel
{
    public const float Breadth = 640, Tallness = 112;

    const float Left = 120, Right = 186;
    const int LongestLine = 20;

    readonly Image imgLogo = new() { Size = new(88), KeepsAspect = true, Anchors = Anchors.Left, X = 64, Y = 1 };
    readonly Label txtTeamName = new(TeamLook.Name) { Anchors = Anchors.TopEdge, Margins = new(Left, -62, Right, 10) };
    readonly Label txtPopulationCnt = new(TeamLook.Small) { Anchors = Anchors.BottomEdge, Margins = new(Left + 44, 18, Right, -50) };
    readonly Button btnPending;

    public TeamRow(Action view, Action? pending = null) : base(TeamLook.Row, 0, Tallness)
    {
        Anchors = Anchors.Fill;
        CatchesTouches = false;
        Children.Add(imgLogo);
        Children.Add(txtTeamName);
        Children.Add(new Image("Tab_Team", 40, 40) { Anchors = Anchors.BottomLeft, X = Left + 18, Y = 35 });
        Children.Add(txtPopulationCnt);
        Children.Add(new Button(Look.Blue, 150, 80) { Label = { Term = "Team_View" }, Anchors = Anchors.Right, X = -92, Clicked = view });
        Children.Add(btnPending = new(null, 52, 52) { Icon = "Icon_Clock", Anchors = Anchors.Right, X = -200, Clicked = pending, Active = false });
    }

    /// <param name="isAsked">Whether the player has asked to join and waits for the answer.</param>
    public void Show(string? name, int logo, int members, bool isAsked)
    {
        txtTeamName.Text = LongName.Fold(name ?? "", LongestLine);
        imgLogo.Show(MNRes.GetLogoSprite(logo - 1));
        txtPopulationCnt.Text = TeamSize.CountOf(members);
        btnPending.Active = isAsked;
    }
}
