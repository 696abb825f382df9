/*
 * Tests the scrolled list that serves many entries with a few reused items. `Show` builds a list
 * of rows 100 high in a view 800 high and runs one step, after which tests move the content or
 * call the list and read its items. The content's Y is 400 when the list stands at its top, half
 * the view's height, and grows as the list is scrolled down. Calls such as `FocusItem` take effect
 * at once in some tests and after a step in others, so the steps between calls matter.
 */
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Framework;

public class ListTests : GameTest
{
    /// <summary>
    /// Counts how often an item is bound and keeps the value that `isJust` had at the last binding.
    /// </summary>
    sealed class Row : DynamicContent<int>
    {
        public int Bindings;
        public bool WasNew;

        public override void Refresh()
        {
            Bindings++;
            WasNew = isJust;
        }
    }

    sealed class Rows : DynamicContentPanel<int>
    {
        /// <summary>
        /// Stays -1 until the list reports a snap, so a missing report can't pass for entry 0.
        /// </summary>
        public int Snapped = -1;
        public override void OnSnap(int index) => Snapped = index;
    }

    static readonly Template row = new("Row", () => new Rect(300, 100) { Components = { new Row() } });

    static Rows Show(int count, float height = 800, Action<Rows>? settings = null)
    {
        var rows = new Rows { arrangeType = ArrangeType.Vertical };
        var view = new ScrollView(400, height) { Viewport = { Components = { rows } } };
        rows.contentPanel = view.Content;
        // Settings must be in place before `SetContent`, which lays out the rows.
        settings?.Invoke(rows);
        Enter(view);
        rows.SetContent([.. Enumerable.Range(0, count)], row);
        GameLoop.Step();
        return rows;
    }

    /// <summary>
    /// Lists the entries that items are bound to, including spare ones outside the view.
    /// `FindItem`, in contrast, finds only entries that are in view.
    /// </summary>
    static int[] Shown(Rows rows) => [.. rows.childItems.Select(item => item.index)];

    [Fact]
    public void AFewItemsServeAnyNumberOfEntriesAndStopAtTheEnds()
    {
        var rows = Show(100);
        // Eight rows fill the view and three are spare, which makes 11 items.
        Assert.Equal(Enumerable.Range(0, 11), Shown(rows));
        var items = rows.childItems.ToHashSet();

        rows.contentPanel.Y += 5000;
        GameLoop.Step();
        Assert.True(rows.FindItem(50) && rows.FindItem(57) && !rows.FindItem(58));
        // The content has now moved by 9200, which is 100 rows of 100 less the view's 800, so the
        // last row touches the lower edge. The set comparison at the end proves that the same 11
        // items served throughout.
        rows.contentPanel.Y += 4200;
        GameLoop.Step();
        Assert.Equal(Enumerable.Range(89, 11), Shown(rows));
        rows.contentPanel.Y -= 9200;
        GameLoop.Step();
        Assert.Equal(Enumerable.Range(0, 11), Shown(rows));
        Assert.True(items.SetEquals(rows.childItems));
    }

    /// <summary>
    /// Positions are those of the rows' centres. The first lies at 20 + 50 = 70, and the next 110
    /// further, a row and the spacing. The header adds its 50 and another spacing of 10: 20 + 50 +
    /// 10 + 50 = 130.
    /// </summary>
    [Theory]
    [InlineData(false, -70, -180)]
    [InlineData(true, -130, -240)]
    public void EntriesStandBehindTheMarginOrTheHeader(bool header, float first, float second)
    {
        var rows = Show(20, settings: list =>
        {
            list.spacing = 10;
            list.padding = new(0, 0, 0, 20);
            if (header) list.firstItemPrefab = new("Header", () => new Rect(300, 50));
        });
        Assert.Equal(header, rows.firstItem != null);
        Assert.Equal((first, second), (rows.childItems[0].RT.AnchoredPosition.Y, rows.childItems[1].RT.AnchoredPosition.Y));
    }

    [Fact]
    public void AListFilledWhileItsPageIsHiddenIsThereWhenThePageIs()
    {
        var rows = new Rows { arrangeType = ArrangeType.Vertical };
        var view = new ScrollView(400, 800) { Viewport = { Components = { rows } } };
        rows.contentPanel = view.Content;
        var page = Enter(new Rect { Active = false, Children = { view } });
        // The list is filled before its page has run, so the items can't rely on a layout until
        // the page is switched on.
        rows.SetContent([.. Enumerable.Range(0, 100)], row);
        page.Active = true;
        GameLoop.Step();
        Assert.Equal(Enumerable.Range(0, 11), Shown(rows));
        Assert.True(rows.FindItem(0) && rows.FindItem(7) && !rows.FindItem(8));
        Assert.Equal(-50, rows.childItems[0].RT.AnchoredPosition.Y);
    }

