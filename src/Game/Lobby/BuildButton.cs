using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>The button that leads to the jobs of the room, or from a finished room to what comes next.</summary>
sealed class BuildButton : Button
{
    public const float Side = 124;

    readonly Label count = new(Look.RedBadge.Text with { Size = 26 }) { Y = 2 };
    readonly Panel badge;
    readonly Image padlock = new("Icon_Lock", 54, 54) { Anchors = Anchors.BottomRight, X = -26, Y = 38, Active = false };

    public BuildButton() : base(Look.Pale, Side, Side)
    {
        Name = "Build";
        Icon = "Icon_Brush";
        badge = new(Look.RedBadge, 52, 52) { Anchors = Anchors.TopRight, X = -8, Y = -8, Active = false, CatchesTouches = false, Children = { count } };
        Children.Add([badge, padlock]);
    }

    /// <summary>The rays behind the button. They turn while a room is finished and the next one can be opened.</summary>
    public TurningRays Shine { get; } = new(320);

    public void ShowBuild() => Show(Look.Pale, "Icon_Brush", shines: false);
    public void ShowEpisodeComplete() => Show(Look.Gold, "Icon_Door", shines: true);

    /// <param name="isLeagueAhead">Whether the player can still get into the league, by winning the levels that are left.</param>
    public void ShowAllComplete(bool isLeagueAhead)
    {
        Show(Look.Pale, isLeagueAhead ? "Icon_Tiara" : "Goal_Done", shines: false);
        padlock.Active = isLeagueAhead;
    }

    public void ShowCount(int jobs)
    {
        badge.Active = jobs > 0;
        count.Text = jobs.ToString(CultureInfo.InvariantCulture);
    }

    void Show(Skin skin, string icon, bool shines)
    {
        Skin = skin;
        Icon = icon;
        padlock.Active = false;
        Shine.Active = shines;
    }
}
