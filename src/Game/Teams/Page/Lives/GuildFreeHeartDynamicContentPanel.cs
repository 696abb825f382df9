using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>The lives that team mates have sent.</summary>
sealed class GuildFreeHeartDynamicContentPanel(ScrollView view) : TeamListPanel<GetHelpList>(view)
{
    /// <summary>A scroll view that is filled whenever it comes into view.</summary>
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
