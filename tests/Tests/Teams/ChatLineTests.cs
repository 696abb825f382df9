/*
 * Checks the frames that the game's chat sends and how it takes those it receives, with a ChatHost
 * that answers nothing by itself. The first two tests drive a line made by VelmoChat directly; the
 * others go through ChatManager, where Open connects and Enter also answers with the first old
 * messages. Because the host runs in the background, each step waits with PlayUntil for a count or
 * state before the next one.
 */
using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Chat.Feature;
using Velmorra.Data;
using Velmorra.Teams;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Teams;

/// <summary>The game's end of the chat, with a server that isn't its own.</summary>
public sealed class ChatLineTests : PlayerTest
{
    readonly ChatHost host = new();

    public ChatLineTests()
    {
        // These settings are made before any line is created, and the uid and app id turn up again
        // in the broadcast frame that a test compares.
        VelmoChat.SetUID(7);
        VelmoChat.SetAppId("1");
        VelmoChat.SetToken("me");
        VelmoChat.SetGuildWebSocketUrl(host.Address);
    }

    public override void Dispose()
    {
        base.Dispose();
        // One test has closed the host already; closing the listener a second time does nothing.
        host.Dispose();
    }

    [Fact]
    public void TheLineTellsAllThatItHears()
    {
        var line = (ChatImpl)VelmoChat.CreateGuildChat("Ada", "3")!;
        var told = new List<object>();
        line.OnNewUserConnected += told.Add;
        line.OnError += told.Add;
        line.OnSocketError += told.Add;
        Play(line.Connect);
        // The first frame shows that the host has its socket, without which Say would fail.
        PlayUntil(() => host.Heard.Length == 1);
        host.Say("""{"action":"connected","uid":9,"name":"Ben"}""");
        host.Say("""{"action":"error","statusCode":9007,"data":{"wait":5}}""");
        host.Say("""{"action":"unheard of"}""");
        PlayUntil(() => told.Count == 3);
        // The data of an error is passed on as raw JSON text. An action that the line doesn't know
        // becomes an error with code 0 and empty data.
        Assert.Equal([new ReceiveConnected(9, "Ben"), new ReceiveError("", 9007, """{"wait":5}"""), new ReceiveError("", 0, "{}")], told);

        // A broken connection is told as a plain string, unlike the errors that the server sends
        // in a frame.
        host.Dispose();
        PlayUntil(() => told.Count == 4);
        Assert.IsType<string>(told[3]);
    }

    [Fact]
    public void WhatIsSaidBearsTheNameOfNow()
    {
        var line = VelmoChat.CreateGuildChat("Ada", "3")!;
        Play(line.Connect);
        PlayUntil(() => line.SocketState == EnumChatSocketState.OPEN);
        VelmoChat.SetMessageLimitLength(5);
        var results = new List<EnumSendResult>();
        Play(async () =>
        {
            line.RequestChannelUser();
            line.ChangeNickname("Eva");
            // With a limit of 5, the empty text and the one of 6 characters are refused before
            // they reach the host, and the one of exactly 5 passes. So the host hears two enters
            // and a single broadcast, under the new name.
            foreach (string text in new[] { "", "sixsix", "five5" }) results.Add(await line.SendMessage(ChatMessageType.MESSAGE, text));
        });
        PlayUntil(() => host.Heard.Length == 3);
        Assert.Equal([EnumSendResult.ERROR_MESSAGE_EMPTY, EnumSendResult.ERROR_MESSAGE_LIMIT_LENGTH, EnumSendResult.SUCCESS], results);
        Assert.Equal(["enter", "enter", "broadcast"], host.Heard.Select(static frame => (string)frame["action"]!));
        Assert.Equal("""{"action":"broadcast","message_type":1,"app_id":"1","channel_id":"3","uid":7,"name":"Eva","message":"five5","extra_param":{}}""",
            host.Heard[2].ToJsonString());
    }

    /// <summary>
    /// A chat server of another make may not say where the next page of old messages begins. The game must then ask for messages
    /// older than the oldest one that it has. The extra data of a message may be missing or unreadable.
    /// </summary>
    [Fact]
    public void OldTalkGoesOnFromTheOldestMessage()
    {
        Enter("""{"timestamp":40,"message_type":1,"message":"d","extra_param":null}""");
        // The message at 20 has a type that isn't shown, yet the next request must start from 20
        // and not from 30, the oldest one on display.
        Page(40, """{"timestamp":30,"message_type":1,"message":"c","extra_param":"?"},{"timestamp":20,"message_type":300}""");
        Page(20, """{"timestamp":10,"message_type":1,"message":"a","extra_param":{"profileImage":4}}""");
        var talk = GuildManager.Instance.dicGuildChatList.Values.Cast<DataGuildChat>().ToList();
        // The texts are sorted by time although they came newest first, and a missing or
        // unreadable picture counts as 0.
        Assert.Equal([("a", 4), ("c", 0), ("d", 0)], talk.Select(static text => (text.Chat, text.ProfileImage)));
        Assert.Equal(DateTime.UnixEpoch.AddMilliseconds(10), talk[0].SendDate);

        void Page(long before, string items)
        {
            int asked = host.Heard.Length;
            PlayUntil(() =>
            {
                // A request may come to nothing while the game isn't ready for one, so it is
                // repeated until the host hears it.
                ChatManager.Instance.RequestHistory();
                return host.Heard.Length > asked;
            });
            Assert.Equal(before, (long)host.Heard[^1]["lastItemTime"]!);
            // Counted before the reply goes out, so that the wait below can't miss its arrival.
            int known = GuildManager.Instance.dicGuildChatList.Count;
            host.Say($$"""{"action":"history","isLastPage":false,"items":[{{items}}]}""");
            PlayUntil(() => GuildManager.Instance.dicGuildChatList.Count > known);
        }
    }

    /// <summary>
    /// A text may have reached the team just before the connection broke. Only the old messages show that, so the game must wait
    /// for them before it sends anything.
    /// </summary>
    [Fact]
    public void NothingIsSaidBeforeThePastIsTold()
    {
        Open();
        bool? isHeard = null;
        Play(async () => isHeard = await ChatManager.Instance.Send("Hello"));
        PlayUntil(() => isHeard != null);
        // The single frame is the enter from Open. The host never answers it, so Send must give up
        // with false and put nothing on the line.
        Assert.Equal((false, 1), (isHeard, host.Heard.Length));
    }

    void Open()
    {
        Start(new() { nickname = "Ada" });
        PlayerDataManager.guild_id = 3;
        // The team has to be set before connecting. The wait ends with the enter frame, while the
        // game still lacks the old messages.
        Play(ChatManager.Instance.ReConnect);
        PlayUntil(() => host.Heard.Length == 1);
    }

    void Enter(string items)
    {
        Open();
        // Three dollar signs make three braces the placeholder, so the double braces that close
        // the JSON stay as they are.
        host.Say($$$"""{"action":"enter","history":{"items":[{{{items}}}]}}""");
        PlayUntil(static () => ChatManager.Instance.IsReady);
    }
}