    [Fact]
    public void AScrolledListThatIsFilledAnewShowsWhatLiesThere()
    {
        var rows = Show(100);
        rows.FocusItem(50);
        Frames(2);
        // No step follows, so filling the list must itself bind the rows around the kept place.
        // The content stays at 5050, which shows 4650 to 5450.
        rows.SetContent([.. Enumerable.Range(0, 100)], row);
        Assert.True(rows.FindItem(47) && rows.FindItem(53));
    }

    /// <summary>
    /// Thirty rows end at 3000, so the lowest place is 3000 - 400 = 2600. Three rows are shorter
    /// than the view and stay at the top, 400.
    /// </summary>
    [Theory]
    [InlineData(3, 400)]
    [InlineData(30, 2600)]
    public void AListThatHasBecomeShorterShowsItsEndAtOnce(int count, float place)
    {
        var rows = Show(100);
        rows.FocusItem(95);
        Frames(2);
        rows.SetContent([.. Enumerable.Range(0, count)], row);
        Assert.Equal(place, rows.contentPanel.Y);
        Assert.True(rows.FindItem(count - 1));
    }

    [Fact]
    public void AnItemThatGrowsPushesTheOthersDown()
    {
        var rows = Show(20);
        // Row 2 now reaches from 200 to 330, so its centre is at 265 and that of row 3 at 380. No
        // step runs in between: the change of height alone must move the others.
        rows.childItems[2].RT.Height += 30;
        Assert.Equal([-150, -265, -380], rows.childItems.Skip(1).Take(3).Select(item => item.RT.AnchoredPosition.Y));
        Assert.Equal(2030, rows.contentPanel.Height);
        Assert.Equal(-30, rows.GetVelocity());
    }

    [Fact]
    public void AnEntryOutOfViewCanBeGivenAnotherSize()
    {
        var rows = Show(100);
        rows.ChangeItemSize(50, new(300, 400));
        // Index 100 is one past the end. It must be ignored and read back as zero, and the content
        // grows only by the 300 of entry 50.
        rows.ChangeItemSize(100, new(300, 400));
        Assert.Equal((400, 100, 0), (rows.GetItemBufferSize(50).Y, rows.GetItemBufferSize(51).Y, rows.GetItemBufferSize(100).Y));
        Assert.Equal(10300, rows.contentPanel.Height);
        // Bringing the entry into view gives an item the stored size: entry 50 covers 5000 to
        // 5400, with its centre at 5200.
        rows.FocusItem(51);
        Assert.Equal([(-5200, 400), (-5450, 100)],
            rows.childItems.Where(item => item.index is 50 or 51).Select(item => (item.RT.AnchoredPosition.Y, item.RT.Height)));
    }

    [Fact]
    public void AnItemKnowsItsFirstShowingFromOneWhileScrolling()
    {
        var rows = Show(100);
        rows.SetContent([.. Enumerable.Range(0, 100)], row, isBool: true);
        Assert.All(rows.childItems, item => Assert.True(((Row)item).WasNew));
        // After 250 the items hold entries 2 to 12. Those of entries 0 and 1 were bound anew to 11
        // and 12, and this showing through scrolling must not count as the first.
        rows.contentPanel.Y += 250;
        Frames(2);
        Assert.All(rows.childItems, item => Assert.Equal(item.index < 11, ((Row)item).WasNew));
        Assert.Equal(12, rows.childItems[^1].index);
    }

    [Fact]
    public void AListCanRunToTheRightWithAFooterAtItsEnd()
    {
        var rows = Show(10, settings: list =>
        {
            list.arrangeType = ArrangeType.Horizontal;
            list.fillSize = true;
            list.spacing = 10;
            // The margins are left, bottom, right and top. The rows' centres begin at 20 + 150 =
            // 170 and follow every 310. Ten rows with nine gaps end at 3110, the footer starts
            // after another gap at 3120, and its 80 and the right margin of 30 bring the width to
            // 3230.
            list.padding = new(20, 5, 30, 5);
            list.lastItemPrefab = new("Footer", () => new Rect(80, 50) { Name = "Footer" });
        });
        Assert.Equal([170, 480, 790, 1100], rows.childItems.Select(item => item.RT.AnchoredPosition.X));
        var footer = (Rect)rows.contentPanel.Children.Single(item => item.Name == "Footer");
        Assert.Equal((3160, 80, 3230), (footer.AnchoredPosition.X, footer.Width, rows.contentPanel.Width));

        rows.FocusItem(9);
        GameLoop.Step();
        // Entry 9 has its centre at 20 + 9 * 310 + 150 = 2960, which the end still allows. Entry 0
        // can't be central and stops at half the view's width, 200.
        Assert.Equal(-2960, rows.contentPanel.X);
        Assert.Equal([6, 7, 8, 9], Shown(rows));
        rows.FocusItem(0);
        Assert.Equal(-200, rows.contentPanel.X);
    }

