/*
 * Plays the game against a real chat server while Ann, a teammate driven by the test, talks to the
 * same team. Join must come first in each test: it puts a Cable between the game and the server,
 * founds the team, and connects both players. Tests then break or hold the game's connection, or
 * end the program, and compare the cards in GuildManager, the coins and what Ann hears. Game time
 * moves only when a test steps it, while server and mate run on other threads, so results are
 * awaited with PlayUntil.
 */
using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Shop;
using Velmorra.Teams;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Teams;

/// <summary>The game in the chat of its team, with Ann as a mate.</summary>
public sealed class ChatTests : TeamGame
{
    const int AskForLives = 100, Gift = 102;

    /// <summary>
    /// Join fills these four fields, and they are unset before it.
    /// </summary>
    TeamClient ann = null!;
    int team;
    ChatClient mate = null!;
    Cable cable = null!;

    static ChatManager Chat => ChatManager.Instance;
    static IEnumerable<IDataGuildChat> Cards => GuildManager.Instance.dicGuildChatList.Values;
    static IEnumerable<string> Talk => Cards.OfType<DataGuildChat>().Select(static card => card.Chat);
    static IEnumerable<string> Applicants => Cards.OfType<DataGuildChatJoinRequest>().Select(static card => card.Sender);
    /// <summary>
    /// SingleOrDefault throws on two cards, so each use also checks that there is no second
    /// request.
    /// </summary>
    static DataGuildChatEnergy? Wish => Cards.OfType<DataGuildChatEnergy>().SingleOrDefault();
    static DataGuildVipPass? Present => Cards.OfType<DataGuildVipPass>().SingleOrDefault();

    [Fact]
    public void BothSeeOneOrder()
    {
        Join();
        // Ann talks from another thread while the game sends its own 40 texts, so the two streams
        // mix and only the server can settle their order.
        var talk = Say(40, static _ => Task.CompletedTask);
        for (int i = 0; i < 40; i++)
        {
            Play(() => Chat.Send($"me{i}").Forget());
        }
        PlayUntil(() => Talk.Count() == 80 && mate.Texts.Count() == 80);
        Assert.Equal(mate.Texts, Talk);
    }

    /// <summary>
    /// The connection breaks at any moment, also while the game enters the chat or loads older messages. Each message must still be
    /// there once, in order.
    /// </summary>
    [Fact]
    public void AfterCutsAllIsThereOnce()
    {
        Join();
        var talk = Say(200, static _ => Task.Delay(Random.Shared.Next(20)));
        while (!talk.IsCompleted)
        {
            // Up to 29 small steps put the cut at a random moment, possibly in the middle of
            // entering or of loading. The long step afterwards carries the game past its pause
            // before it connects again.
            for (int i = Random.Shared.Next(30); i > 0; i--) Wait(0.02f);
            Play(Chat.RequestHistory);
            cable.Cut();
            Wait(10);
        }
        PlayUntil(static () => Chat.IsReady && Talk.LastOrDefault() == "a199");
        // The cuts may have interrupted the loading of old messages, so older ones are asked for
        // until the very first text is there.
        PlayUntil(static () =>
        {
            MainThread.Post(Chat.RequestHistory);
            return Talk.FirstOrDefault() == "a0";
        });
        // Comparing the whole sequence catches a lost, doubled or misplaced text alike.
        Assert.Equal(Enumerable.Range(0, 200).Select(static i => $"a{i}"), Talk);
    }

    [Fact]
    public void AServerThatComesBackFindsThePlayer()
    {
        Join();
        // The cable keeps the port that it was given at the start, so the server must come back on
        // the same one.
        var address = Server!.Address;
        StopServer();
        PlayUntil(static () => !Chat.IsReady);
        bool? isSent = null;
        Play(async () => isSent = await Chat.Send("lost"));
        PlayUntil(() => isSent == false);
        StartServer(address.Port);
        Wait(10);
        PlayUntil(static () => Chat.IsReady);
        Play(() => Chat.Send("found").Forget());
        PlayUntil(static () => Talk.Any());
        // The text that was refused while the server was away must not be sent later by itself.
        Assert.Equal(["found"], Talk);
    }

