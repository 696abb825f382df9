using System.Diagnostics;
using Community.Guild.Data;
using Velmorra.Chat;
using Velmorra.Data;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild;
using Velmorra.Lobby;
using Velmorra.Net;
using Velmorra.Teams;
using Xunit;

namespace Velmorra.Tests.Teams;

/// <summary>The chat as the player sees it on the team's page.</summary>
public sealed class TalkTests : TeamGame
{
    static TextField Input => Page.Object.GetAll<TextField>(inactiveToo: true)[0];
    static IEnumerable<string> Said => GuildManager.Instance.dicGuildChatList.Values.OfType<DataGuildChat>().Select(static card => card.Chat);

    [Fact]
    public void OnlyWhatWasSentLeavesTheInput()
    {
        Join();
        Type("Hello", Key.Escape);
        UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Home);
        Frames(60);
        OpenTeam();
        int port = Server!.Address.Port;
        StopServer();
        PlayUntil(static () => !ChatManager.Instance.IsReady);
        Type(" you", Key.Enter);
        PlayUntil(static () => LastToast == Texts.Get("Networt_Error"));
        Assert.Equal("Hello you", Input.Text);

        StartServer(port);
        Velmorra.Engine.GameLoop.Step(10);
        PlayUntil(static () => ChatManager.Instance.IsReady);
        Assert.Empty(Said);
        Type("", Key.Enter);
        PlayUntil(static () => Said.Any());
        Frames(30);
        Assert.Equal(("Hello you", ""), (Said.Single(), Input.Text));
    }

    /// <summary>
    /// The server refuses empty texts, but doesn't say which text it has refused. So the game must not send texts of spaces at all.
    /// </summary>
    [Fact]
    public void SpacesOfAnyKindAreNotSaid()
    {
        Join();
        NetworkManager.Patience = TimeSpan.FromSeconds(1);
        Type("\u3000\u00a0", Key.Enter);
        Type("Hello", Key.Enter);
        PlayUntil(static () => Said.Any());
        var watch = Stopwatch.StartNew();
        PlayUntil(() => watch.Elapsed > 2 * NetworkManager.Patience);
        Assert.Equal((null, ""), (LastToast, Input.Text));
    }

    /// <summary>
    /// The connection is slow, and the player sends a text again before the server has sent it back. The game must not send it
    /// twice, so that the team sees it once.
    /// </summary>
    [Fact]
    public void WhatTheTeamHeardLateIsSaidOnce()
    {
        ComeHome();
        using var cable = new Cable(Server!.Address);
        VelmoChat.SetGuildWebSocketUrl(cable.Address);
        JoinTeam();
        cable.IsHeld = true;
        NetworkManager.Patience = TimeSpan.FromSeconds(5);
        Type("one", Key.Enter);
        Type("two", Key.Enter);
        PlayUntil(static () => Input.Text == "one");
        Type("", Key.Enter);
        Frames(10);
        PlayUntil(static () => Input.Text == "one");

        cable.IsHeld = false;
        PlayUntil(static () => Said.Count() >= 2 && Input.Text == "");
        Type("three", Key.Enter);
        PlayUntil(static () => Said.Count() >= 3);
        Frames(30);
        Assert.Equal(("one two three", ""), (string.Join(' ', Said), Input.Text));
    }

    /// <summary>
    /// The server gets the first of two texts, then the connection breaks. After reconnecting, the server sends the first text back
    /// again. The game must not take that as a receipt for the second text.
    /// </summary>
    [Fact]
    public void WhatTheLineLostComesBack()
    {
        ComeHome();
        using var cable = new Cable(Server!.Address);
        VelmoChat.SetGuildWebSocketUrl(cable.Address);
        JoinTeam();
        var (address, team) = (Server!.Address.ToString(), PlayerDataManager.guild_id);
        var mate = Await(Task.Run(async () => await ChatClient.Enter(await TeamClient.LogIn(address, "Ann"), team)));
        NetworkManager.Patience = TimeSpan.FromSeconds(3);
        cable.IsHeld = true;
        Type("one", Key.Enter);
        PlayUntil(() => mate.Texts.Any());
        cable.IsDeaf = true;
        Type("two", Key.Enter);
        cable.IsHeld = false;
        PlayUntil(static () => Said.Any());
        cable.Cut();
        PlayUntil(static () => !ChatManager.Instance.IsReady);
        cable.IsDeaf = false;
        Velmorra.Engine.GameLoop.Step(10);
        PlayUntil(static () => ChatManager.Instance.IsReady && Input.Text == "two");
        Type("", Key.Enter);
        PlayUntil(static () => Said.Count() == 2 && Input.Text == "");
        Assert.Equal(["one", "two"], Said);
    }

    /// <summary>
    /// Every other text takes longer to be searched for crude words. The texts must still arrive in the order in which they were sent.
    /// </summary>
    [Fact]
    public void TheTeamHearsTextsInTheOrderOfTheirSending()
    {
        Join();
        string[] texts = [.. Enumerable.Range(0, 12).Select(static i => i % 2 == 0 ? $"{i}{string.Concat(Enumerable.Repeat(".a", 48))}" : $"{i}")];
        Play(() => Task.WhenAll(texts.Select(ChatManager.Instance.Send)));
        PlayUntil(() => Said.Count() == texts.Length);
        Assert.Equal(texts, Said);
    }

    /// <summary>Once a request is answered, the next one takes its place, below the pointer.</summary>
    [Fact]
    public void ADoubleClickAnswersOneRequestToJoin()
    {
        int team = FoundClosedTeam();
        AskToJoin(team, "Ann", "Bob");

        var place = Wishes[0].RT.GetAll<Button>()[1].ToScreen(default);
        Swipe(place, 0, rest: 1);
        // The server needs its time, but the second click comes soon on the game's clock.
        for (int i = 0; i < 20 && (Wishes.Count == 2 || PopupManager.Instance.IsOpendedPopup()); i++)
        {
            Thread.Sleep(200);
            Frames(1);
        }
        Frames(22);
        var next = Wishes.Single().RT.GetAll<Button>()[1];
        Assert.Equal(place, next.ToScreen(default));
        Swipe(place, 0, rest: 1);
        Assert.True(next.Interactable);
        Frames(30);
        Swipe(place, 0, rest: 1);
        Assert.False(next.Interactable);
    }

    /// <summary>
    /// While the leader's finger is on the button, another leader answers an older request, and a message comes. The click still counts, and
    /// then the message comes into view.
    /// </summary>
    [Fact]
    public void ACardStaysBelowTheFingerWhenTheTeamTalks()
    {
        int team = FoundClosedTeam();
        Say(9);
        AskToJoin(team, "Ann", "Bob");
        var refuse = Wishes[1].RT.GetAll<Button>()[1];
        var place = refuse.ToScreen(default);
        InputQueue.Press(place.X, place.Y);
        Frames(2);
        Play(static () => ChatManager.Instance.Discard(Wishes[0].key));
        Assert.Equal(place, refuse.ToScreen(default));
        Say(1);
        Assert.Equal(place, refuse.ToScreen(default));
        InputQueue.Release(place.X, place.Y);
        Frames(1);
        Assert.False(refuse.Interactable);
        Assert.True(refuse.ToScreen(default).Y > place.Y + 50);

        static void Say(int count)
        {
            int all = Said.Count() + count;
            for (int i = 0; i < count; i++) Play(static () => ChatManager.Instance.Send("Hello"));
            PlayUntil(() => Said.Count() == all);
            Frames(2);
        }
    }

    /// <summary>Makes the player the leader of a team that people have to ask, and opens its chat.</summary>
    int FoundClosedTeam()
    {
        ComeHome();
        int team = Await(VelmorraGuild.CreateGuild(new(PlayerDataManager.UserID, 1, "Owls", "Hello", (int)GuildTypeEnum.Type_Private, 0)))
            .Reply!.data!.guild_id;
        PlayerDataManager.guild_id = team;
        Play(static () => GuildManager.Instance.MyTeamInfo(Page.SetJoinData, isChatConnect: true));
        PlayUntil(static () => ChatManager.Instance.IsReady);
        OpenTeam();
        return team;
    }

    void AskToJoin(int team, params string[] names)
    {
        string address = Server!.Address.ToString();
        foreach (string name in names)
            Await(Task.Run(async () => await (await TeamClient.LogIn(address, name)).Code("guild/joinGuild", new() { ["guild_id"] = team })));
        PlayUntil(() => Wishes.Count == names.Length);
        Frames(30);
    }

    static List<JoinSlot> Wishes => [.. Page.Object.GetAll<JoinSlot>().OrderByDescending(static slot => slot.RT.Y)];

    [Fact]
    public void AnotherLobbyShowsEachCardOnce()
    {
        Join();
        foreach (string text in new[] { "one", "two", "three" })
        {
            Type(text, Key.Enter);
            PlayUntil(() => Said.LastOrDefault() == text);
        }
        foreach (var scene in new[] { E_SCENE.NewIntro, E_SCENE.Lobby }) Play(() => SceneControlManager.Instance.LoadScene(scene));
        PlayUntil(static () => UIManagerLobby.IsLive && !UIManagerLobby.Instance.IsComingHome);
        OpenTeam();
        PlayUntil(static () => Bubbles.Any());
        Assert.Equal(["one", "two", "three"], Bubbles);
    }

    [Fact]
    public void ATeamIsCalledQuietOnlyOnceItsMessagesCouldHaveCome()
    {
        ComeHome();
        int team = FoundTalkers();
        UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Team);
        Play(() => Page.SetGuildJoinGuild(new() { guild_id = team }, null));
        bool isHasty = false;
        PlayUntil(() => ChatManager.Instance.IsReady || (isHasty |= IsCalledQuiet));
        Assert.False(isHasty);
        PlayUntil(static () => IsCalledQuiet);
    }

    static bool IsCalledQuiet => Page.Object.GetAll<Label>().Exists(static label => label is { IsRunning: true, Term: "Team_Chat_Empty" });

    /// <summary>The texts in view on the team's page, from top to bottom.</summary>
    static IEnumerable<string> Bubbles =>
        Page.Object.GetAll<TextSlot>().OrderByDescending(static slot => slot.RT.Y).Select(static slot => slot.RT.GetAll<Label>()[^1].Text);

    void Join()
    {
        ComeHome();
        JoinTeam();
    }

    void JoinTeam()
    {
        int team = FoundTalkers();
        Play(() => Page.SetGuildJoinGuild(new() { guild_id = team }, null));
        PlayUntil(static () => ChatManager.Instance.IsReady);
        OpenTeam();
    }

    static void OpenTeam()
    {
        UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Team);
        // No click goes through the loading screen, which is still opening when the lobby is ready.
        PlayUntil(static () => Input.IsRunning && !SceneControlManager.Instance.IsChanging);
    }

    static void Type(string text, Key end)
    {
        Input.Focus();
        if (text != "") InputQueue.Add(new(InputKind.Text, Text: text));
        InputQueue.Tap(end);
        Frames(4);
    }
}
