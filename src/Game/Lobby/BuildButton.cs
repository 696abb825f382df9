using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>Leads to the jobs of the room, and from a finished room to the next one.</summary>
sealed class BuildButton : Button
{
    public const float Side = 136;

    readonly Label count = new(Look.RedBadge.Text with { Size = 26 }) { Y = 2 };
    readonly Panel badge;

    public BuildButton() : base(Look.Orange, Side, Side)
    {
        Name = "Build";
        badge = new(Look.RedBadge, 52, 52) { Anchors = Anchors.TopRight, X = -8, Y = -8, Active = false, CatchesTouches = false, Children = { count } };
        Children.Add(badge);
    }

    /// <summary>What lies behind it while a finished room waits to be followed.</summary>
    public TurningRays Shine { get; } = new(320);

    public void ShowBuild() => Show(Look.Orange, "Icon_Brush", shines: false);
    public void ShowEpisodeComplete() => Show(Look.Gold, "Tab_Home", shines: true);
    public void ShowAllComplete() => Show(Look.Green, "Icon_Check", shines: false);

    public void ShowCount(int jobs)
    {
        badge.Active = jobs > 0;
        count.Text = jobs.ToString(CultureInfo.InvariantCulture);
    }

    void Show(Skin skin, string icon, bool shines)
    {
        Skin = skin;
        Icon = icon;
        Shine.Active = shines;
    }
}
