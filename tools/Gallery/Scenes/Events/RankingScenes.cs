/*
 * Shows the lobby's ranking page with made-up lists of players and teams. Page builds the lobby,
 * has Fill store both lists in PlayerDataManager, and adds a routine that turns to the page, picks
 * the tab and then scrolls or taps if the scene wants it. The lists are in place before that
 * routine runs, so the page has rows to show without a server's answer.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Gallery;

/// <summary>The lobby's page that ranks all players and teams.</summary>
static class RankingScenes
{
    /// <summary>The ranking's rows: the first hundred players, then those around the player's own row, many ranks further down.</summary>
    const int Players = 200, First = 100, Missing = 48_210, Own = 130, OwnTeam = 3;

    /// <summary>
    /// Picked by rank modulo 11, so the names repeat down the list and rank 1 is Theo, not
    /// Rosalind.
    /// </summary>
    static readonly string[] names = ["Rosalind", "Theo", "Marguerite", "Finn", "Yuki", "Bartholomew", "Ines", "Oskar", "Priya", "Luc", "Odette"];
    /// <summary>
    /// Picked by rank modulo 5. The last name is 30 characters long and comes up at ranks 4 and 9,
    /// so it shows how a row copes with a long name on both tabs.
    /// </summary>
    static readonly string[] teams = ["MoonlightBakers", "TinWhistles", "EarlyBirds", "GardenParty", "ThePatientPaintersOfMarigold30"];

    public static readonly GalleryScene[] Scenes =
    [
        new("rankings/players", () => Page(1)) { After = 1.5f, IsScreen = true, Prefetch = LobbyScenes.Prefetch },
        new("rankings/players own", () => Page(1, 0.35f)) { After = 2.2f },
        new("rankings/players own team", () => Page(1, asksOwnTeam: true)) { After = 2.2f },
        new("rankings/players end", () => Page(1, 0)) { After = 2.2f },
        new("rankings/teams", () => Page(2)) { After = 1.5f },
        new("rankings/offline", () => Page(1, isOffline: true)) { After = 1.5f },
    ];

    static SceneObject Page(int tab, float scroll = 1, bool isOffline = false, bool asksOwnTeam = false)
    {
        var root = LobbyScenes.Home(new UserData { uid = 4711, nickname = "Vexa", gid = 25, coin = 1250, star = 3, life = 5 });
        // This task never completes, so the check stays open and the page doesn't learn that there
        // is no server. The offline scene does without it.
        if (!isOffline) ReachabilityChecker.Server = new TaskCompletionSource<Uri?>().Task;
        Fill();
        PlayerDataManager.isFirstLobby = PlayerDataManager.isLoginSuccess = true;
        root.Components.Add(new Acting(_ => Act()));
        return root;

        IEnumerator<Wait> Act()
        {
            // The steps touch the lobby's instances, so they wait for a frame in which the scene
            // is running.
            yield return Wait.NextFrame;
            UIManagerLobby.Instance.mnScroll.OnClickTab(1);
            MNRanking.Instance.OnCilckChatBtnGuild(tab);
            yield return Wait.Seconds(1);
            if (scroll < 1) MNRanking.Instance.Object.GetDown<ScrollView>()!.VerticalPosition = scroll;
            if (!asksOwnTeam) yield break;
            // The team is set only now, with the page already filled, so RefeshData has to run
            // before the tap. The tap goes to the first active slot with isShowSlot set, and
            // throws if there is none.
            PlayerDataManager.guild_id = OwnTeam;
            MNRanking.Instance.RefeshData();
            MNRanking.Instance.Object.GetAll<RankingSlot>().Find(static row => row is { isShowSlot: true, Object.Active: true })!.OnClickBubble();
        }
    }

    static void Fill()
    {
        // Players further down have won fewer levels, counted back from the last one and held at 0
        // should the game have fewer levels than the list has rows.
        int last = SpecDataManager.Instance.GetVersionSpec()!.max_level;
        // Row 100 has rank 100 and row 101 has rank 48,311, which makes the gap; the player's row
        // 130 gets 48,340. Tiaras go to the first five only, by whole division: 400, 200, 133, 100
        // and 80.
        PlayerDataManager.globalRank = new()
        {
            globalRankingInfo = new()
            {
                ranking_list = [.. Enumerable.Range(1, Players).Select(rank => rank == Own
                    ? new RankInfo(4711, false, null, "Vexa", rank + Missing, 24, 4, "GardenParty", OwnTeam, 0, 0)
                    : new RankInfo(rank, rank % 4 == 2, rank < 6 ? new() { tiara = 400 / rank } : null, names[rank % names.Length],
                        rank > First ? rank + Missing : rank, Math.Max(0, last - rank), rank % 12 + 1, teams[rank % teams.Length], rank % 6, 0, 0))],
            },
        };
        // Twelve teams with falling scores, from 1400 down to 116 by whole division. The count
        // before the fixed 50 falls from 47 to 14, so it stays within that limit.
        PlayerDataManager.guildRank = new()
        {
            globalRankingInfo = new()
            {
                ranking_list = [.. Enumerable.Range(1, 12).Select(rank =>
                    new RankInfo(0, false, null, null, rank, 1400 / rank, rank, teams[rank % teams.Length], rank, 50 - 3 * rank, 50))],
            },
        };
    }
}
