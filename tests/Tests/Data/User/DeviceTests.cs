using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Xunit;

namespace Velmorra.Tests.Data.User;

/// <summary>What the device keeps apart from the player's record: switches, timers and the latest purchases.</summary>
public class DeviceTests : PlayerTest
{
    [Fact]
    public void SwitchesActAtOnceAndAfterARestart()
    {
        LocalUserDataManager.LoadLocalUserData();
        Assert.Equal((false, true, false), (Audio.EffectsMuted, Audio.MusicEnabled, Haptics.Enabled));

        LocalUserDataManager.IsSFXOn = false;
        LocalUserDataManager.IsBGMOn = false;
        LocalUserDataManager.isHapticOn = true;
        LocalUserDataManager.isTeamChatOn = false;
        Assert.Equal((true, false), (Audio.EffectsMuted, Audio.MusicEnabled));

        Preferences.Flush();
        Preferences.Reset();
        LocalUserDataManager.Reset();
        Audio.Reset();
        Haptics.Reset();
        LocalUserDataManager.LoadLocalUserData();
        Assert.Equal((true, false, true, false), (Audio.EffectsMuted, Audio.MusicEnabled, Haptics.Enabled, LocalUserDataManager.isTeamChatOn));
    }

    [Theory]
    [InlineData(E_SCENE.Lobby, true)]
    [InlineData(E_SCENE.Title, false)]
    public async Task MusicSwitchedOnBeginsInTheLobby(E_SCENE scene, bool heard)
    {
        Directory.CreateDirectory(AppFolders.Assets);
        File.WriteAllLines(Path.Combine(AppFolders.Assets, "songs.txt"),
            ["sound note", " tone sine 400 hold 300 decay 20", "music BGM_LOBBY", " part p note", " section s 1", " p | C4 - - - |", " play s"]);
        await Audio.Load(AppFolders.Assets);
        await Audio.PrepareMusic("BGM_LOBBY");
        SceneControlManager.Instance.currentSceneType = scene;

        LocalUserDataManager.IsBGMOn = true;
        Assert.Equal(0, Loudness());
        LocalUserDataManager.IsBGMOn = false;
        LocalUserDataManager.IsBGMOn = true;
        Assert.Equal(heard, Loudness() > 0);

        static float Loudness()
        {
            var samples = new float[SampleRate.Hertz];
            Audio.Mix(samples);
            return samples.Max();
        }
    }

    /// <summary>Making the music takes seconds. If that began only in the lobby, the lobby would be silent meanwhile.</summary>
    [Fact]
    public void TheLobbysMusicIsMadeAsSoonAsThePlayerIsKnown()
    {
        Directory.CreateDirectory(Path.Combine(AppFolders.Assets, "sounds"));
        string? made = null;
        Audio.MusicOf = id => made = id;
        Scenes.Active.Children.Add(new SceneObject("Making") { Components = { new SoundMaking() } });
        Frames(3);
        Assert.Null(made);

        Start();
        PlayUntil(() => made != null);
        Assert.Equal("BGM_LOBBY", made);
    }

    [Fact]
    public void ARunningTimerIsWidenedAndAnEndedOneReplaced()
    {
        LocalUserDataManager.SetTimer("X", clock.Utc.AddSeconds(600));
        Assert.False(LocalUserDataManager.IsTimerRunning("X"));
        clock.Pass(10);
        LocalUserDataManager.SetTimer("X", clock.Utc.AddSeconds(300));
        Assert.Equal((true, 590), (LocalUserDataManager.IsTimerRunning("X"), LocalUserDataManager.GetRemainTimer("X")));

        clock.Pass(590);
        Assert.False(LocalUserDataManager.IsTimerRunning("X"));
        LocalUserDataManager.SetTimer("X", clock.Utc.AddSeconds(5));
        Assert.Equal((5, -1), (LocalUserDataManager.GetRemainTimer("X"), LocalUserDataManager.GetRemainTimer("Y")));
    }

    [Fact]
    public void TheLatestTenPurchasesChooseTheOffers()
    {
        foreach (var shopId in new[] { 1, 2, 3, 5, 9, 5 }) LocalUserDataManager.IncreaseShopPurchaseCount(shopId);
        Assert.Equal((5, 0, 5, 2), (LocalUserDataManager.GetDuplicatedShopId(10), LocalUserDataManager.GetDuplicatedShopId(2),
            LocalUserDataManager.GetLastPurchaseShopId(), LocalUserDataManager.GetShopPurchaseData(5)!.purchaseCount));

        for (var shopId = 11; shopId < 21; shopId++) LocalUserDataManager.IncreaseShopPurchaseCount(shopId);
        Assert.Equal(0, LocalUserDataManager.GetDuplicatedShopId(99));
    }
}