    /// <summary>
    /// The server sends each text that it has received back to the sender. If a text doesn't come back, sending it has failed.
    /// </summary>
    [Fact]
    public void WhatNobodyTellsBackWasNotHeard()
    {
        Join();
        // Only the direction towards the game is held, so the server does get the text. The game
        // can't know that, and must report failure once its shortened patience is over.
        cable.IsHeld = true;
        NetworkManager.Patience = TimeSpan.FromSeconds(3);
        bool? isHeard = null;
        Play(async () => isHeard = await Chat.Send("Hello?"));
        PlayUntil(() => isHeard == false);
        cable.IsHeld = false;
        Play(async () => isHeard = await Chat.Send("There you are!"));
        PlayUntil(() => isHeard == true);
    }

    [Fact]
    public void WhoseTokenHasRunOutGetsAnother()
    {
        Join();
        // The token is shown when a connection is made, so a bad one matters only after the cut.
        // Being ready again means that the game obtained a valid token by itself.
        VelmoChat.SetToken("x.y.z");
        cable.Cut();
        PlayUntil(static () => !Chat.IsReady);
        Wait(10);
        PlayUntil(static () => Chat.IsReady);
    }

    /// <summary>
    /// The player gives a teammate a life, and gets coins for it. The reply is late, and the player presses again meanwhile.
    /// </summary>
    [Fact]
    public void ALifeIsPaidOnce()
    {
        Join();
        Ask();
        PlayUntil(static () => Chat.reqHeartCnt == 1);
        cable.IsHeld = true;
        for (int i = 0; i < 2; i++)
        {
            // Two presses in each of two rounds make four, all before the first reply arrives. The
            // popup that opens must be gone after eight seconds, so that the player can press
            // again.
            for (int click = 0; click < 2; click++) Play(static () => Chat.SendHelp(Wish!));
            PlayUntil(static () => PopupManager.Instance.IsOpendedPopup());
            for (int second = 0; second < 8; second++) Wait(1);
            Assert.False(PopupManager.Instance.IsOpendedPopup());
        }
        Assert.Equal(Coins, PlayerDataManager.Coin);
        cable.IsHeld = false;
        PlayUntil(static () => Wish is { HelpCnt: 1, AbleHelp: false });
        // These frames give a second payment the time to show up. Four presses must bring 5 coins
        // once.
        Frames(30);
        Assert.Equal((Coins + 5, 0), (PlayerDataManager.Coin, Chat.reqHeartCnt));
    }

    /// <summary>
    /// The server has accepted a life for a teammate and the claim of a gift. Then the connection breaks or the program ends, and
    /// the replies are lost.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatTheServerTookIsPaidOnce(bool ends)
    {
        Join();
        Ask();
        Await(ann.Save("is_season_pass", 1));
        Await(mate.Broadcast(Gift, "", new() { ["action_type"] = 1 }));
        PlayUntil(static () => Wish != null && Present != null);
        cable.IsHeld = true;
        Play(static () => Chat.ClaimGift(Present!));
        // The claim has to be noted before the reply comes, since the note is what lets the game
        // settle it after the loss.
        PlayUntil(static () => ChatReward.All.Count == 1);
        for (int second = 0; second < 8; second++) Wait(1);
        Play(static () => Chat.SendHelp(Wish!));
        // The game can't hear the reply, so Ann asks the server directly whether the life was
        // accepted. Cutting earlier could lose the request instead of the reply.
        PlayUntil(() => Await(ann.AskPlain("guild/getHelpList"))["help_list"]!.AsArray().Count == 1);
        Frames(30);
        Assert.Equal(Coins, PlayerDataManager.Coin);
        // The cut must come before the release. The other way round, the held replies would still
        // reach the game.
        cable.Cut();
        cable.IsHeld = false;
        // The first round must pay what is owed, and the second must find the same sum after yet
        // another connection or start.
        for (int i = 0; i < 2; i++)
        {
            if (ends)
            {
                EndGame();
                ComeBack();
            }
            else
            {
                PlayUntil(static () => !Chat.IsReady);
                Wait(10);
            }
            PlayUntil(static () => Chat.IsReady && PlayerDataManager.Coin != Coins && Wish is { HelpCnt: 1, AbleHelp: false });
            Frames(30);
            // Of the 55 coins, 5 are for the life, as in ALifeIsPaidOnce, and the other 50 for the
            // gift, whose card must be gone.
            Assert.Equal((null, Coins + 55), (Present, PlayerDataManager.Coin));
            cable.Cut();
        }
    }

