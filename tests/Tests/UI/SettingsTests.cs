/*
 * Plays through the settings that touch the account: entering a name, deleting the player and
 * writing to support. Most tests start a server and a game that is logged in, then open popups
 * through PopupManager and drive them with queued input or by calling their click methods. Play
 * and PlayUntil run the game until an answer has come. What the player is told is read with Toast,
 * from the newest UIAlert.
 */
using System.Diagnostics;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Tests.Net;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.UI;

/// <summary>What the settings change about the player, against the real server.</summary>
public class SettingsTests : ServerTest
{
    /// <summary>
    /// Looked up anew at each use, so it also fits after a test has ended one game and started
    /// another.
    /// </summary>
    static PopupManager Popups => PopupManager.Instance;

    [Fact]
    public void ANameIsTypedOnceAndThenStays()
    {
        StartGame(StartServer(), () => IsLoggedIn);
        bool wentOn = false;
        Popups.Open(E_Popup.PopupSettings_Full);
        Popups.Open(E_Popup.PopupChangeName_Obsolete, () => wentOn = true);
        Type("Ann 2a");
        // The space and the digit are dropped while typing, and the toast names the letters that
        // are allowed.
        Assert.Equal("Anna", ((PopupEnterName)Popups.GetCurrentPopup()!).GetInputName());
        Assert.Contains("A to Z", Toast());

        InputQueue.Tap(Key.Enter);
        // Confirming the name must also close the settings that were opened beneath.
        PlayUntil(() => !Popups.IsOpendedPopup());
        Assert.True(wentOn);
        Assert.Equal("Anna", PlayerDataManager.NickName);

        // With a name already set, the click may only bring a toast and no popup.
        PopupSettings.OnClickNickName();
        Assert.False(Popups.IsOpendedPopup());
        Assert.Contains("already", Toast());
    }

    [Fact]
    public void ANameThatCannotBeSentLeavesThePopupAsItWas()
    {
        StartGame(StartServer(), () => IsLoggedIn);
        // The connection is taken away only after the login, so that sending the name is what
        // fails.
        NetworkManager.SetNetworkInfo(null, null);
        Popups.Open(E_Popup.PopupEnterName);
        Type("Anna");

        InputQueue.Tap(Key.Enter);
        Frames(2);

        Assert.Equal(E_Popup.PopupEnterName, Popups.GetCurrentPopupType());
        Assert.Contains("connection", Toast());
    }

    [Fact]
    public async Task AfterADeletionTheNextPlayerFindsNothingOfTheOldOne()
    {
        var address = StartServer();
        StartGame(address, () => IsLoggedIn);
        int uid = PlayerDataManager.UserID;
        string device = DeviceIdHolderWrapper.DeviceId;
        // The old player gets traces to look for later: coins beyond the starting amount, saved on
        // the server too, a packet that is kept, and a folder among the game's files.
        PlayerDataManager.GainCoin(70, EarnedBy.Default, "", "");
        Play(static () => PlayerDataManager.SaveUserData(uploadServer: true));
        PacketContainer.Keep("game/gameEnd", "{}", encryptData: true);
        Directory.CreateDirectory(Path.Combine(AppFolders.Writable, "fb_profile"));
        bool hasQuit = false;
        AppSignals.Quit += () => hasQuit = true;

        var popup = (PopupAccountDelete)Popups.Open(E_Popup.PopupAccountDelete);
        popup.OnClickStep_1();
        Type("delete");
        popup.OnClickStep_2();
        // The wrong word must not lead on, so the same step is tried again with the right one.
        Assert.Contains("exactly", Toast());
        popup.Object.GetDown<TextField>()!.Text = PopupAccountDelete.Word;
        popup.OnClickStep_2();
        Play(popup.OnClickStep_3);
        PlayUntil(() => hasQuit);
        Frames(2);
        // Quitting is signalled once more before the folder is examined, so that anything its
        // handlers write would show up there.
        AppSignals.RaiseQuit();

        // The device's id outlives the player. The next login therefore comes from the same
        // device, but must get a new number and the starting values.
        Assert.Equal(["device.id"], Directory.GetFileSystemEntries(AppFolders.Writable).Select(Path.GetFileName).Where(name => name != "spec"));
        EndGame();
        StartGame(address, () => IsLoggedIn);
        Assert.Equal(device, DeviceIdHolderWrapper.DeviceId);
        Assert.NotEqual(uid, PlayerDataManager.UserID);
        Assert.Equal((OptionDataManager.DefaultCoin, 1), (PlayerDataManager.Coin, PlayerDataManager.Level));

        // The player's other device, which still knows the player's number, can't bring the deleted player back either.
        var reply = await PlainClient.Post(address.ToString(), "user/login", $$"""{"device_id":"b","auth_platform":"guest","uid":{{uid}}}""");
        Assert.NotEqual(uid, (int)reply["data"]!["user_info"]!["uid"]!);
    }

