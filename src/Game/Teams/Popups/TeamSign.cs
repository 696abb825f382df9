/*
 * Builds the logo and the label once; Show only replaces their content, so one sign can present
 * another team later.
 */
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Guild.Net;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>A team's logo above its name.</summary>
public sealed class TeamSign : Rect
{
    readonly Image logo = new() { Size = new(132), KeepsAspect = true, Y = 24 };
    readonly Label txtName = new(Look.Headline with { Size = 28 }) { Y = -80, Width = 220, Height = 64, Vertical = VerticalAlign.Top };

    public TeamSign() : base(220, 180) => Children.Add([logo, txtName]);

    public void Show(GuildInfoInfoData team)
    {
        // Teams count logos from 1 and sprites are asked for from 0: logo 1 gives index 0.
        logo.Show(MNRes.GetLogoSprite(team.logo - 1));
        txtName.Text = LongName.Fold(team.name);
    }
}