    /// <summary>Only the player's own request starts the four hours, not that of a teammate.</summary>
    [Fact]
    public void ThePlayerAsksForLivesEveryFourHours()
    {
        Join();
        Ask();
        PlayUntil(static () => Wish != null);
        // Ann's request has arrived by now, so a value of 0 shows that it didn't start the
        // player's waiting time.
        Assert.Equal(0, PlayerDataManager.guild_life_expire_timestamp);
        for (int i = 0; i < 2; i++) Play(Chat.AskForLives);
        PlayUntil(static () => Cards.Count(static card => card.Type == ChatType.Energy) == 1);
        // Four hours are 14400 seconds; anything from 14340 up is accepted, which leaves a minute
        // for a slow run.
        Assert.InRange(MNTimer.GetSpendTime(), 4 * 60 * 60 - 60, 4 * 60 * 60);
        long key = Cards.Single(static card => card.Type == ChatType.Energy).Key;
        // Ann answers the same request twice, but Single below accepts only one life.
        for (int i = 0; i < 2; i++) Await(mate.Broadcast(101, "", new() { ["requestMessageKey"] = key }));
        PlayUntil(static () => GuildManager.Instance.heartList.Count > 0);
        Frames(30);
        Assert.Equal((key, ann.Uid), GuildManager.Instance.heartList.Select(static life => (life.request_timestamp, life.sender_uid)).Single());
    }

    /// <summary>
    /// Buying the pass gives each teammate a gift. The gifts must arrive even if the chat is cut off during the purchase and the
    /// program ends.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoBuysThePassGivesEachMateSomething(bool ends)
    {
        Join();
        if (ends)
        {
            // With the line cut before the purchase, the news of it can't go out at once and has
            // to survive the end of the program.
            cable.Cut();
            PlayUntil(static () => !Chat.IsReady);
        }
        Play(static () => ShopStart.Store.Buy(InAppID.VIPPass, "", static () => { }, static () => Assert.Fail("not sold")));
        // The purchase needs a few frames to bring up the window whose button is pressed next.
        Frames(4);
        Play(static () => Scenes.Persistent.GetAll<Button>().Find(static button => button.Label.Text == Texts.Get("Store_Get"))!.Click());
        if (ends)
        {
            PlayUntil(static () => PlayerDataManager.IsSeasonPass);
            EndGame();
            ComeBack();
        }
        var gift = Await(mate.Wait(static frame => (int?)frame["message_type"] == Gift));
        Assert.Equal((PlayerDataManager.UserID, ann.Uid), ((int)gift["extra_param"]!["sender_uid"]!, (int)gift["extra_param"]!["gift_uid_list"]![0]!["uid"]!));
        // Once the due is gone, the news won't be sent again at the next start. The buyer gets no
        // card for a gift meant for others.
        PlayUntil(static () => Dues.Of<PassNews>().Count == 0);
        Assert.Null(Present);
    }

