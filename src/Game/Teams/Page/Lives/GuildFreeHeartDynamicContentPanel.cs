using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>The list of lives that other members have sent to the player. It is shown in the popup for more lives.</summary>
sealed class GuildFreeHeartDynamicContentPanel(ScrollView view) : TeamListPanel<GetHelpList>(view)
{
    /// <summary>Builds a scroll view with the list, which is filled whenever it comes into view.</summary>
    public static Rect Build()
    {
        var view = new ScrollView(0, 0) { Anchors = Anchors.Fill };
        view.FadeAbove(Look.Hollow, -8, -8);
        view.FadeBelow(Look.Hollow, -8, -8);
        var panel = new GuildFreeHeartDynamicContentPanel(view);
        return new Watch(panel.Init) { Anchors = Anchors.Fill, Children = { view } };
    }

    public void Init() => SetContent([.. GuildManager.Instance.heartList], GuildFreeHeartSlot.Template);
}
