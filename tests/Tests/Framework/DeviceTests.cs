using Velmorra.Engine;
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