    /// <summary>The pages of old messages hold some that can't be read, or that aren't shown to the player.</summary>
    [Fact]
    public void AllOldTalkCanBeRead()
    {
        Join();
        string[] extras = ["{}", "7", """{"gift_uid_list":[{"uid":1}]}""", """{"gift_uid_list":"none"}""", "{}"];
        int[] types = [1, 54, Gift, Gift, 300];
        Write(string.Concat(Enumerable.Range(0, 300).Select(i =>
        {
            // From 61 to 159 the kind is 2, 3 or 4, so 99 messages in a row show nothing, and
            // loading must get past them. Elsewhere every fifth is a plain text: 60 gives kind 0,
            // while 61 gives 2 + 1 = 3, a gift with an unreadable list.
            int kind = i is > 60 and < 160 ? 2 + i % 3 : i % 5;
            return $"insert into chat_message values ({team}, {i + 1}, 1, 'Old', {types[kind]}, 'o{i}', '{extras[kind]}');";
        })));
        // The rows were written straight into the database, so the game learns of them only by
        // entering the chat anew.
        Play(Chat.Disconnect);
        Play(Chat.ReConnect);
        PlayUntil(static () => Chat.IsReady);
        while (Talk.FirstOrDefault() != "o0") Play(Chat.RequestHistory);
        // The pattern binds more tightly than the && after it, so the test for every fifth message
        // applies to both ranges.
        Assert.Equal(Enumerable.Range(0, 300).Where(static i => i is <= 60 or >= 160 && i % 5 == 0).Select(static i => $"o{i}"), Talk);
    }

    /// <summary>
    /// Of all old messages about an applicant, the server sends only the latest. A player who was rejected and asks again must
    /// appear as an applicant.
    /// </summary>
    [Fact]
    public void LeadersSeeWhoWantsToJoin()
    {
        Join();
        Await(ann.Ask("guild/setUserCoLeader", new() { ["guild_id"] = team, ["target_uid"] = PlayerDataManager.UserID }));
        Await(ann.Ask("guild/modifyGuild", new() { ["guild_id"] = team, ["comment"] = "Hello", ["type"] = 2, ["minimum_level"] = 0, ["logo"] = 1 }));
        Play(static () => GuildManager.Instance.MyTeamInfo());
        // The player must know of the new rank before Ben applies, as applicants are a matter for
        // leaders.
        PlayUntil(static () => GuildManager.Instance.FindMemberType(PlayerDataManager.UserID) == (int)GuildMemberType.SubLeader);
        var ben = Await(Task.Run(() => TeamClient.LogIn(ann.Address, "Ben")));
        foreach (string answer in new[] { "rejectJoinUser", "acceptJoinUser" })
        {
            Await(ben.Ask("guild/joinGuild", new() { ["guild_id"] = team }));
            PlayUntil(static () => Applicants.Any());
            // Connecting anew makes the card come from the old messages and not from the live one.
            // In the second round these also hold the earlier rejection, which must not hide the
            // new request.
            Play(Chat.Disconnect);
            Play(Chat.ReConnect);
            PlayUntil(static () => Chat.IsReady);
            Assert.Equal(["Ben"], Applicants);
            Await(ann.Ask($"guild/{answer}", new() { ["guild_id"] = team, ["target_uid"] = ben.Uid }));
            PlayUntil(static () => !Applicants.Any());
        }
        Assert.Equal([ChatNoticeType.Join, ChatNoticeType.Join, ChatNoticeType.Join],
            Cards.OfType<DataGuildChatNotice>().Select(static notice => notice.NoticeType));
    }

    [Fact]
    public void WhoIsSentAwayStaysAway()
    {
        Join();
        // The connection is lost and restored once before the ban, so the ban also has to stop a
        // game that has already connected again by itself.
        cable.Cut();
        PlayUntil(static () => !Chat.IsReady);
        Wait(10);
        PlayUntil(static () => Chat.IsReady);
        Await(ann.Ask("guild/banGuildUser", new() { ["guild_id"] = team, ["uid"] = PlayerDataManager.UserID }));
        PlayUntil(static () => PlayerDataManager.guild_id == 0);
        // Thirty seconds of game time would be enough for another attempt to connect, had one been
        // left waiting.
        for (int i = 0; i < 30; i++) Wait(1);
        Assert.Equal((false, 0), (Chat.IsReady, Cards.Count()));
    }

