/*
 * Covers the parts of the framework that deal with the device: the loading overlay, version
 * numbers, screen shape and orientation, canvas cameras, the review prompt and opened addresses.
 * The tests set the screen or a static service, then read the result from scene objects or from
 * `opened`. That list is filled by a replacement for the browser's opener, so nothing leaves the
 * test.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Framework;

public class DeviceTests : GameTest
{
    readonly List<string> opened = [];

    public DeviceTests()
    {
        Browser.Opener = uri =>
        {
            opened.Add(uri.AbsoluteUri);
            return Task.FromResult(true);
        };
        StorePage.Address = "https://store.test/details?id={0}";
    }

    /// <summary>
    /// The store's address and the review service are static and would otherwise carry over into
    /// later tests.
    /// </summary>
    public override void Dispose()
    {
        StorePage.Address = "";
        Review_Android.reviewManager = new NoReviewService();
        base.Dispose();
    }

    [Fact]
    public void AnOverlayThatIsFadingOutComesBackFromWhereItStands()
    {
        var overlay = new Group();
        Enter(new Rect { Active = false, Components = { overlay } });
        var loading = Enter(new SceneObject { Components = { new Loading { loadingUI = overlay } } }).Get<Loading>()!;
        loading.ShowLoading("a");
        Frames(20);
        Assert.Equal(1, overlay.Alpha);

        loading.HideLoading();
        // Six frames stop the fade part of the way. Showing the overlay again must raise alpha
        // from `left` in the very next step; a fade that began again at zero would fall below it.
        Frames(6);
        float left = overlay.Alpha;
        Assert.InRange(left, 0.01f, 0.99f);
        loading.ShowLoading("b");
        GameLoop.Step();
        Assert.True(overlay.Alpha > left);
        Frames(20);
        Assert.True(loading.IsLoading());
        Assert.Equal(1, overlay.Alpha);

        loading.HideLoading();
        Frames(13);
        Assert.False(loading.IsLoading());
    }

    /// <summary>
    /// The parts count as 10000, 100 and 1, so 1.2.3 gives 10000 + 200 + 3 = 10203. A part above 99
    /// runs into the next one: 1.100.0 gives 10000 + 10000 = 20000. A fourth part is ignored, and a
    /// missing or empty part gives 0, as does 999999.0.0, whose product exceeds an int.
    /// </summary>
    [Theory]
    [InlineData("1.2.3", 10203)]
    [InlineData("1.2.3.4", 10203)]
    [InlineData("1.100.0", 20000)]
    [InlineData(" 1 .2.3", 10203)]
    [InlineData("1.2", 0)]
    [InlineData("1..3", 0)]
    [InlineData("999999.0.0", 0)]
    [InlineData(null, 0)]
    public void AVersionIsANumber(string? version, int number) => Assert.Equal(number, VersionNumberParser.ParseVersionNumber(version));

    [Theory]
    [InlineData(1080, 2400, 64)]
    [InlineData(1080, 2520, 0)]
    public void ANotchMovesThingsDownUnlessTheScreenIsVeryTall(float width, float height, float moved)
    {
        Screen.SetSize(width, height);
        // The safe area ends at 60 + 2220 = 2280, which leaves 120 of 2400 pixels above it. That
        // is 5 percent, and 5 percent of the page's 1280 units is 64. The second screen is taller
        // for its width, 2.33 against 2.22, and nothing moves.
        Screen.SafeArea = new(0, 60, width, height - 180);
        var thing = Enter(new SceneObject { Components = { new NotchScreenPosition() } });
        Rect Panel(NotchScreenPanel.SupportNotchType type) =>
            new() { Anchors = Anchors.Fill, Components = { new NotchScreenPanel { supportNotchType = type } } };
        Rect under = Panel(NotchScreenPanel.SupportNotchType.ReduceTop), hanging = Panel(NotchScreenPanel.SupportNotchType.IncreaseBottom);
        Enter(new Rect(720, 1280) { Children = { under, hanging } });
        Assert.Equal(-moved, thing.Y);
        Assert.Equal((new Margins(0, 0, 0, moved), new Margins(0, -moved, 0, 0)), (under.Margins, hanging.Margins));
    }

    [Fact]
    public void TurningTheScreenIsAnnouncedOnce()
    {
        // The first five frames yield the current orientation once and the next five only the new
        // one. An announcement in each frame would make the list longer.
        var heard = new List<ScreenOrientation>();
        UIManager.Instance.eventOrientation += heard.Add;
        Frames(5);
        Screen.SetSize(1280, 720);
        Frames(5);
        Assert.Equal([ScreenOrientation.Portrait, ScreenOrientation.Landscape], heard);
    }

    [Fact]
    public void ANewPivotLeavesTheRectangleWhereItLies()
    {
        // The scale of 2 matters: moving the pivot across half the width must shift the position
        // by 100, not by 50.
        var rect = new Rect(100, 40) { X = 7, Scale = new(2) };
        Enter(new Rect(300, 300) { Children = { rect } });
        var area = rect.WorldArea;
        UIUtils.SetPivot(rect, new(0, 1));
        Assert.Equal(area, rect.WorldArea);
    }

    [Fact]
    public void TheCameraOfACanvasIsThatOfItsLayer()
    {
        var popups = Enter(new Camera { Depth = 1, LayerMask = Layers.Mask(Layers.Popup) });
        Enter(new Camera { LayerMask = Layers.Mask(Layers.Interface) });
        // The button is given no layer here, so the popup layer has to come from the canvas above
        // it. For the canvas object itself the answer is null, although a camera draws its layer.
        var button = new Rect();
        var canvas = Enter(new Rect { Layer = Layers.Popup, Components = { new Canvas() }, Children = { button } });
        Assert.Equal((popups, null), (UIUtils.GetCanvasCamera(button), UIUtils.GetCanvasCamera(canvas)));
    }

    /// <summary>
    /// Both tasks are complete when returned, so the callback can be checked without running
    /// frames. `Launch` reports an error for a foreign flow, which would open a page in the case
    /// that expects none.
    /// </summary>
    sealed class Store(string? requestError, string? launchError) : IReviewService
    {
        public Task<(object? Flow, string? Error)> Request() => Task.FromResult<(object?, string?)>((this, requestError));
        public Task<string?> Launch(object? flow) => Task.FromResult(flow == this ? launchError : "not the flow that was asked for");
    }

    [Theory]
    [InlineData(null, null, 0)]
    [InlineData("no", null, 1)]
    [InlineData(null, "no", 1)]
    public void WithoutAPromptTheStoresPageOpens(string? requestError, string? launchError, int pages)
    {
        Review_Android.reviewManager = new Store(requestError, launchError);
        int called = 0;
        AppReviewManager.GoToReview_API(() => called++);
        Assert.Equal(1, called);
        Assert.Equal(Enumerable.Repeat("https://store.test/details?id=velmorra", pages), opened);
    }

    [Fact]
    public void OnlyAddressesAreOpened()
    {
        foreach (string address in new[] { "file:///bin/sh", "/bin/sh", "", "calc.exe" }) Browser.Open(address).Forget();
        Browser.Open("mailto:help@velmorra.test").Forget();
        Assert.Single(opened);
    }
}
