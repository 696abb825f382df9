using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.UI;
using Xunit;

namespace Velmorra.Tests.Net;

/// <summary>The lobby's page of rankings, with what a real server tells.</summary>
public sealed class RankingPageTests : ServerTest
{
    [Fact]
    public void ThePlayerIsSeenAmongAllAndTheListOutlivesTheServer()
    {
        Preferences.SetInt("Prologe", 1);
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 77, coin = 1, nickname = "Ann" }));
        StartGame(StartServer(), static () => SceneControlManager.IsIn(E_SCENE.Lobby) && PlayerDataManager.globalRank != null);
        UIManagerLobby.Instance.mnScroll.OnClickTab(1);
        PlayUntil(static () => Texts().Contains("Level 77"));
        Assert.True(PlayerDataManager.myRankIdx > 1);
        // The page shows the leader of the ranking with the level that they play next. The player's own row stands at the bottom.
        var first = PlayerDataManager.globalRank!.globalRankingInfo!.ranking_list[0];
        string reached = SpecDataManager.Instance.IsOverMaxLevel(first.score + 1) ? "All levels" : $"Level {first.score + 1}";
        Assert.Superset(new HashSet<string> { first.nickname!, reached, $"{PlayerDataManager.myRankIdx}" }, Texts());

        Turn(2);
        PlayUntil(static () => Texts().Contains(PlayerDataManager.guildRank?.globalRankingInfo?.ranking_list[0].guild_name ?? "?"));
        Assert.DoesNotContain(first.nickname!, Texts());

        StopServer();
        MNTimer.ExpireRank();
        Turn(1);
        Assert.Contains(first.nickname!, Texts());
        PlayerDataManager.UserNicknameChangeTemporary("Anna");
        Assert.Contains("Anna", Texts());
    }

    /// <summary>From a long ranking, the server sends only the first hundred players and those around the player who asks.</summary>
    [Fact]
    public void RanksAreTrueInALongRanking()
    {
        Preferences.SetInt("Prologe", 1);
        Preferences.SetString("UserData", Json.Write(new UserData { gid = 77, coin = 1, nickname = "Ann" }));
        StartGame(StartServer(), static () => SceneControlManager.IsIn(E_SCENE.Lobby)
            && PlayerDataManager.lastServerData?.gid == 77 && PlayerDataManager.globalRank != null);
        int rank = (int)Ask("game/getGlobalRankingInfo", [])["globalRankingInfo"]!["my_ranking"]! + 400;
        Write("""
            with recursive n(i) as (select 1 union all select i + 1 from n where i < 600)
            insert into player select 10000000 + i, json_object('nickname', 'Player' || i, 'gid', iif(i <= 400, 80 + i / 8, 1), 'is_season_pass', 0), 4e9, 4e9, null from n
            """);
        UIManagerLobby.Instance.mnScroll.OnClickTab(1);
        MNTimer.ExpireRank();
        Turn(1);
        PlayUntil(() => PlayerDataManager.myRankIdx == rank);
        Assert.Equal([.. Enumerable.Range(1, 100), .. Enumerable.Range(rank - 50, 100)],
            PlayerDataManager.globalRank!.globalRankingInfo!.ranking_list.Select(static row => row.rank));
        PlayUntil(() => Texts().Contains($"{rank}"));
        MNTimer.LocalRankUp(110);
        Assert.Equal((rank - 50, true), (PlayerDataManager.myRankIdx, MNTimer.isRankRefresh));
        MNTimer.LocalRankUp(2000);
        Assert.Equal([.. Enumerable.Range(1, 101), .. Enumerable.Range(rank - 49, 99)],
            PlayerDataManager.globalRank.globalRankingInfo.ranking_list.Select(static row => row.rank));
        // There is no level 2000, so the player counts as having finished all levels. The player ranks right after those who
        // finished earlier.
        int last = PlayerDataManager.globalRank.globalRankingInfo.max_level;
        int finished = PlayerDataManager.globalRank.globalRankingInfo.ranking_list.Count(row => row.uid != PlayerDataManager.UserID && row.score == last);
        Assert.Equal((true, finished + 1), (finished > 0, PlayerDataManager.myRankIdx));
    }

    static void Turn(int tab)
    {
        MainThread.Post(() => MNRanking.Instance.OnCilckChatBtnGuild(tab));
        Frames(2);
    }

    /// <summary>All texts that can be read on the page.</summary>
    static HashSet<string> Texts() => [.. MNRanking.Instance.Object.GetAll<Label>().Where(static label => label.IsRunning).Select(static label => label.Text)];
}