    /// <summary>
    /// The chat has lost its connection, and is waiting to connect again, when the player leaves the team or minimises the game.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatWasClosedOpensOnlyForATeam(bool leaves)
    {
        Join();
        var seen = new Loading();
        // Set after Join, so that the loading of the first connection isn't counted.
        Chat.View = seen;
        cable.Cut();
        PlayUntil(static () => !Chat.IsReady);
        if (leaves)
        {
            Play(static () => Page.ReqLeaveGuild(GuildManager.Instance.myGuildinfo!, null, isBan: false));
            PlayUntil(static () => PlayerDataManager.guild_id == 0);
        }
        // Minimising and returning must open the chat again for a member, but not for somebody who
        // has left the team.
        AppSignals.SetPaused(true);
        AppSignals.SetPaused(false);
        if (!leaves) PlayUntil(static () => Chat.IsReady);
        for (int i = 0; i < 30; i++) Wait(1);
        // A member is connected again and has seen the loading sign. Whoever left has neither, not
        // even for a moment.
        Assert.Equal((!leaves, !leaves), (Chat.IsReady, seen.HasLoaded));
        Assert.False(seen.IsLoading);
    }

    sealed class Loading : IChatView
    {
        public bool IsLoading, HasLoaded;
        /// <summary>
        /// The inner assignment stores the present state, and HasLoaded stays true once it was set:
        /// true followed by false leaves IsLoading false and HasLoaded true.
        /// </summary>
        public void SetLoading(bool isLoading) => HasLoaded |= IsLoading = isLoading;
    }

    [Fact]
    public void OnlyAStagingServerHearsTestWishes()
    {
        Join();
        // This call must do nothing. Ann's request, sent after it, serves as the mark that enough
        // time has passed for a test wish to have appeared.
        Play(Chat.Test1);
        Ask();
        PlayUntil(static () => Wish != null);
        Assert.Equal("Ann", Wish!.Sender);
        PlayerDataManager.buildInfo = new() { is_staging = 1 };
        Play(Chat.Test1);
        PlayUntil(static () => GuildManager.Instance.FindEnergyRequestUser(new(requesterName: "Vexa")) is { Type: ChatType.Energy });
        Assert.InRange(MNTimer.GetSpendTime(), 4 * 60 * 60 - 60, 4 * 60 * 60);
    }

    void Ask() => Await(mate.Broadcast(AskForLives, "", []));

    /// <summary>
    /// Runs on the thread pool, so Ann can talk while the test steps the game. The texts are
    /// numbered from a0, which lets a test check their order.
    /// </summary>
    Task Say(int times, Func<int, Task> pause) => Task.Run(async () =>
    {
        for (int i = 0; i < times; i++)
        {
            await mate.Say($"a{i}");
            await pause(i);
        }
    });

    static void Wait(float seconds)
    {
        // Game time jumps by the whole amount in one step, while the real pause of a millisecond
        // lets the server and the sockets get on.
        GameLoop.Step(seconds);
        Thread.Sleep(1);
    }

    /// <summary>Puts the player into Ann's team, and connects both to its chat.</summary>
    void Join()
    {
        ComeHome();
        cable = new(Server!.Address);
        // The address must be in place before the player joins, because joining makes the game
        // connect. Only the game goes through the cable; Ann reaches the server directly and is
        // spared the cuts.
        VelmoChat.SetGuildWebSocketUrl(cable.Address);
        ann = Await(Task.Run(() => TeamClient.LogIn(Server!.Address.ToString(), "Ann")));
        team = Await(Task.Run(() => ann.Found("Talkers")));
        Play(() => Page.SetGuildJoinGuild(new() { guild_id = team }, null));
        PlayUntil(static () => Chat.IsReady);
        mate = Await(Task.Run(() => ChatClient.Enter(ann, team)));
    }

    public override void Dispose()
    {
        // A test can fail before Join has set these, hence the null checks. The mate and the cable
        // go before the base class cleans up.
        mate?.DisposeAsync().AsTask().Wait();
        cable?.Dispose();
        base.Dispose();
    }
}
