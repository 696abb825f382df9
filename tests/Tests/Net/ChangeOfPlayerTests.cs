using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Guild;
using Velmorra.Net;
using Velmorra.Services;
using Velmorra.Teams;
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
        var arrival = new TaskCompletionSource();
        bool isHeard = false;
        foreach (string path in new[] { "league/getLeagueInfo", "user/deleteUser" }) line.Late(path).Enqueue(arrival.Task);
        Play(() => NetworkRequest.RequestGetLeagueInfo(_ => isHeard = true, () => isHeard = true));
        PlayUntil(() => line.Late("league/getLeagueInfo").IsEmpty);
        Play(static () => ((PopupAccountDelete)PopupManager.Instance.Open(E_Popup.PopupAccountDelete)).OnClickStep_3());
        PlayUntil(() => line.Late("user/deleteUser").IsEmpty);

        Become("1002");
        arrival.SetResult();
        for (int i = 0; i < 200; i++) Play(static () => Thread.Sleep(1));

        Assert.Equal((false, false), (isHeard, PlayerDataManager.isAccounrDelete));
    }

    /// <summary>
    /// The second player founds a team before the server has signed their name. The team must not become the first player's. Later the first
    /// player joins it, and then each of them writes in its chat under their own name.
    /// </summary>
    [Fact]
    public void NobodySpeaksForTheFormerPlayer()
    {
        using var line = new BadLine(StartServer());
        Preferences.SetString("SampleNetworkUser", "1001");
        StartGame(line.Address, static () => IsLoggedIn && VelmoAuth.AuthData != null && SceneControlManager.IsIn(E_SCENE.Lobby));
        int first = PlayerDataManager.UserID;
        ReachTeams();
        var arrival = new TaskCompletionSource();
        line.Late("auth").Enqueue(arrival.Task);
        Become("1002");
        int second = PlayerDataManager.UserID;
        PlayUntil(() => line.Late("auth").IsEmpty);
        ReachTeams();
        Found();
        Assert.Equal(0, Read($"select count(*) from team_player where uid = {first}"));
        arrival.SetResult();
        PlayUntil(Found);

        int team = Read($"select team from team_player where uid = {second}");
        Become("1001");
        PlayUntil(() => IsDone(() => VelmorraGuild.JoinGuild(new(team, first))));
        foreach (var (person, uid) in new[] { ("1002", second), ("1001", first), ("1002", second) })
        {
            Become(person);
            PlayUntil(static () => ChatManager.Instance.IsReady);
            Assert.True(Await(ChatManager.Instance.Send("Hello")));
            Assert.Equal(uid, Read("select uid from chat_message where text = 'Hello' order by time desc limit 1"));
        }

        static bool Found() => IsDone(static () => VelmorraGuild.CreateGuild(new(PlayerDataManager.UserID, 3, "Real", "Hi", 1, 0)));

        static bool IsDone<T>(Func<Task<(T, VelmorraGuild.EnumErrorCode Code)>> ask)
        {
            VelmorraGuild.EnumErrorCode? answer = null;
            Play(async () => answer = (await ask()).Code);
            PlayUntil(() => answer != null);
            return answer == VelmorraGuild.EnumErrorCode.SUCCESS;
        }

        static void ReachTeams()
        {
            PlayerDataManager.SetLevel(30);
            Upload();
        }
    }

    /// <summary>Logs in as another person, and waits until the lobby is theirs.</summary>
    static void Become(string person)
    {
        int former = PlayerDataManager.UserID;
        Preferences.SetString("SampleNetworkUser", person);
        Play(static () => FacebookManager.Instance.CallFBInit());
        Play(static () => BackgroundSyncManager.Instance.ReLogin(facebookLogin: true));
        PlayUntil(() => PlayerDataManager.UserID != former);
    }
}
