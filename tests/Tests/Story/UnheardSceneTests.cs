using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Story;
using Velmorra.Tests.Journey;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Story;

/// <summary>The game is closed while a scene of the story is due, or plays.</summary>
public sealed class UnheardSceneTests : LobbyVisit
{
    const int NextRoom = 0, FirstJob = 1, LastJob = 6;

    /// <summary>The program dies in the frame in which a job is paid, or later, in the middle of a scene.</summary>
    [Theory]
    [InlineData(FirstJob, 1, "It burns! And only where it should!")]
    [InlineData(LastJob, 1, "The lamp's wobbling!")]
    [InlineData(LastJob, 500, "The lamp's wobbling!")]
    [InlineData(NextRoom, 1, "Ghosts! Two of them!")]
    [InlineData(NextRoom, 60, "Ghosts! Two of them!")]
    public void ASceneComesAgainUntilItWasHeardOrSkipped(int job, int framesToLive, string firstLine)
    {
        Enter(job == NextRoom ? Player(1, 1, 2, 3, 4, 5, 6) : Player(1, [.. Enumerable.Range(1, job - 1)]));
        if (job == NextRoom) Play(Jobs.CompleteEpisode);
        else Play(() => Build(job));
        Frames(framesToLive);
        for (int start = 0; start < 2; start++)
        {
            Restart();
            WaitUntil(() => Says(firstLine));
            Frames(20);
        }

        Skip();
        if (job == LastJob)
        {
            if (framesToLive == 1) Restart();
            WaitUntil(static () => Says("That evening there was light in the kitchen window."));
            Skip();
        }
        Restart();
        Frames(120);
        Assert.False(PopupManager.Instance.GetCurrentPopup() is PopupDialog);
        Assert.Equal(job == LastJob, PopupManager.Instance.GetCurrentPopup() is PopupJobList { IsPaying: true } or PopupItemReward);
    }

    /// <summary>The feast celebrates a finished room, whose box is paid before it.</summary>
    [Fact]
    public void AFeastComesAgainUntilItWasSeen()
    {
        Enter(Player(1, 1, 2, 3, 4, 5));
        PlayerDataManager.isDialogSkip = true;
        Jobs.Pay(SpecDataManager.Instance.GetEpisodeJobSpec(1, LastJob)!, 1);
        Play(Jobs.GoOn);
        WaitUntil(static () => Dues.Of<DueBox>().Count == 0);
        for (int start = 0; start < 2; start++)
        {
            Restart();
            WaitUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupEpisodeClear);
        }
        WaitUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupEpisodeClearAnimSpeed);
        Restart();
        Frames(120);
        Assert.False(PopupManager.Instance.IsOpendedPopup());
    }

    /// <summary>
    /// A login opens the lobby anew after the player has closed the box of a finished room: while its contents fly, or as the feast begins.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(110)]
    public void ALoginBeforeTheFeastBringsOnlyOne(int framesAfterBox)
    {
        Enter(Player(1, 1, 2, 3, 4, 5, LastJob) with { user_due_list = [new(new DueBox { episode = 1, built = DueBox.Episode })] });
        int feasts = 0;
        PopupManager.OnPopupTransitionEvent += (step, type) => feasts += (step, type) == (PopupTransitionEvent.PreEnter, E_Popup.PopupEpisodeClear) ? 1 : 0;
        WaitUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupItemReward);
        WaitUntil(static () =>
        {
            if (Lobby.HasInput) PopupManager.Instance.GetCurrentPopup()?.OnPopupClose();
            return !PopupManager.Instance.IsOpendedPopup();
        });
        Frames(framesAfterBox);
        Play(static () => SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.Fade_Default, 0, 0));
        WaitUntil(static () => PopupManager.Instance.GetCurrentPopup() is PopupEpisodeClearAnimSpeed);
        Assert.Equal(1, feasts);
    }

    /// <summary>
    /// The lobby begins with presents. Whoever closes them, and presses the button that leads on as soon as it works, still hears the end of a
    /// room, or the very first scene.
    /// </summary>
    [Theory]
    [InlineData("/Build")]
    [InlineData("/Play/")]
    public void NoPresentOpensAWayPastAScene(string button)
    {
        PlayerDataManager.isShowNotification = true;
        ServerTime.SetServerTime((int)PlayerDataManager.DateTimeToTimeStamp(DateTime.UtcNow), "UTC");
        Enter(button != "/Build" ? new() { gid = 1, coin = 100, life = 5, episode_id = 1 }
            : Player(1, 1, 2, 3, 4, 5, LastJob) with { user_due_list = [new(new DueScene { episode = 1, prop = LastJob, endsEpisode = true })] });
        Popup? shown = null;
        WaitUntil(() =>
        {
            shown = PopupManager.Instance.GetCurrentPopup();
            if (shown is PopupItemReward or PopupDailyEvent) shown.OnPopupClose();
            else if (shown == null && Finger.Targets().Find(target => target.Path.Contains(button, StringComparison.Ordinal)) is { } way) Finger.Tap(way.Place);
            return shown is not (null or PopupItemReward or PopupDailyEvent);
        });
        Assert.IsType<PopupDialog>(shown);
    }

    static void Build(int prop)
    {
        Jobs.Pay(SpecDataManager.Instance.GetEpisodeJobSpec(1, prop)!, 1);
        Room.Build(prop, 1);
    }

    static void Skip() => Play(PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<Button>().Find(static button => button.Name == "Skip")!.Click);

    static bool Says(string line) => PopupManager.Instance.GetCurrentPopup() is PopupDialog scene
        && scene.Object.GetAll<Label>().Exists(label => label.IsRunning && label.Text.StartsWith(line, StringComparison.Ordinal));
}
