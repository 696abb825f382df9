/*
 * Builds its layout once, in the constructor, and Show then refills the same labels, so one card
 * can present team after team. The strip at the bottom has five equal cells, with a caption above
 * a figure in each; the captions keep their terms while Show changes the figures. Activity also
 * colours a dot beside its caption, and a colour set through ChangeGuildColor lasts until the next
 * Show.
 */
using System.Globalization;
using Community.Guild.UI;
using Modules;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Guild.Net;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>Shows a team without its members: logo, name and description, with its figures below.</summary>
public sealed class TeamCard : Rect
{
    public const float Tallness = 232;

    const float Left = 152, FactsTall = 86;
    const float Dot = 16, Gap = 6, Edge = 4;
    const int Lively = 1;

    static readonly TextStyle fact = Look.Headline with { Size = 24, Wrap = false }, caption = Look.Small with { Size = 20, Wrap = false };

    readonly Image logo = new() { Size = new(126), KeepsAspect = true, Anchors = Anchors.TopLeft, X = 74, Y = -70 };
    readonly Label txtName = new(Look.Headline with { Align = TextAlign.Left, Wrap = false }),
        txtDesc = new(Look.Body with { Size = 22, Align = TextAlign.Left }) { Vertical = VerticalAlign.Top };
    readonly Label txtPeople, txtScore, txtLevel, txtType, txtActivity;
    readonly Image imgActivity = new(TeamLook.Mood.Sprite) { Size = new(Dot), Y = 19 };

    /// <param name="buttons">The width of the free space for buttons beside the name.</param>
    public TeamCard(float width, float buttons = 0) : base(width, Tallness)
    {
        (txtName.Anchors, txtName.Margins) = (Anchors.TopEdge, new(Left, -56, 20 + buttons, 14));
        (txtDesc.Anchors, txtDesc.Margins) = (Anchors.TopEdge, new(Left, -132, 20 + buttons, 60));
        // The two arrays run in step: captions[i] heads facts[i] in cell i. A new figure needs an
        // entry in both, and the 5 in the cells' anchors has to match their length.
        Label[] facts = [txtPeople = new(fact), txtScore = new(fact), txtLevel = new(fact), txtType = new(fact), txtActivity = new(fact)];
        Label[] captions = [Caption("Team_Members"), Caption("Team_Score"), Caption("Team_Level"), Caption("Team_Type"), Caption("Team_Activity")];
        var strip = new Panel(Look.Groove, 0, FactsTall) { Anchors = Anchors.BottomEdge, Margins = new(0, 0, 0, -FactsTall), CatchesTouches = false };
        for (int i = 0; i < facts.Length; i++)
        {
            (facts[i].Anchors, facts[i].Margins) = (Anchors.Fill, new(Edge, 8, Edge, 34));
            strip.Children.Add(new Rect { Anchors = new(new(i / 5f, 0), new((i + 1) / 5f, 1)), Children = { captions[i], facts[i] } });
        }
        // Must follow the loop, which gives the caption its parent. Activity has to stay last,
        // because captions[^1] picks it.
        ShowMoodBeside(captions[^1]);
        Children.Add([logo, txtName, txtDesc, strip]);
    }

    public void Show(GuildInfoInfoData team)
    {
        // Logo numbers start at 1, sprite indexes at 0.
        logo.Show(MNRes.GetLogoSprite(team.logo - 1));
        txtName.Text = team.name;
        txtDesc.Text = Texts.Translate(team.comment, $"Team_Says_{team.name}");
        txtPeople.Text = TeamSize.CountOf(team.user_count);
        GameUtils.GetThousandCommaText(txtScore, team.guild_score);
        txtLevel.Text = team.minimum_level.ToString(CultureInfo.InvariantCulture);
        txtType.Term = GuildType.Term(team.type);
        // Any activity other than 1 counts as medium, here and for the colour below.
        txtActivity.Term = team.activity == Lively ? "Team_Activity_High" : "Team_Activity_Medium";
        ChangeGuildColor(team.activity == Lively ? "#8EFF00" : "#FFDE00");
    }

    /// <summary>Colours the dot that shows how active the team is. Ignores a text that isn't a colour.</summary>
    public void ChangeGuildColor(string colorHex) => imgActivity.ChangeColor(colorHex);

    static Label Caption(string term) => new(caption) { Term = term, Anchors = Anchors.Fill, Margins = new(Edge, 48, Edge, 8) };

    /// <summary>Puts the dot beside its label, and centres the two together.</summary>
    void ShowMoodBeside(Label txtMood)
    {
        txtMood.Margins = new(Edge + Dot + Gap, 48, Edge, 8);
        // The wider left margin moves the caption's centre 11 to the right. With a text 100 wide,
        // the dot spans -61 to -45 and the text -39 to 61: a gap of 6, and equal space on both
        // sides.
        imgActivity.X = -(Gap + txtMood.PreferredWidth) / 2;
        txtMood.Parent!.Children.Add(imgActivity);
    }
}