    /// <summary>The button that deletes the player lies where the one before it was.</summary>
    [Fact]
    public void ADoubleClickOnTheWayToTheLastQuestionDoesNotAnswerIt()
    {
        // This test starts no game, so it loads the popup templates and the player's data itself.
        Assets.Add(PopupTemplates.List());
        PlayerDataManager.LoadLocalData();
        var popup = (PopupAccountDelete)Popups.Open(E_Popup.PopupAccountDelete);
        popup.OnClickStep_1();
        popup.Object.GetDown<TextField>()!.Text = PopupAccountDelete.Word;
        Frames(30);

        DoubleClick(popup.Object.GetDown<Button>()!, between: 26);

        // The first click did go on to the last question, as the button's new label shows. The
        // second one must have no effect, or the popup would be trying to delete.
        Assert.Equal((true, "Pop_AccountDeletion_Delete"), (popup.IsOnTop, popup.Object.GetDown<Button>()!.Label.Term));
        // Without a network, the game would say so.
        Assert.Empty(Popups.popupParent!.Parent!.GetAll<UIAlert>());
    }

    /// <summary>The server has deleted the player, but its reply got lost. The next try completes the deletion.</summary>
    [Fact]
    public void WhoseDeletionIsNotAnsweredSoonMayTryAgain()
    {
        StartGame(StartServer(), () => IsLoggedIn);
        bool isGone = false, hasQuit = false;
        AppSignals.Quit += () => hasQuit = true;
        // The request is sent without the popup, so the server deletes the player while the game
        // goes on as before.
        Play(() => NetworkRequest.RequestRemoveAccount(() => isGone = true, null, null));
        PlayUntil(() => isGone);
        using var silent = new Answering(200, null);
        string server = GameConfig.LIVE_SERVER;
        GameConfig.LIVE_SERVER = silent.Address;
        var popup = (PopupAccountDelete)Popups.Open(E_Popup.PopupAccountDelete);
        // A short patience keeps the test quick. The time measured below shows that the game
        // really waited about that long and didn't fail at once.
        NetworkManager.Patience = TimeSpan.FromSeconds(1);
        var time = Stopwatch.StartNew();

        Play(popup.OnClickStep_3);

        PlayUntil(() => Popups.popupParent!.Parent!.GetAll<UIAlert>().Count > 0);
        Assert.Contains("try again", Toast());
        Assert.InRange(time.Elapsed.TotalSeconds, 0.9, 10);

        (GameConfig.LIVE_SERVER, NetworkManager.Patience) = (server, TimeSpan.FromSeconds(30));
        // The real server is back, but the player is already gone there. That must count as
        // success and end in quitting.
        Play(popup.OnClickStep_3);
        PlayUntil(() => hasQuit);
    }

    /// <summary>The system has no program for mails, or starting it fails.</summary>
    [Theory]
    [InlineData("no program")]
    [InlineData(null)]
    public void WithoutAMailProgramTheAddressIsShown(string? error)
    {
        StartGame(StartServer(), () => IsLoggedIn);
        // An opener can fail in two ways, by answering false or by throwing before it returns a
        // task. Both must end in the notice.
        Browser.Opener = _ => error == null ? Task.FromResult(false) : throw new IOException(error);
        Play(() => ButtonCS.GoToCustomerService().Forget());
        PlayUntil(() => Popups.GetCurrentPopup() is PopupNotice);
        Assert.Contains(Popups.GetCurrentPopup()!.Object.GetAll<Label>(), label => label.Text.Contains(OptionDataManager.CSMail));
    }

    [Fact]
    public void TheSupportMailTellsWhoWritesButNotTheKeyToTheAccount()
    {
        StartGame(StartServer(), () => IsLoggedIn);
        Uri? mail = null;
        Browser.Opener = address =>
        {
            mail = address;
            return Task.FromResult(true);
        };

        Play(() => ButtonCS.GoToCustomerService().Forget());

        // The 6 is the length of "&body=", so the slice begins right after it. Unescaping brings
        // back the line breaks that the checks below expect.
        string body = Uri.UnescapeDataString(mail!.Query[(mail.Query.IndexOf("&body=", StringComparison.Ordinal) + 6)..]);
        Assert.StartsWith("\n\n\n\n****************** \nDevice Model : ", body);
        Assert.EndsWith($"\nUser ID : {PlayerDataManager.UserID} \n******************", body);
        // A guest logs in with the device's id, so whoever reads it in a mail could use it.
        Assert.DoesNotContain(DeviceIdHolderWrapper.DeviceId, body);
    }

    static void Type(string text)
    {
        // Text only waits in the queue until frames run, so callers can rely on it having arrived
        // when this returns.
        InputQueue.Add(new(InputKind.Text, Text: text));
        Frames(2);
    }

    /// <summary>
    /// Throws if there has been no alert at all, which fails the test that expected one.
    /// </summary>
    static string Toast() => Popups.popupParent!.Parent!.GetAll<UIAlert>()[^1].Text;
}
