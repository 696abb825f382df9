/*
 * Tests a team's chat from outside: players log in over HTTP, open web sockets through ChatClient
 * and compare the frames they receive. Most tests begin with Found, which starts the server and
 * puts Ann, who founds the team, and Ben into it; the tests about bots begin with Open and only
 * Ann. The fields hold that setup for the running test, so nothing may use them before one of the
 * two has run. Time passes for the server when a test moves the shared clock forward, and players
 * often log in or connect again afterwards to read the history. Heard is checked where history
 * matters, Live where only frames that arrived while connected count.
 */
using System.Diagnostics;
using System.Net.WebSockets;
using System.Text.Json.Nodes;
using Velmorra.Tests.Data.User;
using Velmorra.Tests.Net;
using Xunit;

namespace Velmorra.Tests.Teams;

public sealed class ServerChatTests : ServerTest
{
    /// <summary>
    /// Values of message_type that the tests send or look for. Text is a written line; the other
    /// three carry their details in extra_param.
    /// </summary>
    const int Text = 1, AskForLives = 100, Help = 101, Gift = 102;

    readonly TestClock time = new() { Utc = new(2027, 1, 5, 20, 0, 0, DateTimeKind.Utc) };
    /// <summary>
    /// Unset until Found or Open has run. Some tests log Ann in again after a jump in time and
    /// replace her client here.
    /// </summary>
    TeamClient ann = null!, ben = null!;
    int team;

    [Fact]
    public async Task AllHearTheSameOrder()
    {
        await Found();
        await using ChatClient one = await ChatClient.Enter(ann, team), other = await ChatClient.Enter(ben, team);
        const int each = 50;
        // Both players write at the same moment, so the server has to choose one order for 100
        // messages that race each other.
        await Task.WhenAll(Talk(one, "a", each), Talk(other, "b", each));
        foreach (var client in new[] { one, other }) await ChatClient.Until(() => client.Texts.Count() == 2 * each);
        Assert.Equal(one.Live.Select(static frame => frame.ToJsonString()), other.Live.Select(static frame => frame.ToJsonString()));
        // Distinct and Order together demand strictly rising timestamps: 5, 5, 6 would fail by its
        // length and 6, 5 by its order. Replies and gifts name a message by its timestamp, so two
        // messages must not share one.
        Assert.Equal(one.Live.Select(static frame => (long)frame["timestamp"]!).Distinct().Order(), one.Live.Select(static frame => (long)frame["timestamp"]!));
        // The first letter of a text tells which connection sent it, so the uid and name that the
        // server adds can be checked against the real sender.
        Assert.All(one.Live, frame => Assert.Equal(((string)frame["message"]!)[0] == 'a' ? (ann.Uid, "Ann") : (ben.Uid, "Ben"),
            ((int)frame["uid"]!, (string)frame["name"]!)));
    }

    /// <summary>
    /// A member's connection breaks at any moment while another member writes. Each message must still arrive once, in order.
    /// </summary>
    [Fact]
    public async Task NothingIsLostBetweenThePastAndThePresent()
    {
        await Found();
        await using ChatClient one = await ChatClient.Enter(ann, team), other = await ChatClient.Enter(ben, team);
        // Not awaited here, so that the breaks below fall into the middle of the 300 messages.
        var talking = Talk(one, "a", 300);
        while (!talking.IsCompleted)
        {
            // A random wait of 0 to 39 ms lets the cut hit different moments, also the one between
            // reading the history and hearing live messages.
            await Task.Delay(Random.Shared.Next(40));
            other.Cut();
            await other.Connect();
        }
        // The loop also ends if Talk has failed; awaiting it brings that exception to light.
        await talking;
        await ChatClient.Until(() => one.Texts.Count() == 300 && other.Texts.Count() == 300);
        // Comparing with a0 to a299 in sequence catches a lost, a doubled and a swapped message
        // alike.
        Assert.Equal(Enumerable.Range(0, 300).Select(static i => $"a{i}"), other.Texts);
        Assert.Equal(one.Heard.Keys, other.Heard.Keys);
    }

