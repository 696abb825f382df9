/*
 * Runs a server on a test clock and checks which guests it deletes when they stay away, and what a
 * deleted player gets back. The first test makes guests through plain logins, marks some of them
 * directly in the database, moves the clock and counts the rows left. The second plays a real game
 * whose player is deleted behind its back. Both set the clock before they start the server, and
 * both need a further login before they look for deletions.
 */
using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>
/// Anybody can log in to a server as a new guest, again and again. So guests who only looked in are deleted after a while.
/// </summary>
public sealed class VisitorTests : ServerTest
{
    readonly TestClock time = new() { Utc = new(2027, 1, 5, 20, 0, 0, DateTimeKind.Utc) };

    [Fact]
    public async Task GuestsWhoOnlyLookedInMakeRoomForNewOnes()
    {
        Clock = time;
        string server = StartServer().ToString();
        var uids = new Dictionary<string, int>();
        // Nine guests, each named after the reason it should stay, except "looked", which has
        // none.
        foreach (string guest in new[] { "saved", "named", "member", "linked", "given", "ranked", "earlier", "here", "looked" })
            uids[guest] = (int)(await PlainClient.LogIn(server, guest)).Record["uid"]!;
        await PlainClient.Save(server, (await PlainClient.LogIn(server, "saved")).Token, "saved", coin: 1, version: 1);
        await PlainClient.Post(server, "user/setUserNickname", """{"nickname":"Ann"}""", (await PlainClient.LogIn(server, "named")).Token);
        for (int i = 0; i < 50; i++) await PlainClient.LogIn(server, $"stranger {i}");
        // One row for each guest ties it to a team, an account, a notice or a contest. "earlier"
        // instead loses its row in visitor, and a player without one must not be deleted.
        Write($"""
            insert into team_player (uid, team, status, role, since) values ({uids["member"]}, 1, 1, 0, 0);
            insert into linked_account values ('facebook', '7', {uids["linked"]});
            insert into notice (uid, message, item_id, item_count) values ({uids["given"]}, 'Sorry', 1, 1);
            insert into contest_group values (1, 1, 1, 1);
            insert into contest_place (group_id, uid, first_game) values (1, {uids["ranked"]}, 0);
            delete from visitor where uid = {uids["earlier"]};
            """);
        server = Server!.Address.ToString();

        time.Pass(50 * 60);
        // This second login renews the visit of "here", so the next pass of the clock alone is too
        // short to delete it.
        await PlainClient.LogIn(server, "here");
        await Come("soon", 10);
        // Nobody is due yet: 9 named guests, 50 strangers and 10 "soon" make 69.
        Assert.Equal(uids.Count + 60, Read("select count(*) from player"));
        time.Pass(15 * 60);
        await Come("late", 10);

        // The 50 strangers and "looked" are gone: 9 - 1 + 20 = 28, the 20 being "soon" and "late".
        Assert.Equal(uids.Count - 1 + 20, Read("select count(*) from player"));
        Assert.Equal((0, 0), (Read($"select count(*) from player where uid = {uids["looked"]}"), Read("select count(*) from deleted")));
        foreach (string table in new[] { "device", "session" })
            Assert.Equal(0, Read($"select count(*) from {table} where uid not in (select uid from player)"));
        foreach (var (guest, uid) in uids)
        {
            // The device tells the uid it remembers. Even "looked" gets its old uid back, but as a
            // new player.
            var packet = new JsonObject { ["device_id"] = guest, ["auth_platform"] = "guest", ["known_uid"] = uid };
            var back = (await PlainClient.Post(server, "user/login", packet.ToJsonString()))["data"]!;
            Assert.Equal((uid, guest == "looked"), ((int)back["user_info"]!["uid"]!, (bool)back["is_new"]!));
        }

        async Task Come(string name, int count)
        {
            for (int i = 0; i < count; i++) await PlainClient.LogIn(server, $"{name} {i}");
        }
    }

    /// <summary>
    /// The server has deleted the player as a mere visitor, while the player went on offline. The next save must bring the player
    /// back with everything. The game may still be running, or start again.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task ADeviceThatComesBackLosesNothing(bool isPlaying)
    {
        Clock = time;
        var server = StartServer();
        StartGame(server, static () => IsLoggedIn);
        Upload();
        int uid = PlayerDataManager.UserID, coins = PlayerDataManager.Coin + 70;
        Play(static () => PlayerDataManager.GainCoin(70, EarnedBy.Default, "", ""));
        Play(static () => PlayerDataManager.SaveUserData(uploadServer: false));
        if (!isPlaying) EndGame();
        // A visit at time 0 is long past, so the next login, by somebody else, deletes this
        // player.
        Write($"insert into visitor values ({uid}, 0)");
        await PlainClient.LogIn($"{Server!.Address}", "somebody");
        Assert.Equal(0, Read($"select count(*) from player where uid = {uid}"));

        if (!isPlaying) StartGame(Server.Address, static () => IsLoggedIn);
        Play(static () => PlayerDataManager.SaveUserData(uploadServer: true));
        // The server's own record must hold the 70 coins that were so far saved only on the
        // device.
        PlayUntil(() => Read($"select count(*) from player where uid = {uid} and record ->> 'coin' = {coins}") == 1);
        Assert.Equal((uid, coins), (PlayerDataManager.UserID, PlayerDataManager.Coin));
    }
}
