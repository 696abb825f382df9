using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Tests.Data.User;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>A player who has finished everything joins a league two minutes before its end, and still wins it.</summary>
public sealed class LeagueTests : ServerTest
{
    const int Starts = 6, Prize = 3000;

    readonly TestClock time = new() { Utc = new(2026, 12, 31, 7, 58, 0, DateTimeKind.Utc) };

    static Popup? Top => PopupManager.Instance.GetCurrentPopup();
    static bool IsInBallroom => LevelNeeds.Lobby.Room?.Name == "Ballroom";
    static TalentShowButton Show => Scenes.Active.GetDown<TalentShowButton>(inactiveToo: true)!;
    static ButtonLeague Button => Scenes.Active.GetDown<ButtonLeague>(inactiveToo: true)!;

    /// <summary>
    /// The league ends while the player is in the lobby, or just as they come back from the shop. They must see the result and get
    /// the prize. The next league must wait until the player joins it.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoJoinsSeesTheEndInTheLobbyAndIsAskedBeforeTheNextLeague(bool isInShop)
    {
        var server = Begin();
        EnterLobby(server);
        Join();
        Assert.Equal((1, true), (PlayerDataManager.LeagueLevel, IsInBallroom));

        if (isInShop) PlayUntil(() => { UIManagerLobby.Instance.OnClickShop(); return !Button.IsRunning; });
        time.Utc = time.Utc.AddMinutes(3);
        if (isInShop) UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Home);
        PlayUntil(static () => Top is PopupLeagueRank && !IsInBallroom);
        MainThread.Post(static () => Top!.OnClickBackKey());
        PlayUntil(static () => !PopupManager.Instance.IsOpendedPopup());
        Assert.Equal((1 + Prize, null, null), (PlayerDataManager.Coin, PlayerDataManager.leagueEventData, PlayerDataManager.RewardAbleLeagueEventData));