    [Fact]
    public async Task WhoFloodsTheChatWaitsAndNobodyElse()
    {
        // Set before Found, because Found starts the server.
        ChatPause = TimeSpan.FromSeconds(1);
        await Found();
        // Ann gets two connections, so a limit that counted each connection by itself would let
        // twice as much through.
        await using ChatClient one = await ChatClient.Enter(ann, team), second = await ChatClient.Enter(ann, team), other = await ChatClient.Enter(ben, team);
        await Task.WhenAll(Talk(one, "a", 100), Talk(second, "a", 100));
        await other.Say("Where is everybody?");
        await other.Wait(static frame => (string?)frame["message"] == "Where is everybody?");
        // The count includes Ben's own line. The lower bound of 2 therefore asks for at least one
        // text by Ann, and the upper one lets at most 24 of her 200 through.
        Assert.InRange(other.Texts.Count(), 2, 25);
    }

    [Fact]
    public async Task NobodyWhoHasToWaitHoldsUpTheEnd()
    {
        // With a pause of a minute, the rest of the 20 messages is still waiting when the server
        // stops. Stopping within 10 seconds shows that it doesn't sit out the pause.
        ChatPause = TimeSpan.FromMinutes(1);
        await Found();
        await using var one = await ChatClient.Enter(ann, team);
        await Talk(one, "a", 20);
        await ChatClient.Until(() => one.Texts.Count() > 10);
        var watch = Stopwatch.StartNew();
        StopServer();
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 10);
    }

    /// <summary>The server hides crude words, even if the sender's device has let them pass.</summary>
    [Fact]
    public async Task NobodyReadsCrudeWords()
    {
        await Found();
        await using ChatClient one = await ChatClient.Enter(ann, team), other = await ChatClient.Enter(ben, team);
        // Hidden characters are replaced one for one: four stars for the word, with its comma
        // kept, and fifteen for the web address.
        await one.Say("You arse, see www.example.com");
        // Carriage return, line feed and tab become three spaces and the line separator U+2028
        // becomes one, while the null character at the end disappears. A message thus stays on one
        // line.
        await one.Say("As\r\n\tI\u2028said\0");
        await ChatClient.Until(() => other.Texts.Count() == 2);
        Assert.Equal(["You ****, see ***************", "As   I said"], other.Texts);

        // An earlier server has kept a text of two lines.
        Write("update chat_message set text = 'One' || char(10) || 'page' where text like 'As %'");
        // Ben keeps his token, but the address is taken from the server as it is now instead of
        // from his login.
        await using var late = await ChatClient.Enter(ben with { Address = $"{Server!.Address}" }, team);
        Assert.Equal("One page", late.Texts.Last());
    }

    [Fact]
    public async Task WhoComesAndGoesAllDayBuriesNothing()
    {
        await Found();
        await using var listening = await ChatClient.Enter(ann, team);
        // Ben is already a member, so he has to leave first. Twenty rounds of two steps make 40
        // live frames about him, and he ends as a member.
        for (int i = 0; i < 20; i++)
            foreach (string step in new[] { "leaveGuild", "joinGuild" }) await ben.Ask($"guild/{step}", new() { ["guild_id"] = team });
        await ChatClient.Until(() => listening.Live.Count(frame => (int?)frame["uid"] == ben.Uid) == 40);
        time.Utc = time.Utc.AddMinutes(10);
        await using var late = await ChatClient.Enter(ann, team);
        // Whoever connects later gets a single notice about Ben, of type 52, instead of the 40
        // that were heard live.
        Assert.Equal([52], late.Heard.Values.Where(row => (int)row["uid"]! == ben.Uid).Select(static row => (int)row["message_type"]!));
        Assert.InRange(late.Texts.Count(static text => text.Contains("Ben")), 0, 2);
    }

    [Fact]
    public async Task OldTextsAreForgottenAndWhatIsStillOpenStays()
    {
        await Found();
        await using (var asking = await ChatClient.Enter(ann, team))
        {
            // Without the pass the server refuses a gift, as APassGivesEachMemberOneGiftAMonth
            // shows.
            await ann.Save("is_season_pass", 1);
            await asking.Broadcast(AskForLives, "", []);
            await asking.Broadcast(Gift, "", new() { ["action_type"] = 1 });
            // The gift was sent last. Its frame must arrive before the connection closes, or the
            // test could go on before the gift exists.
            await asking.Wait(static frame => (int?)frame["message_type"] == Gift);
        }
        time.Utc = time.Utc.AddMinutes(1);
        const int old = 1100;
        // The recursion stops after i = 1101, so 1101 rows are written, each one millisecond after
        // the other. Row 1100 gets broken JSON in its last column, which must not keep the others
        // from being read.
        Write($$"""
            with recursive n(i) as (select 1 union all select i + 1 from n where i <= {{old}})
            insert into chat_message select {{team}}, {{time.Seconds}}000 + i, {{ben.Uid}}, 'Ben', 1, 'old' || i, iif(i = {{old}}, '{"', '{}') from n
            """);
        time.Utc = time.Utc.AddMinutes(1);
        ann = await TeamClient.LogIn(Server!.Address.ToString(), "Ann");
        await using (var one = await ChatClient.Enter(ann, team))
        {
            await Talk(one, "new", 10);
            await ChatClient.Until(() => one.Live.Count == 10);
        }
        await using var all = await ChatClient.Enter(ann, team);
        // 1101 old and 10 new texts make 1111, of which a newcomer gets at most 1000.
        Assert.InRange(all.Texts.Count(), 990, 1000);
        // The request and the gift are older than all those texts, yet each must still be there
        // exactly once, because members can still answer them.
        Assert.Equal([1, 1], new[] { AskForLives, Gift }.Select(type => all.Heard.Values.Count(row => (int)row["message_type"]! == type)));
    }

    [Fact]
    public async Task ALifeIsGivenAndTakenOnce()
    {
        await Found();
        await using ChatClient one = await ChatClient.Enter(ann, team), other = await ChatClient.Enter(ben, team);
        await one.Broadcast(AskForLives, "", []);
        var asked = await other.Wait(static frame => (int?)frame["message_type"] == AskForLives);
        // The timestamp key in the request's extra_param ties a life to that request; both players
        // reuse it below.
        var extra = new JsonObject { ["target_uid"] = ben.Uid, ["requestMessageKey"] = (long)asked["extra_param"]!["requestMessageKey"]! };
        // Ben helps twice with the same key. The second try must be refused with 9010 and must not
        // count.
        for (int i = 0; i < 2; i++) await other.Broadcast(Help, "", extra.DeepClone().AsObject());
        // Ann may not help herself, which also gives 9010, and may not ask again while her request
        // is open, which gives 9007.
        await one.Broadcast(Help, "", extra.DeepClone().AsObject());
        await one.Broadcast(AskForLives, "", []);
        var help = await one.Wait(static frame => (int?)frame["message_type"] == Help);
        Assert.Equal((1, ben.Uid), ((int)help["extra_param"]!["receiveCount"]!, (int)help["uid"]!));
        await one.Wait(static frame => (int?)frame["statusCode"] == 9010);
        await one.Wait(static frame => (int?)frame["statusCode"] == 9007);
        await other.Wait(static frame => (int?)frame["statusCode"] == 9010);
        // Ben has heard one help frame although three were sent, so refusals go to the sender and
        // not to the team.
        Assert.Single(other.Live, static frame => (int?)frame["message_type"] == Help);

        var waiting = (await ann.AskPlain("guild/getHelpList"))["help_list"]!;
        Assert.Equal((1, ben.Uid, "Ben"), (waiting.AsArray().Count, (int)waiting[0]!["sender_uid"]!, (string)waiting[0]!["nickname"]!));
        // Taking the same life again still answers with success_count 1, so a repeated request is
        // no error. The empty list afterwards shows that the life is gone.
        for (int i = 0; i < 2; i++) Assert.Equal(1, (int)(await ann.AskPlain("guild/receiveHelp", waiting[0]!.ToJsonString()))["success_count"]!);
        Assert.Empty((await ann.AskPlain("guild/getHelpList"))["help_list"]!.AsArray());
        // Ben's list of lives sent keeps the entry even after Ann has taken the life.
        Assert.Single((await ben.AskPlain("guild/getSendHelpList"))["send_help_list"]!.AsArray());
    }

    [Fact]
    public async Task APassGivesEachMemberOneGiftAMonth()
    {
        await Found();
        // Late logs in now but joins only after the gift has been made, so the gift must not be
        // meant for this player.
        var late = await TeamClient.LogIn(ann.Address, "Late");
        await using ChatClient giver = await ChatClient.Enter(ann, team), other = await ChatClient.Enter(ben, team);
        // The list of receivers is sent empty; the server has to fill it in itself.
        var gifts = new JsonObject { ["action_type"] = 1, ["gift_uid_list"] = new JsonArray() };
        // Ann has no pass yet, so this try only brings status 1.
        await giver.Broadcast(Gift, "", gifts.DeepClone().AsObject());
        await giver.Wait(static frame => (int?)frame["statusCode"] == 1);
        await ann.Save("is_season_pass", 1);
        // The first gift goes out, the second is refused with 9004.
        for (int i = 0; i < 2; i++) await giver.Broadcast(Gift, "", gifts.DeepClone().AsObject());
        var gift = await other.Wait(static frame => (int?)frame["message_type"] == Gift);
        // Only Ben is listed: neither the giver nor a player outside the team receives anything.
        Assert.Equal($$"""[{"uid":{{ben.Uid}}}]""", gift["extra_param"]!["gift_uid_list"]!.ToJsonString());
        await giver.Wait(static frame => (int?)frame["statusCode"] == 9004);

        await late.Ask("guild/joinGuild", new() { ["guild_id"] = team });
        await using var third = await ChatClient.Enter(late, team);
        long key = (long)gift["timestamp"]!;
        // Here action_type 2 takes a gift where 1 makes one. Ben takes it twice, and Late, who
        // isn't on its list, is refused with 9018.
        foreach (var client in new[] { other, other, third }) await client.Broadcast(Gift, "", new() { ["action_type"] = 2, ["requestMessageKey"] = key });
        await third.Wait(static frame => (int?)frame["statusCode"] == 9018);
        // Both of Ben's tries must get an answer that names the gift and its giver, so a repeated
        // try isn't left hanging.
        await ChatClient.Until(() => other.Live.FindAll(frame => (long?)frame["extra_param"]?["requestMessageKey"] == key
            && (int)frame["extra_param"]!["sender_uid"]! == ann.Uid).Count == 2);
        Assert.Single(giver.Live, static frame => (int?)frame["message_type"] == Gift);
        // Despite the two tries, the gift is listed once for Ben, under the timestamp of its
        // message.
        Assert.Equal([key], (await ben.AskPlain("guild/getSendHelpList"))["send_help_list"]!.AsArray().Select(static row => (long)row!["request_timestamp"]!));
    }

    [Fact]
    public async Task WhoIsNoMemberHearsNothing()
    {
        await Found();
        await using ChatClient one = await ChatClient.Enter(ann, team), other = await ChatClient.Enter(ben, team);
        await using var stranger = await ChatClient.Enter(await TeamClient.LogIn(ann.Address, "Eva"), team);
        // A player with a valid login but no membership can connect; the server then closes the
        // socket in an orderly way.
        Assert.Equal(WebSocketCloseStatus.NormalClosure, await stranger.Closed());
        await ann.Ask("guild/banGuildUser", new() { ["guild_id"] = team, ["uid"] = ben.Uid });
        Assert.Equal(WebSocketCloseStatus.NormalClosure, await other.Closed());
        // The notice of type 54 about his own removal is the last frame Ben hears, so it has to be
        // sent before the socket is closed.
        Assert.Equal((54, ben.Uid), ((int)other.Live[^1]["message_type"]!, (int)other.Live[^1]["uid"]!));
        // A bad token fails while connecting, so there is an exception and not a close status.
        await Assert.ThrowsAsync<WebSocketException>(() => ChatClient.Enter(ben with { TeamToken = "x.y.z" }, team));

        // The test reads nothing from this socket, so nobody here answers when the server wants to
        // close it. Stopping must still take at most 5 seconds.
        using var deaf = await ChatClient.Dial(ann, team);
        var watch = Stopwatch.StartNew();
        StopServer();
        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 5);
        Assert.Equal(WebSocketCloseStatus.EndpointUnavailable, await one.Closed());
    }

    /// <summary>The player is the only person in a team of bots.</summary>
    [Fact]
    public async Task MatesGreetHelpAndAskForHelp()
    {
        ann = await TeamClient.LogIn(Open(), "Ann");
        team = (int)(await ann.Ask("guild/searchGuild", new() { ["search_name"] = "AtticOwls" }))[0]!["guild_id"]!;
        await ann.Ask("guild/joinGuild", new() { ["guild_id"] = team });
        time.Utc = time.Utc.AddMinutes(5);
        // Five minutes after joining, two different teammates have mentioned Ann by name. Counting
        // by uid keeps one talkative mate from passing for two.
        await using (var newcomer = await ChatClient.Enter(ann, team))
            Assert.Equal(2, newcomer.Heard.Values.Where(static row => ((string)row["message"]!).Contains("Ann"))
                .DistinctBy(static row => (int)row["uid"]!).Count());
        time.Utc = time.Utc.AddDays(1);
        // Marks the end of the first day, so that the greetings and early talk can be left out of
        // the count below.
        long dayLater = time.Seconds * 1000;
        time.Utc = time.Utc.AddDays(39);
        ann = await TeamClient.LogIn(ann.Address, "Ann");
        await using var client = await ChatClient.Enter(ann, team);
        var sinceThen = client.Heard.Values.Where(row => (long)row["timestamp"]! > dayLater).ToList();
        string[] said = [.. sinceThen.Where(static row => (int)row["message_type"]! == Text).Select(static row => (string)row["message"]!)];
        // The texts are those of one day, not of the whole month.
        Assert.InRange(said.Length, 2, 36);
        Assert.Distinct(said);
        // After 39 days away, everything newer than the mark must lie within the last 24 hours;
        // one second of tolerance is allowed for the present.
        Assert.All(sinceThen, row => Assert.InRange((long)row["timestamp"]!, time.Seconds * 1000 - 24 * 60 * 60 * 1000, time.Seconds * 1000 + 1000));
        Assert.Contains(client.Heard.Values, row => (int)row["message_type"]! == Gift
            && row["extra_param"]!["gift_uid_list"]!.AsArray().Any(mate => (int)mate!["uid"]! == ann.Uid));
        var wishes = client.Heard.Values.Where(static row => (int)row["message_type"]! == AskForLives).ToList();
        Assert.InRange(wishes.Count, 1, 3);

        // The key alone names the request, without a target_uid. A minute later the mate who asked
        // must mention Ann.
        await client.Broadcast(Help, "", new() { ["requestMessageKey"] = (long)wishes[0]["timestamp"]! });
        await client.Wait(static frame => (int?)frame["message_type"] == Help);
        time.Utc = time.Utc.AddMinutes(1);
        await client.Wait(frame => (int)frame["uid"]! == (int)wishes[0]["uid"]! && ((string)frame["message"]!).Contains("Ann"));

        await client.Broadcast(AskForLives, "", []);
        await client.Say("hello everybody");
        await client.Wait(static frame => (string?)frame["message"] == "hello everybody");
        time.Utc = time.Utc.AddMinutes(10);
        await client.Wait(frame => (int?)frame["message_type"] == Text && (int)frame["uid"]! != ann.Uid);
        // Ten minutes are enough for the bots to give Ann five lives.
        Assert.Equal(5, (await ann.AskPlain("guild/getHelpList"))["help_list"]!.AsArray().Count);
        // Connecting again loads the history afresh, with the present receiveCount of each
        // request.
        client.Cut();
        await client.Connect();
        wishes = [.. client.Heard.Values.Where(row => (int)row["message_type"]! == AskForLives && (int)row["uid"]! != ann.Uid)];
        // Ann has helped only once and is the only person here, so a request with four lives shows
        // that the bots help each other too.
        Assert.Contains(4, wishes.Select(static row => (int)row["extra_param"]!["receiveCount"]!));
    }

    /// <summary>
    /// Bots that join a team later don't welcome its founder. If a bot promises a life, the life must arrive together with the
    /// promise.
    /// </summary>
    [Fact]
    public async Task FoundersMeetNewcomersWhoHelp()
    {
        ann = await TeamClient.LogIn(Open(), "Ann");
        team = await ann.Found("Firsts");
        time.Utc = time.Utc.AddMinutes(10);
        await using var client = await ChatClient.Enter(ann, team);
        string[] said = [.. client.Heard.Values.Where(static row => (int)row["message_type"]! == Text).Select(static row => (string)row["message"]!)];
        Assert.NotEmpty(said);
        Assert.All(said, static line => Assert.DoesNotContain("Ann", line));

        await client.Broadcast(AskForLives, "", []);
        await client.Wait(frame => (int?)frame["message_type"] == AskForLives && (int)frame["uid"]! == ann.Uid);
        time.Utc = time.Utc.AddSeconds(15);
        // Frames may come without a message, hence the null checks.
        var promise = await client.Wait(static frame => ((string?)frame["message"])?.Contains("Ann") == true);
        // The clock hasn't moved since the promise, so exactly one life must be there, from the
        // bot that made it.
        Assert.Equal([(int)promise["uid"]!],
            (await ann.AskPlain("guild/getHelpList"))["help_list"]!.AsArray().Select(static life => (int)life!["sender_uid"]!));
    }

    /// <summary>The founder asks for lives before there is anybody who could help.</summary>
    [Fact]
    public async Task WhoComesLaterHelpsToo()
    {
        ann = await TeamClient.LogIn(Open(), "Ann");
        team = await ann.Found("Earlies");
        await using var client = await ChatClient.Enter(ann, team);
        await client.Broadcast(AskForLives, "", []);
        await client.Wait(static frame => (int?)frame["message_type"] == AskForLives);
        // Twelve steps of five minutes make an hour. A request after each step lets the server
        // deal with the time piece by piece instead of in one jump.
        for (int minute = 0; minute < 60; minute += 5)
        {
            time.Utc = time.Utc.AddMinutes(5);
            await ann.AskPlain("guild/getHelpList");
        }
        Assert.Equal(5, (await ann.AskPlain("guild/getHelpList"))["help_list"]!.AsArray().Count);
    }

    /// <summary>
    /// After an absence, each old message must have the time at which it was written, not the time at which the player came back.
    /// </summary>
    [Fact]
    public async Task OldTalkIsOld()
    {
        ann = await TeamClient.LogIn(Open(), "Ann");
        team = (int)(await ann.Ask("guild/searchGuild", new() { ["search_name"] = "AtticOwls" }))[0]!["guild_id"]!;
        await ann.Ask("guild/joinGuild", new() { ["guild_id"] = team });
        time.Utc = time.Utc.AddDays(2);
        ann = await TeamClient.LogIn(ann.Address, "Ann");
        await using var client = await ChatClient.Enter(ann, team);
        // Cut down to whole seconds. If all rows had the time of the return, only one or two
        // different values would be left.
        var times = client.Heard.Values.Where(static row => (int)row["message_type"]! is Text or AskForLives)
            .Select(static row => (long)row["timestamp"]! / 1000).ToList();
        // Two teammates may write in the same second, but hardly more.
        Assert.InRange(times.Distinct().Count(), times.Count - 1, times.Count);
    }

    /// <summary>
    /// Each message is awaited before the next, so a client sends name0, name1 and so on in that
    /// order. Tests rely on these numbers to notice gaps.
    /// </summary>
    static async Task Talk(ChatClient client, string name, int times)
    {
        for (int i = 0; i < times; i++) await client.Say($"{name}{i}");
    }

    /// <summary>
    /// Starts the server on the test's clock and returns its address. The clock must be handed over
    /// before the start.
    /// </summary>
    string Open()
    {
        Clock = time;
        return StartServer().ToString();
    }

    /// <summary>
    /// Ann must found the team before Ben can join, because joining needs the team's id.
    /// </summary>
    async Task Found()
    {
        string address = Open();
        (ann, ben) = (await TeamClient.LogIn(address, "Ann"), await TeamClient.LogIn(address, "Ben"));
        team = await ann.Found("Talkers");
        await ben.Ask("guild/joinGuild", new() { ["guild_id"] = team });
    }
}
