/*
 * Sends requests through NetworkManager to local servers that answer, stay silent or can't be
 * reached, and checks who is called back and whether the request is left in PacketContainer. A
 * test sets GameConfig.LIVE_SERVER before it sends anything, then hands the request to the main
 * thread. Callbacks only arrive while the game plays, so the tests play until one has noted its
 * call, and check afterwards.
 */
using System.Diagnostics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Net;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>Each request ends in exactly one callback, whatever the server does.</summary>
public class SenderTests : GameTest
{
    const string Path = "game/gameStart", Fine = """{"code":200,"msg":"","data":{"game_id":3}}""";

    /// <summary>
    /// A well-formed reply with code 500 is a final refusal, so nothing waits. Missing data, an
    /// unreadable body or HTTP status 500 also call "fail", but the request stays in the container.
    /// </summary>
    [Theory]
    [InlineData(200, Fine, 1, "success 3", 0)]
    [InlineData(200, """{"code":500,"msg":"no","data":null}""", 1, "fail", 0)]
    [InlineData(200, """{"code":200,"msg":"","data":null}""", 1, "fail", 1)]
    [InlineData(200, "<html>", 1, "fail", 1)]
    [InlineData(500, Fine, 1, "fail", 1)]
    public void TheReplyDecidesWhoIsCalledAndWhatWaits(int status, string body, int asked, string called, int waiting)
    {
        using var server = new Answering(status, body);
        GameConfig.LIVE_SERVER = server.Address;
        var calls = new List<string>();

        MainThread.Post(() => NetworkManager.Request<ResponsePacket_GameStart>(Path, new RequestPacket_GameStart(),
            reply => calls.Add($"success {reply.game_id}"), () => calls.Add("fail")));
        PlayUntil(() => calls.Count > 0);

        Assert.Equal((asked, called, waiting), (server.Asked.Count, string.Join(",", calls), PacketContainer.data.arr.Count));
    }

    /// <summary>
    /// The reply is good, and the success handler throws. The failure callback still runs, but the
    /// request must not be kept, because the server has already answered it.
    /// </summary>
    [Fact]
    public void AHandlerThatFailsIsNotTheServersFault()
    {
        using var server = new Answering(200, Fine);
        GameConfig.LIVE_SERVER = server.Address;
        bool failed = false;

        MainThread.Post(() => NetworkManager.Request<ResponsePacket_GameStart>(Path, new RequestPacket_GameStart(),
            _ => throw new InvalidOperationException("on purpose"), () => failed = true));
        PlayUntil(() => failed);

        Assert.Empty(PacketContainer.data.arr);
    }

    [Theory]
    [InlineData("")]
    [InlineData("localhost:80/")]
    public void WhatIsNoAddressFailsAtOnce(string address)
    {
        GameConfig.LIVE_SERVER = address;
        bool failed = false;
        MainThread.Post(() => NetworkManager.Request("user/save", new RequestPacket_Save(), null, () => failed = true));

        PlayUntil(() => failed);

        // An unreachable server takes at least 6 in the test below, so a limit of 1 shows that no
        // repeats were tried.
        Assert.InRange(Time.RealNow, 0, 1);
    }

    /// <summary>The server accepts the connection and never replies.</summary>
    [Fact]
    public void NobodyWaitsLongForSilence()
    {
        using var server = new Answering(200, null);
        GameConfig.LIVE_SERVER = server.Address;
        NetworkManager.Patience = TimeSpan.FromSeconds(1);
        var calls = new List<string>();
        var time = Stopwatch.StartNew();
        // Both callbacks write to the same list, so a refusal reported together with the silence
        // would make Single fail.
        MainThread.Post(() => NetworkManager.Request<ResponsePacket_GameStart>("user/setUserNickname", new RequestPacket_SetUserNickname(), null,
            () => calls.Add("refused"), isAwaited: true, silenceCallBack: () => calls.Add("silence")));

        PlayUntil(() => calls.Count > 0);

        Assert.Equal("silence", calls.Single());
        // The lower bound, just under the patience of one second, shows that the request did wait.
        // The upper one leaves room for a slow machine.
        Assert.InRange(time.Elapsed.TotalSeconds, 0.9, 10);
    }

    [Fact]
    public void AnUnreachableServerIsTriedFourTimes()
    {
        GameConfig.LIVE_SERVER = "http://127.0.0.1:9/";
        bool failed = false;
        MainThread.Post(() => NetworkManager.Request<ResponsePacket_GameStart>(Path, new RequestPacket_GameStart(), null, () => failed = true));

        PlayUntil(() => failed);

        // The tries themselves aren't counted here: the time that passes before the failure shows
        // that there were repeats.
        Assert.InRange(Time.RealNow, 6, 12);
        Assert.Single(PacketContainer.data.arr);
    }

    /// <summary>
    /// The server can't be reached, and another player has logged in before the next try. With that player's token, the server would
    /// take the request for theirs.
    /// </summary>
    [Fact]
    public void ARequestIsRepeatedForThePlayerWhoSentIt()
    {
        using var server = FreePort.Listen(out var address);
        GameConfig.LIVE_SERVER = address.ToString();
        // Listening once yields a usable address. Stopping makes the first try fail there, until
        // the server starts again below.
        server.Stop();
        Play(static () =>
        {
            NetworkManager.SetNetworkInfo("first", "guest");
            NetworkManager.Request<ResponsePacket_GameStart>(Path, new RequestPacket_GameStart(), null, null);
        });
        Transport.Settle(TimeSpan.FromSeconds(10));
        server.Start();
        // The token changes before the repeated request is read, so "Bearer first" can only come
        // from the time of sending.
        NetworkManager.SetNetworkInfo("second", "facebook");

        Assert.Equal("Bearer first", Await(server.GetContextAsync()).Request.Headers["Authorization"]);
    }
}
