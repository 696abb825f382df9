using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild;
using Velmorra.Lobby;
using Velmorra.Shop;
using Velmorra.Teams;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Teams;

/// <summary>The lobby's team page against the real server.</summary>
public sealed class TeamPageTests : TeamGame
{
    const int Price = 100;

    [Fact]
    public void TheFirstThingThatIsWrongIsSaid()
    {
        ComeHome(name: "Player");
        Found("No", "shit");
        Assert.IsType<PopupEnterName>(PopupManager.Instance.GetCurrentPopup());
        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        PlayerDataManager.UserNicknameChangeTemporary("Vexa");
        foreach (var (name, comment, coins, level, term) in new[]
        {
            ("No", "shit", 0, 4, "Team_Create_Error_ShortName"),
            ("Shit", "shit", 0, 4, "Team_Create_Error_WrongName"),
            ("Owls", "shit", 0, 4, "Team_Create_Error_WrongDesc"),
            ("Owls", "Hello", 0, 4, "Team_Price_Lack"),
            ("Owls", "Hello", Coins, 4, "Team_Error_Cannot_Join_Level"),
        })
        {
            PlayerDataManager.ConsumeCoin(PlayerDataManager.Coin - coins, ConsumeBy.Test, "", "");
            PlayerDataManager.SetLevel(level);
            Found(name, comment);
            Assert.Equal(Texts.Get(term), LastToast);
        }
        Assert.Equal((Coins, 0), (PlayerDataManager.Coin, PlayerDataManager.guild_id));
    }

    /// <summary>The team's price is paid once, also if the player has left the lobby when the reply comes.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATeamOfTheirOwnCostsItsPrice(bool isHome)
    {
        ComeHome();
        Found("Owls", "Hello");
        if (!isHome) Scenes.Load(nameof(E_SCENE.NewIntro));
        PlayUntil(static () => PlayerDataManager.guild_id != 0 && GuildManager.Instance.myGuildinfo != null);
        Assert.Equal((Coins - Price, "Owls"), (PlayerDataManager.Coin, GuildManager.Instance.myGuildinfo!.name));
        Assert.Equal(isHome, MNTeam.IsLive);
    }

    /// <summary>The game isn't told that the player was removed, so it finds out when the page is opened.</summary>
    [Fact]
    public async Task WhoWasRemovedIsOutAndStaysOut()
    {
        var (ann, team) = await JoinAnn();
        int me = PlayerDataManager.UserID;
        Assert.Equal(200, await Task.Run(() => ann.Code("guild/banGuildUser", new() { ["guild_id"] = team, ["uid"] = me })));

        UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Team);

