using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Guild.Net;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>A team's crest over its name.</summary>
public sealed class TeamSign : Rect
{
    const int LongestLine = 15;

    readonly Image logo = new() { Size = new(132), KeepsAspect = true, Y = 24 };
    readonly Label txtName = new(Look.Headline with { Size = 28 }) { Y = -80, Width = 220, Height = 64, Vertical = VerticalAlign.Top };

    public TeamSign() : base(220, 180) => Children.Add([logo, txtName]);

    public void Show(GuildInfoInfoData team)
    {
        logo.Show(MNRes.GetLogoSprite(team.logo - 1));
        txtName.Text = Fold(team.name);
    }

    /// <summary>Names have no spaces. A long one goes on below, from the capital next to its middle on.</summary>
    static string Fold(string name)
    {
        if (name.Length <= LongestLine) return name;
        int middle = name.Length / 2;
        int end = Enumerable.Range(1, name.Length - 1).Where(i => char.IsUpper(name[i])).DefaultIfEmpty(middle).MinBy(i => Math.Abs(i - middle));
        return $"{name[..end]}\n{name[end..]}";
    }
}
