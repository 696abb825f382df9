using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>Somebody else logs in on the device, while the server still has something to tell the first player.</summary>
public sealed class ChangeOfPlayerTests : ServerTest
{
    /// <summary>
    /// The first player has asked for their place in the league, and to delete their account. The second player must neither get that place
    /// nor lose everything.
    /// </summary>
    [Fact]
    public void ALateReplyIsNotForTheNextPlayer()
    {
        HoldsContests = true;
        using var line = new BadLine(StartServer());
        Preferences.SetString("SampleNetworkUser", "1001");
        StartGame(line.Address, static () => IsLoggedIn && SceneControlManager.IsIn(E_SCENE.Lobby));
        int uid = PlayerDataManager.UserID;
        var arrival = new TaskCompletionSource();
        bool isHeard = false;
        foreach (string path in new[] { "league/getLeagueInfo", "user/deleteUser" }) line.Late(path).Enqueue(arrival.Task);
        Play(() => NetworkRequest.RequestGetLeagueInfo(_ => isHeard = true, () => isHeard = true));
        PlayUntil(() => line.Late("league/getLeagueInfo").IsEmpty);
        Play(static () => ((PopupAccountDelete)PopupManager.Instance.Open(E_Popup.PopupAccountDelete)).OnClickStep_3());
        PlayUntil(() => line.Late("user/deleteUser").IsEmpty);

        Preferences.SetString("SampleNetworkUser", "1002");
        Play(static () => FacebookManager.Instance.CallFBInit());
        Play(static () => BackgroundSyncManager.Instance.ReLogin(facebookLogin: true));
        PlayUntil(() => PlayerDataManager.UserID != uid);
        arrival.SetResult();
        for (int i = 0; i < 200; i++) Play(static () => Thread.Sleep(1));

        Assert.Equal((false, false), (isHeard, PlayerDataManager.isAccounrDelete));
    }
}