        // The game gets the row of the next league by itself, and shows the button for it.
        PlayUntil(static () => Button.Active);
        EndGame();
        EnterLobby(server);
        Frames(200);
        Assert.Equal((true, null, false), (Button.Active, PlayerDataManager.leagueEventData, Top is PopupLeagueRank));
    }

    [Fact]
    public void ThePrizeIsPaidOnceThoughAnswersAreLostAndTheProgramEnds()
    {
        using var line = new BadLine(Begin());
        EnterLobby(line.Address);
        Join();
        EndGame();
        time.Utc = time.Utc.AddMinutes(3);
        for (int start = 1; start <= Starts; start++)
        {
            line.IsBad = false;
            EnterLobby(line.Address);
            Assert.Contains(PlayerDataManager.Coin, new[] { 1, 1 + Prize });
            PlayUntil(static () => PlayerDataManager.Coin > 1 || Top is PopupLeagueRank);
            line.IsBad = start < Starts;
            MainThread.Post(static () => Top?.OnPopupClose());
            for (int frame = Random.Shared.Next(30); line.IsBad && frame > 0; frame--)
            {
                Frames(1);
                Thread.Sleep(2);
            }
            if (!line.IsBad) PlayUntil(static () => PlayerDataManager.Coin > 1 && !PopupManager.Instance.IsOpendedPopup());
            EndGame();
        }
        EnterLobby(line.Address);
        Frames(200);
        Assert.Equal((1 + Prize, false), (PlayerDataManager.Coin, Top is PopupLeagueRank));
    }

    /// <summary>
    /// The game starts without a connection. Once there is one, the talent show appears in the open lobby, and the league at the
    /// next visit to the lobby.
    /// </summary>
    [Fact]
    public void AfterAStartWithoutALineTheContestsComeWithIt()
    {
        var server = Begin();
        EnterLobby(server);
        Join();
        Win(RankingEvent.TalentShow);
        EndGame();
        StopServer();
        EnterLobby(server, isOnline: false);
        Assert.False(Show.Active);

        StartServer(server.Port);

        PlayUntil(static () => Show.Active);
        Assert.Equal(TalentShowEventData.State.Continue, PlayerDataManager.GetTalentShowState());
        MainThread.Post(static () => SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.Fade_Default, 0, 0));
        PlayUntil(static () => IsInBallroom && PlayerDataManager.IsLeagueEnter());
    }

    /// <summary>
    /// The device's clock is ten minutes slow, and the server has already begun the next league. The player must still get the
    /// prize of the last league, and can enter the next one.
    /// </summary>
    [Fact]
    public void WhoseClockIsSlowStillGetsThePrize()
    {
        EnterLobby(Begin());
        var slow = new TestClock { Utc = time.Utc.AddMinutes(-10) };
        PlayerNeeds.Clock = slow;
        Join();
        (time.Utc, slow.Utc) = (time.Utc.AddMinutes(3), slow.Utc.AddMinutes(3));
        MainThread.Post(static () => SceneControlManager.Instance.LoadSceneAsync(E_SCENE.Lobby, LoadingType.Fade_Default, 0, 0));
        PlayUntil(static () => Top is PopupLeagueRank);
        MainThread.Post(static () => Top!.OnPopupClose());
        PlayUntil(static () => !PopupManager.Instance.IsOpendedPopup());
        Assert.Equal((1 + Prize, true), (PlayerDataManager.Coin, PlayerDataManager.IsLeagueEnter()));
    }

    public enum End { None, WhileItLoads, WhileItIsPlayed, AndNextIsEntered, AndPrizeIsClaimed }

    /// <summary>
    /// The league's rounds are for players who have won all levels, so a won round doesn't raise the level. The next league has
    /// rounds of its own.
    /// </summary>
    [Theory]
    [InlineData(End.None, true, 8)]
    [InlineData(End.WhileItLoads, true, 8)]
    [InlineData(End.WhileItIsPlayed, true, 8)]
    [InlineData(End.AndNextIsEntered, true, 1)]
    [InlineData(End.AndPrizeIsClaimed, false, 8)]
    public void ARoundCountsForTheLeagueInWhichItWasBegun(End end, bool isCounted, int next)
    {
        EnterLobby(Begin());
        Join();
        Play(static () => PlayerDataManager.SetLeagueLevel(7));
        var league = PlayerDataManager.leagueEventData!;
        int level = PlayerDataManager.Level;
        string tiaras = $"select score from contest_place join contest_group g on g.id = group_id where contest = {(int)RankingEvent.League} and week = {league.league_id}";
        int before = Read(tiaras);

        Play(static () => PopupGameStart.Open());
        Play(Top!.Object.GetDown<GameStartPanel>()!.OnClickGameStart);
        if (end is not (End.None or End.WhileItIsPlayed)) time.Utc = time.Utc.AddMinutes(3);
        if (end == End.AndNextIsEntered) Play(() =>
        {
            // A late reply from the server has the same effect.
            PlayerDataManager.RewardAbleLeagueEventData = new(league);
            PlayerDataManager.leagueEventData = new(league.league_id + 1, 1, 1, 1, 0, 1, "", "");
            PlayerDataManager.TakeLeagueRound(league.league_id + 1, 1, isEntering: true);
        });
        PlayUntil(static () => CorvaltonIngameManager.Current is { gameID: not 0, SwapAssistant.isBoardInitialized: true });
        if (end == End.WhileItIsPlayed) time.Utc = time.Utc.AddMinutes(3);
        if (end == End.AndPrizeIsClaimed) Ask("league/setRankingReward", new() { ["league_id"] = league.league_id });
        Play(static () => Module_3Match.InGameManager.Instance.SetState(Module_3Match.InGameManager.GameState.Success));
        PlayUntil(static () => Top is PopupGameClear);
        PlayUntil(() => Read("select count(*) from attempt where cleared") == 4);

        Assert.Equal((level, next), (PlayerDataManager.Level, PlayerDataManager.LeagueLevel));
        Assert.Equal(isCounted ? CorvaltonIngameManager.GetEventCoinCountByDifficulty() : 0, Read(tiaras) - before);
    }

    /// <summary>The server has entered the player into the next league, but the program ended before the reply arrived.</summary>
    [Fact]
    public void ANewLeagueBeginsWithItsFirstRound()
    {
        var server = Begin();
        EnterLobby(server);
        Join();
        Play(static () => PlayerDataManager.SetLeagueLevel(30));
        time.Utc = time.Utc.AddMinutes(3);
        Ask("league/getLeagueInfo", []);
        Upload();
        EndGame();

        EnterLobby(server);
        PlayUntil(static () => PlayerDataManager.IsLeagueEnter());

        Assert.Equal(1, PlayerDataManager.LeagueLevel);
    }

    Uri Begin()
    {
        (Clock, HoldsContests) = (time, true);
        SpecDataManager.Instance.LoadLocalSpecData();
        const int last = 4;
        var record = new UserData
        {
            nickname = "Marlene", gid = SpecDataManager.Instance.GetVersionSpec()!.max_level + 1, episode_id = last, coin = 1, life = 5,
        };
        foreach (var job in SpecDataManager.Instance.GetEpisodeJobSpecList(last))
            record.user_episode_list.Add(new() { episode_id = last, prop_id = job.prob_id, build_state = 1, variation = 1 });
        Preferences.SetString("UserData", Json.Write(record));
        foreach (string seen in new[] { "Prologe", "InitDialog", "InitAlbumTutorial" }) Preferences.SetInt(seen, 1);
        Preferences.Flush();
        return StartServer();
    }

    void EnterLobby(Uri server, bool isOnline = true)
    {
        PlayerNeeds.Clock = time;
        StartGame(server, () => IsLoggedIn == isOnline && SceneControlManager.IsIn(E_SCENE.Lobby)
            && !SceneControlManager.Instance.IsChanging && !UIManagerLobby.Instance.IsComingHome);
    }

    void Join()
    {
        PlayUntil(static () => Button.Active);
        MainThread.Post(static () =>
        {
            Button.Click();
            ((PopupLeagueEnter)Top!).Object.GetAll<Velmorra.Engine.UI.Button>()[0].Click();
        });
        PlayUntil(static () => PlayerDataManager.IsLeagueEnter() && !PopupManager.Instance.IsOpendedPopup());
        Win(RankingEvent.League);
    }
}