    /// <summary>
    /// Entry 15 has its centre at 1550, so the content goes there. Entries 0 and 29 would need 50
    /// and 2950 but are held within 400 and 2600.
    /// </summary>
    [Theory]
    [InlineData(0, 400)]
    [InlineData(15, 1550)]
    [InlineData(29, 2600)]
    public void AFocusedEntryIsAsCentralAsTheEndsAllow(int index, float place)
    {
        var rows = Show(30);
        rows.FocusItem(index);
        Assert.Equal(place, rows.contentPanel.Y);
        Assert.True(rows.FindItem(index));
    }

    [Fact]
    public void TheLastOfSeveralJumpsInAFrameCounts()
    {
        var rows = Show(100);
        rows.FocusItem(50);
        Frames(2);
        // Both jumps come before the next step, and only the second may decide which rows are
        // bound.
        rows.FocusItem(90);
        rows.FocusItem(70);
        GameLoop.Step();
        Assert.True(rows.FindItem(67) && rows.FindItem(73));
    }

    [Theory]
    [InlineData(-1500, 0)]
    [InlineData(9000, 19)]
    public void AListPulledPastATallHeaderOrFooterComesBackWithItsItems(float pulledTo, int entry)
    {
        // Header and footer each take 700 of the view's 800, so just one row shows at either end.
        // The list must still hold its first or last 11 entries after it has sprung back.
        var rows = Show(30, settings: list => list.firstItemPrefab = list.lastItemPrefab = new("End", () => new Rect(300, 700)));
        rows.contentPanel.Y = pulledTo;
        Frames(90);
        Assert.Equal(Enumerable.Range(entry, 11), Shown(rows));
    }

    [Fact]
    public void AfterAFlickTheMostCentralItemSnapsToTheMiddle()
    {
        var rows = Show(100, settings: list => { list.isSnap = true; list.shrinkScale = 0.5f; });
        InputQueue.Press(360, 640);
        for (int i = 1; i <= 5; i++) InputQueue.MoveTo(360, 640 + i * 30);
        GameLoop.Step();
        InputQueue.Release(360, 790);
        // Leaves time for the flick to run out and for the snap to finish.
        Frames(300);

        Assert.InRange(rows.Snapped, 1, 99);
        var middle = rows.childItems.Single(item => item.index == rows.Snapped);
        Assert.Equal(rows.GetFocusPos(rows.Snapped).Y, rows.contentPanel.Y, 0.5f);
        Assert.Equal(1, middle.Object.Scale.X, 0.01f);
        // Two rows from the middle is 200 of the 400 to the edge, so half of the shrinkage
        // applies: 1 - 0.5 * 0.5 = 0.75.
        Assert.Equal(0.75f, rows.childItems.Single(item => item.index == rows.Snapped + 2).Object.Scale.X, 0.01f);
    }

    /// <summary>The list's rows fill the page, so a sideways swipe that begins on them must turn the page.</summary>
    [Theory]
    [InlineData(-300, 0, true)]
    [InlineData(0, 300, false)]
    public void OnlyDragsAlongTheListAreItsOwn(float x, float y, bool turnsPage)
    {
        var pages = new ScrollView(400, 800, horizontal: true);
        pages.Content.Width = 1200;
        Enter(pages);
        var rows = new Rows();
        var view = new ScrollView(400, 800) { Anchors = Anchors.Left, X = 200, Viewport = { Components = { rows } } };
        rows.contentPanel = view.Content;
        pages.Content.Children.Add(view);
        rows.SetContent([.. Enumerable.Range(0, 100)], row);
        Frames(1);
        float start = rows.contentPanel.Y;
        InputQueue.Press(360, 640);
        // A first short move shows the direction of the drag, which decides whether the page or
        // the list follows the long one.
        InputQueue.MoveTo(360 + x / 10, 640 + y / 10);
        InputQueue.MoveTo(360 + x, 640 + y);
        Frames(1);
        Assert.Equal((turnsPage, !turnsPage), (pages.Content.AnchoredPosition.X < -100, rows.contentPanel.Y - start > 100));
    }

    [Fact]
    public void ScrollingTenThousandRowsAllocatesOnlyWhenARowIsBoundAnew()
    {
        var rows = Show(10000);
        Assert.Equal(11, rows.childItems.Count);
        int quiet = 0;
        for (int i = 0; i < 200; i++)
        {
            // The bindings are summed outside the measured span, because the sum itself can
            // allocate.
            int bound = rows.childItems.Sum(item => ((Row)item).Bindings);
            rows.contentPanel.Y += 7;
            long before = GC.GetAllocatedBytesForCurrentThread();
            GameLoop.Step();
            long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            // The first 100 steps are left out, so that allocations made once at the start don't
            // count, and so are steps in which a row was bound.
            if (i < 100 || rows.childItems.Sum(item => ((Row)item).Bindings) != bound) continue;
            quiet++;
            Assert.Equal(0, allocated);
        }
        // Guards against a test that measures nothing. At 7 a step a new row is due about every 14
        // steps, so most of the 100 measured steps are quiet.
        Assert.True(quiet > 50);
    }
}
