/*
 * Checks the videos that players watch for a reward: who is paid, what happens to the music, and
 * when the next video can be shown. The tests advance the game by frames, counting 60 as one
 * second, and close the video with Escape as a player would. Payment is observed through the
 * callback given to ShowRewardAVIAd.
 */
using Velmorra.Engine.Input;
using Velmorra.Engine.Sound;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Services;

public class VideoTests : ServerTest
{
    [Theory]
    [InlineData(14, true)]
    [InlineData(5, false)]
    public void OnlyAVideoWatchedToItsEndPays(int seconds, bool pays)
    {
        StartGame(StartServer(), () => IsLoggedIn && AdNetworkManager.Instance.CanViewRewardedAd(true));
        var paid = new List<bool>();
        AdNetworkManager.Instance.ShowRewardAVIAd(paid.Add);
        Frames(seconds * 60);
        Assert.Empty(paid);
        Assert.True(Loading.Instance.IsLoading());

        InputQueue.Tap(Key.Escape);
        Frames(60);

        // After five seconds the callback isn't called at all, not even with false, so the list
        // stays empty.
        Assert.Equal(pays ? [true] : [], paid);
        Assert.False(Loading.Instance.IsLoading());
        Frames(60);
        Assert.True(AdNetworkManager.Instance.IsRewardedVideoReady());
    }

    [Theory]
    [InlineData("BGM_GAME")]
    [InlineData(null)]
    public void AVideoGivesBackTheMusicThatItFound(string? music)
    {
        Audio.PlayMusic(music);
        Enter(VideoClip.Build(() => { }, () => { }));
        Frames(2);
        Assert.Equal("BGM_LOBBY", Audio.Music);

        InputQueue.Tap(Key.Escape);
        Frames(2);
        Assert.Equal(music, Audio.Music);
    }

    [Fact]
    public void AVideoThatCannotBeShownPaysNobodyAndFreesTheScreen()
    {
        StartGame(StartServer(), () => IsLoggedIn);
        var ads = AdNetworkManager.Instance;
        ads.AdNetworkInit((_, _) => false);
        Frames(90);
        ads.ShowRewardAVIAd(_ => Assert.Fail("nobody has watched anything"));
        Assert.True(Loading.Instance.IsLoading());

        Frames(60);

        // The screen is free within 60 frames, but the next video becomes ready only during the
        // 180 after them.
        Assert.False(Loading.Instance.IsLoading());
        Assert.False(ads.IsRewardedVideoReady());
        Frames(180);
        Assert.True(ads.IsRewardedVideoReady());
    }
}
