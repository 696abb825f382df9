using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Story;

public sealed partial class PopupJobList
{
    const float Width = ItemJob.RowWidth, BarWidth = 460, BarHeight = 44, Head = 410, RowGap = 12;

    /// <summary>
    /// How many rows fit into the list. Its height never changes, so that the tabs don't move. The row that is cut off shows that there are
    /// more.
    /// </summary>
    const float RowsInView = 3.3f;

    public static readonly Template Template = new("PopupJobList", static () =>
    {
        var popup = new PopupJobList();
        return new PopupFrame(popup, PopupFrame.Wide, Head + RowsInView * (ItemJob.RowHeight + RowGap))
        {
            HasCross = true,
            GuideClicked = popup.OnClickInfo,
            Content =
            {
                popup.stars,
                popup.bar,
                popup.tabs,
                popup.pages,
                popup.pnTutorial,
            },
        };
    });

    readonly CounterFrame stars = StarPanel.Build(null);
    readonly Rect tfRewardGroup = new() { Anchors = Anchors.Fill };
    readonly ProgressBar bar = new(BarWidth, BarHeight) { Anchors = Anchors.Top, X = -24, Y = -118 };
    readonly PageTabs tabs;
    readonly ScrollView[] pages;
    readonly Label txtNotProb = new(Look.Body) { Term = "Popup_JobList_NoLooks", Width = 460, Height = 120, Active = false };

    /// <summary>A picture of the finished room, below the list when it has only one or two jobs.</summary>
    readonly Group goalGroup = new();
    readonly Image goalPicture = new() { Width = 234, Height = 312 };
    readonly Panel goalFrame;
    readonly Label goalWords = new(Look.Body with { Size = 30 }) { Term = "Popup_JobList_Goal", X = 130, Width = 270, Height = 170 };
    readonly Rect goal;

    PopupJobList()
    {
        goal = new(Width, 320)
        {
            Name = "Goal", Anchors = Anchors.Bottom, Y = 166, Active = false, Components = { goalGroup },
            Children = { (goalFrame = new(Look.Cream, 254, 332) { X = -142, CatchesTouches = false, Children = { goalPicture } }), goalWords },
        };
        stars.Anchors = Anchors.TopLeft;
        (stars.X, stars.Y) = (96, -34);
        // The numbers stand on the left, since the middle belongs to the boxes.
        bar.Counts.Anchors = Anchors.Left;
        bar.Counts.AnchoredPosition = new(40, 1);
        bar.Children.Add(tfRewardGroup);
        bar.Children.Add(rewardBubble);
        tabs = new(Width, OnCilckBtnJob, "Popup_JobList_Tab_Jobs", "Popup_JobList_Tab_Looks") { Anchors = Anchors.Top, Y = -222 };
        pages = [Page(), Page()];
        pages[0].Children.Add(goal);
        pages[1].Children.Add(txtNotProb);
    }

    static ScrollView Page()
    {
        var page = new ScrollView(0, 0) { Anchors = Anchors.Fill, Margins = new(4, 0, 4, 264), Behind = Look.Paper };
        page.Content.Components.Add(new VerticalLayout { Spacing = RowGap, FitsHeight = true, Padding = new(0, 8) });
        return page;
    }
}