        PlayUntil(static () => PlayerDataManager.guild_id == 0 && !PopupManager.Instance.IsOpendedPopup());
        Play(() => Page.SetGuildJoinGuild(new() { guild_id = team }, null));
        PlayUntil(static () => LastToast == Texts.Get("Team_Error_Cannot_Join"));
        Assert.Equal(0, PlayerDataManager.guild_id);
    }

    /// <summary>
    /// The server has let the player found or leave a team, but its reply was lost. The next try must find that out.
    /// </summary>
    [Fact]
    public void ALostAnswerKeepsNobodyInATeamOrOut()
    {
        ComeHome();
        Found("Owls", "Hello");
        PlayUntil(static () => ShowsTeam);
        var team = GuildManager.Instance.myGuildinfo!;

        PlayerDataManager.guild_id = 0;
        Play(Page.LeaveSettingUI);
        GuildManager.Instance.guildList = [];
        Found("Owls", "Hello");
        PlayUntil(() => PlayerDataManager.guild_id == team.guild_id && ShowsTeam);

        Write($"update team_player set status = 5 where uid = {PlayerDataManager.UserID}");
        Play(() => Page.ReqLeaveGuild(team, Page.LeaveSettingUI, isBan: false));
        PlayUntil(static () => PlayerDataManager.guild_id == 0);
    }

    /// <summary>The game asks again and again for news of the player's team, but must stop once the player has left it.</summary>
    [Fact]
    public void WhoHasLeftHearsNoMoreOfTheTeam()
    {
        ComeHome();
        Found("Owls", "Hello");
        PlayUntil(static () => ShowsTeam);
        Time.Scale = 10;
        float later = Time.Now + 20;
        PlayUntil(() => Time.Now > later);
        Play(static () => Page.ReqLeaveGuild(GuildManager.Instance.myGuildinfo!, Page.LeaveSettingUI, isBan: false));
        PlayUntil(static () => PlayerDataManager.guild_id == 0);
        later = Time.Now + 90;
        PlayUntil(() =>
        {
            Assert.NotEqual(Texts.Get("Team_Error_Deleted_Team"), LastToast);
            return Time.Now > later;
        });
    }

    /// <summary>The player must be told on any page of the lobby, even if the answer came while the game was closed.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoIsLetInHearsOfIt(bool isPlaying)
    {
        ComeHome();
        int team = AskToJoin();
        Preferences.Flush();
        if (!isPlaying) EndGame();
        Write("update team_player set status = 2 where status = 1");
        if (!isPlaying) ComeBack();

        PlayUntil(static () => LastToast == "KeyholeClub has let you in!");
        Assert.Equal(team, PlayerDataManager.guild_id);
    }

    [Fact]
    public void WhoIsRefusedHearsOfItAndMayAskAgain()
    {
        ComeHome();
        int closed = AskToJoin();
        Write("update team_player set status = 3 where status = 1");
        PlayUntil(static () => LastToast?.Contains("can't take you") == true);
        Assert.False(MNTeam.HasAsked(closed));
    }

    /// <summary>The player is told at once in the lobby, or the next time there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhoIsMadeCoLeaderHearsOfIt(bool isPlaying)
    {
        var (ann, team) = await JoinAnn();
        int me = PlayerDataManager.UserID;
        Preferences.Flush();
        if (!isPlaying) EndGame();
        Assert.Equal(200, await Task.Run(() => ann.Code("guild/setUserCoLeader", new() { ["guild_id"] = team, ["target_uid"] = me })));
        if (!isPlaying) ComeBack();

        PlayUntil(static () => LastToast == Texts.Get("Team_Message_CoLeader"));
    }

    /// <summary>
    /// The game wasn't connected to the chat when the team was told of its new co-leader. The player is told once the connection is
    /// back.
    /// </summary>
    [Fact]
    public async Task WhoWasMadeCoLeaderUnheardHearsOfItWithTheChat()
    {
        await JoinAnn();
        Write($"update team_player set role = 8 where uid = {PlayerDataManager.UserID}");
        PlayUntil(static () => !ChatManager.Instance.IsReady);
        PlayUntil(static () => ChatManager.Instance.IsReady);
        float later = Time.Now + 30;
        PlayUntil(() => Time.Now > later || LastToast == Texts.Get("Team_Message_CoLeader"));
        Assert.InRange(Time.Now, 0, later);
    }

    [Fact]
    public async Task WhoWasRemovedMeanwhileHearsOfIt()
    {
        var (ann, team) = await JoinAnn();
        int me = PlayerDataManager.UserID;
        Preferences.Flush();
        EndGame();
        await Task.Run(() => ann.Ask("guild/banGuildUser", new() { ["guild_id"] = team, ["uid"] = me }));
        ComeBack();
        PlayUntil(static () => LastToast == Texts.Get("Team_Message_Removed"));
    }

    [Fact]
    public async Task WhoHasLeftIsNotCalledRemoved()
    {
        await JoinAnn();
        Play(static () => Page.ReqLeaveGuild(GuildManager.Instance.myGuildinfo!, Page.LeaveSettingUI, isBan: false));
        PlayUntil(static () => PlayerDataManager.guild_id == 0);
        Preferences.Flush();
        EndGame();
        ComeBack();
        PlayUntil(static () => Page.Object.GetAll<Label>(inactiveToo: true).Exists(static label => label.Term == "Team_View"));
        Frames(60);
        Assert.Null(LastToast);
    }

    /// <summary>Enters the lobby, and joins a team that somebody else has founded.</summary>
    async Task<(TeamClient Leader, int Team)> JoinAnn()
    {
        ComeHome();
        var (ann, team) = await Task.Run(async () =>
        {
            var leader = await TeamClient.LogIn(Server!.Address.ToString(), "Ann");
            return (leader, await leader.Found("Heirs"));
        });
        Play(() => Page.SetGuildJoinGuild(new() { guild_id = team }, null));
        PlayUntil(static () => ShowsTeam && ChatManager.Instance.IsReady);
        return (ann, team);
    }

    static int AskToJoin()
    {
        PlayUntil(static () => GuildManager.Instance.guildList.Count > 0);
        int closed = GuildManager.Instance.guildList.Find(static team => team.Name == "KeyholeClub")!.UniqueID;
        Play(() => Page.SetGuildJoinGuild(new() { guild_id = closed }, null));
        PlayUntil(() => MNTeam.HasAsked(closed));
        return closed;
    }

    [Fact]
    public void WhoWasRefusedMayAskAgain()
    {
        ComeHome();
        int closed = AskToJoin();

        Write($"update team_player set status = 3 where uid = {PlayerDataManager.UserID}");
        UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Team);

        PlayUntil(() => !MNTeam.HasAsked(closed));
    }

    [Fact]
    public void WhoAskedMayJoinWhenTheTeamHasOpened()
    {
        ComeHome();
        int team = AskToJoin();
        Write($"update team set type = 1 where id = {team}");
        PopupTeamInfo? popup = null;
        Play(() => GuildManager.Instance.ReqTeamInfo(team,
            reply => (popup = (PopupTeamInfo)PopupManager.Instance.Open(E_Popup.PopupTeamInfo)).Init(reply), isJustShow: true));
        PlayUntil(() => popup != null);

        Play(popup!.Object.GetAll<Button>().Find(static button => button is { IsRunning: true, Label.Term: "Team_Join" })!.Click);

        PlayUntil(() => PlayerDataManager.guild_id == team && ShowsTeam);
    }

    /// <summary>The member also disappears from the popup in which they were removed.</summary>
    [Fact]
    public async Task WhoIsRemovedIsGoneFromTheList()
    {
        ComeHome();
        Found("Owls", "Hello");
        PlayUntil(static () => ShowsTeam);
        int team = PlayerDataManager.guild_id;
        await Task.Run(async () =>
        {
            var bob = await TeamClient.LogIn(Server!.Address.ToString(), "Bob");
            await bob.Ask("guild/joinGuild", new() { ["guild_id"] = team });
        });
        PopupTeamInfo? popup = null;
        Play(() => GuildManager.Instance.ReqTeamInfo(team,
            reply => (popup = (PopupTeamInfo)PopupManager.Instance.Open(E_Popup.PopupTeamInfo)).Init(reply), isJustShow: true));
        PlayUntil(() => popup != null && Shows("Bob"));

        popup!.Object.GetAll<Button>().Find(static row => row.GetAll<Label>().Exists(static label => label.Text == "Bob"))!.Click();
        popup.Object.GetAll<Button>().Find(static button => button.Label.Term == "Team_Bubble_Remove")!.Click();
        Play(((PopupTeamKickOut)PopupManager.Instance.GetCurrentPopup()!).OnClickBan);

        PlayUntil(() => PopupManager.Instance.GetCurrentPopup() == popup && !Shows("Bob"));

        bool Shows(string name) => popup!.Object.GetAll<Label>().Exists(label => label.Text == name);
    }

    /// <summary>
    /// While the popup for changing the team is open, the player loses the role or the place in the team, or the team is gone. The
    /// message says which.
    /// </summary>
    [Theory]
    [InlineData("update team_player set role = 1 where uid = {0}", "GuildErrorMessage_NoPermission")]
    [InlineData("update team_player set status = 5 where uid = {0}", "GuildErrorMessage_NotGuildUser")]
    [InlineData("pragma foreign_keys = off; delete from team where name = 'Owls'", "GuildJoinErrorLost")]
    public void WhoCannotChangeTheTeamHearsWhy(string meanwhile, string term)
    {
        ComeHome();
        Found("Owls", "Hello");
        PlayUntil(static () => ShowsTeam);
        Play(static () => Page.SetGuildEdit(GuildManager.Instance.myGuildinfo!));
        Write(string.Format(CultureInfo.InvariantCulture, meanwhile, PlayerDataManager.UserID));
        Play(((PopupTeamEdit)PopupManager.Instance.GetCurrentPopup()!).OnChangeModifyGuild);
        PlayUntil(() => LastToast == Texts.Get(term));
    }

    /// <summary>
    /// The player searches on the team's page, then opens the popup for finding teams. The popup must show the result of that
    /// search, even if the list of all teams arrives later. The test also checks the request for a team's members alone.
    /// </summary>
    [Fact]
    public void TheLastSearchComesBack()
    {
        ComeHome();
        // The page's own list must not arrive later than the popup opens.
        PlayUntil(static () => GuildManager.Instance.guildList.Count > 0);
        var finder = Page.Object.GetAll<TeamFinder>(inactiveToo: true)[0];
        finder.GetAll<TextField>(inactiveToo: true)[0].Text = "Keyhole";
        Play(finder.OnClickSearchGuild);
        PlayUntil(static () => Page.guildSearchList.Count == 1 && !PopupManager.Instance.IsOpendedPopup());
        GuildManager.Instance.guildList = [];
        var popup = (PopupTeamSearch)PopupManager.Instance.Open(E_Popup.PopupTeamSearch);
        Play(popup.OnClickGuildList);
        PlayUntil(static () => GuildManager.Instance.guildList.Count > 1);
        Frames(2);
        var shown = popup.Object.GetAll<Label>();
        Assert.Equal((true, 1), (shown.Exists(static label => label.Text == "KeyholeClub"), shown.Count(static label => label.Term == "Team_View")));

        Play(popup.Object.GetAll<Button>().Find(static button => button.Name == "Remove")!.Click);
        Play(popup.Object.GetAll<Button>().Find(static button => button.Label.Term == "Team_Search_All")!.Click);
        Assert.True(popup.Object.GetAll<Label>().Count(static label => label.Term == "Team_View") > 1);

        int team = Page.guildSearchList.First().guild_id;
        var (all, alone) = (Await(VelmorraGuild.GuildInfo(new(team))).Reply!.data!.member_list, Await(VelmorraGuild.GuildUserList(new(team))).Reply!.data!);
        Assert.Equal(all.Select(static member => (member.nickname, member.gid)), alone.Select(static member => (member.nickname, member.gid)));
    }

    /// <summary>The server is away at first. Opening the page once more finds it again.</summary>
    [Fact]
    public void ThePageOutlivesAServerThatIsAway()
    {
        ComeHome();
        int port = Server!.Address.Port;
        StopServer();
        Play(Page.InitGuildUI);
        PlayUntil(static () => Shows("Team_Offline"));
        StartServer(port);

        UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Team);

        PlayUntil(static () => !Shows("Team_Offline") && Page.Object.GetAll<Label>().Exists(static label => label.Term == "Team_View"));
    }

    static bool Shows(string term) => Page.Object.GetAll<Label>(inactiveToo: true).Exists(label => label.Term == term && label.Parent!.Parent!.Active);

    [Fact]
    public void WhoGivesNoNameJoinsNobody()
    {
        ComeHome(name: "Player");
        Play(static () => Page.SetGuildJoinGuild(new() { guild_id = 1 }, null));
        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        Frames(2);
        Assert.False(PopupManager.Instance.IsOpendedPopup());
    }

    /// <summary>
    /// Two teammates have answered the same request for lives. Taking a life must remove only that one. In the second case the
    /// player taps both, but has room for only one.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 3)]
    [InlineData(4, 2, 5)]
    public void TheLifeThatIsTakenGoes(int lives, int taps, int livesThen)
    {
        ComeHome();
        PlayerDataManager.SetLife(lives);
        Write($"insert into help (uid, request, sender) values ({PlayerDataManager.UserID}, 5, 1), ({PlayerDataManager.UserID}, 5, 2)");
        GuildManager.Instance.heartList = [new(5, 1, "Ada", 101), new(5, 2, "Ben", 101)];
        var popup = (PopupMoreLives)PopupManager.Instance.Open(E_Popup.PopupMoreLives);
        popup.Init();
        popup.Object.GetAll<Button>().Find(static button => button.Label.Term == "Lobby_Tab_Team")!.Click();
        Frames(2);
        var take = popup.Object.GetAll<Button>().FindAll(static button => button.Label.Term == "Team_Heart_Take");
        for (int i = 1; i <= taps; i++) Play(take[^i].Click);
        PlayUntil(static () => GuildManager.Instance.heartList.Count < 2);
        Frames(60);
        Assert.Equal((1, 1, livesThen), (GuildManager.Instance.heartList.Count, GuildManager.Instance.heartList[0].sender_uid, PlayerDataManager.Life));
    }

    /// <summary>While the server hasn't answered yet, the list is filled again, for example because another life arrives.</summary>
    [Fact]
    public void ALifeThatIsOnItsWayCannotBeTakenAgain()
    {
        ComeHome();
        GuildManager.Instance.heartList = [new(5, 1, "Ada", 101)];
        TakeLives();
        GuildManager.Instance.heartList.Add(new(5, 2, "Ben", 101));
        MNTeam.CheckNoti();
        Assert.Equal([false, true], PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<Button>()
            .FindAll(static button => button.Label.Term == "Team_Heart_Take").ConvertAll(static button => button.Interactable));
    }

    [Fact]
    public void WhoWaitsForLivesSeesThemCome()
    {
        ComeHome();
        PlayerDataManager.SetLife(1);
        var popup = (PopupMoreLives)PopupManager.Instance.Open(E_Popup.PopupMoreLives);
        popup.Init();
        popup.Object.GetAll<Button>().Find(static button => button.Label.Term == "Lobby_Tab_Team")!.Click();
        for (int lives = 1; lives <= 2; lives++)
        {
            GuildManager.Instance.heartList.Add(new(5, lives, "Ada", 101));
            MNTeam.CheckNoti();
            Frames(2);
            Assert.Equal(lives, popup.Object.GetAll<Button>().Count(static button => button.Label.Term == "Team_Heart_Take"));
        }
    }

    /// <summary>
    /// The player took the last life from a teammate, while another life came back by itself. All lives are full now.
    /// </summary>
    [Fact]
    public void WhoHasAllLivesAndGiftsIsNotSentToAskForMore()
    {
        ComeHome();
        PlayerDataManager.SetLife(4);
        GuildManager.Instance.heartList = [new(5, 1, "Ada", 101)];
        var popup = (PopupMoreLives)PopupManager.Instance.Open(E_Popup.PopupMoreLives);
        popup.Init();
        PlayerDataManager.SetLife(5);
        Frames(2);
        GuildManager.Instance.heartList = [];
        popup.CheckNoti();
        var terms = popup.Object.GetAll<Button>().ConvertAll(static button => button.Label.Term);
        Assert.Contains("Popup_GameStart_Play", terms);
        Assert.DoesNotContain(terms, static term => term is "Lives_Ask" or "Lives_Join");
    }

    /// <summary>
    /// The player takes a life from a teammate, and the server notes it. Then the program ends before the reply arrives. The player
    /// must still get the life after the next start.
    /// </summary>
    [Fact]
    public void ALifeWhoseAnswerIsLostIsStillThereAfterAStart()
    {
        ComeHome();
        Write($"insert into help (uid, request, sender) values ({PlayerDataManager.UserID}, 5, 1)");
        GuildManager.Instance.heartList = [new(5, 1, "Ada", 101)];
        TakeLives();
        EndGame();
        Write("update help set is_taken = 1");

        ComeBack();
        PlayUntil(static () => GuildManager.Instance.heartList.Count == 1);
        int lives = PlayerDataManager.Life;
        TakeLives();
        PlayUntil(static () => GuildManager.Instance.heartList.Count == 0);
        Assert.Equal(lives + 1, PlayerDataManager.Life);

        EndGame();
        ComeBack();
        Frames(60);
        Assert.Empty(GuildManager.Instance.heartList);
    }

    /// <summary>The server may already have noted that the player has taken the life. So it must be there after the next login.</summary>
    [Fact]
    public void ALifeIsNotLostIfThePlayerHasToLogInFirst()
    {
        ComeHome();
        GuildManager.Instance.heartList = [new(5, 1, "Ada", 101)];
        Write("delete from session");
        TakeLives();
        PlayUntil(static () => LastToast == Texts.Get("Message_NoInternet_Default"));
        Assert.Single(Dues.Of<GetHelpList>());
    }

    /// <summary>
    /// Another popup may open above the loading popup. When the reply arrives, the loading popup must still close.
    /// </summary>
    [Fact]
    public void AnAnswerIsHeardThoughSomethingHasOpenedAboveTheWait()
    {
        ComeHome();
        MNTeam.ShowLoading();
        var above = PopupManager.Instance.Open(E_Popup.PopupMoreLives);
        MNTeam.HideLoading();
        Frames(2);
        above.OnPopupClose();
        Frames(2);
        Assert.False(PopupManager.Instance.IsOpendedPopup());
    }

    static void TakeLives()
    {
        PlayUntil(static () => IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.NetVerified);
        PlayerDataManager.SetLife(2);
        var popup = (PopupMoreLives)PopupManager.Instance.Open(E_Popup.PopupMoreLives);
        popup.Init();
        popup.Object.GetAll<Button>().Find(static button => button.Label.Term == "Lobby_Tab_Team")!.Click();
        Frames(2);
        Play(popup.Object.GetAll<Button>().Find(static button => button.Label.Term == "Team_Heart_Take")!.Click);
    }

    static void Found(string name, string comment)
    {
        if (Page.Object.GetAll<TextField>(inactiveToo: true) is [.., var nameField, var commentField]) (nameField.Text, commentField.Text) = (name, comment);
        Play(Page.OnClickCreateGuild);
    }
}
