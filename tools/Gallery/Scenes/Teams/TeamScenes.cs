/*
 * Opens the lobby on its team page, or on the home page for lives and lessons, and fills it
 * without a server. At builds the lobby, waits about a second and then runs the scene's own
 * action. Find uses that to offer teams to a player without one, Mine to make the player a member,
 * and Lives to fill the list of those who sent help. These actions write their data into
 * GuildManager and PlayerDataManager first and call the page or shop afterwards, since the views
 * are made from that data.
 */
using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild.Net;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Teams;

namespace Velmorra.Gallery;

/// <summary>The lobby's team page, for players with and without a team.</summary>
static class TeamScenes
{
    /// <summary>
    /// The chat scenes open through At but take the player's id from TeamSamples.Me, so the two
    /// must stay equal for the player's own messages to be recognized. Other members have ids from
    /// 100 on, which keeps 7 free.
    /// </summary>
    const int Me = 7, MyTeam = 70;

    static readonly string[] teams = ["Marmalade", "NightOwls", "Sunflowers21", "TheTinyTeapotSocietyOfEverywhere", "Biscuit", "GrandmasAttic"];
    static readonly string[] people = ["Ada", "Benedikta", "Cosmo", "Delphine", "Emil", "Francescabella", "Gus", "Hyacinth"];

    public static readonly GalleryScene[] Scenes =
    [
        new("team/suggested", static () => Find(12, static _ => { })) { After = 2.5f, IsScreen = true, Prefetch = LobbyScenes.Prefetch },
        new("team/suggested 0", static () => Find(0, static _ => { })) { After = 2.5f },
        new("team/suggested 1", static () => Find(1, static _ => { })) { After = 2.5f },
        new("team/search", static () => Find(3, static page => page.OnCilckBtnGuild(1))) { After = 2.5f },
        new("team/search asked", static () => Find(3, static page =>
        {
            // Marks the teams 1 and 2 as asked, two of the three that Find lists, before the
            // search tab opens.
            page.SetPendingGuildList(new()
            {
                pending_list = [.. Enumerable.Range(1, 2)
                    .Select(static i => new PendingList { guild_id = i, name = teams[i], logo = i + 4, user_count = 9 * i })],
            });
            page.OnCilckBtnGuild(1);
        })) { After = 2.5f },
        new("team/search found", static () => Find(3, static page =>
        {
            page.OnCilckBtnGuild(1);
            page.OnClickGuildList();
        })) { After = 2.5f },
        new("team/form", static () => Find(3, static page => page.OnCilckBtnGuild(2))) { After = 2.5f },
        new("team/form refused", static () => Find(3, static page =>
        {
            page.OnCilckBtnGuild(2);
            // Lowers the level twenty times in one go. The action starts after about a second, so
            // After = 1.6 catches the form roughly 0.6 seconds later.
            for (int i = 0; i < 20; i++) page.Object.GetDown<TeamRules>()!.OnClickLevel(left: true);
        })) { After = 1.6f },
        new("team/mine", static () => Mine(12, GuildMemberType.Member)) { After = 2.5f, IsScreen = true, Prefetch = LobbyScenes.Prefetch },
        new("team/mine 1", static () => Mine(1, GuildMemberType.Leader)) { After = 2.5f },
        new("team/mine 50", static () => Mine(50, GuildMemberType.SubLeader)) { After = 2.5f },
        new("team/mine leader", static () => Mine(12, GuildMemberType.Leader, row: 1)) { After = 2.5f },
        new("team/mine leader 2", static () => Mine(12, GuildMemberType.Leader, row: 5)) { After = 2.5f },
        new("team/mine co-leader", static () => Mine(12, GuildMemberType.SubLeader, row: 4)) { After = 2.5f },
        .. new[] { 1, 6 }.Select(static count => new GalleryScene($"team/lives {count}", () => Lives(count, 5)) { After = 3 }),
        new("team/lives missing", static () => Lives(2, 1)) { After = 3 },
        new("team/lives counted", static () => Lives(5, 1, opens: false)) { After = 3 },
        new("team/lives counted unlimited", static () => Lives(12, 1, opens: false, unlimited: 9700)) { After = 3 },
        new("team/locked", static () => At(static () => { }, level: 4)) { After = 2.5f },
        new("team/offline", static () => At(static () => { }, isOnline: false)) { After = 2.5f },
        new("team/waiting", static () => At(static () => { })) { After = 2.5f },
        new("team/invitation", static () => At(static () => { }, hasSeen: false)) { After = 2.5f },
        new("team/lesson", static () => At(static () => UIManagerLobby.Instance.Run(HomeSteps.Team()!), hasSeen: false, isHome: true)) { After = 2.5f },
        new("team/lesson 2", static () => At(static () => UIManagerLobby.Instance.Run(TwoSteps()), hasSeen: false, isHome: true)) { After = 4.5f },
    ];

    static IEnumerator<Wait> TwoSteps()
    {
        // Run starts the lesson without waiting for it, so the second counted below passes while
        // the lesson is on screen. Then the tab is clicked as the player would do it.
        UIManagerLobby.Instance.Run(HomeSteps.Team()!);
        yield return Wait.Seconds(1);
        UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Team);
    }

    static SceneObject Find(int count, Action<MNTeam> show) => At(() =>
    {
        // A count of 0 leaves an empty list, which is the page without suggestions. The sizes
        // repeat as 0, 17, 34, because 51 is three times 17.
        GuildManager.Instance.guildList = [.. Enumerable.Range(0, count).Select(static i => new DataGuild(new GuildListData
        {
            guild_id = i + 1, name = teams[i % teams.Length], logo = i % 12 + 1, user_count = i * 17 % 51,
        }))];
        MNTeam.Instance.ShowWays();
        MNTeam.Instance.ShowSuggested();
        show(MNTeam.Instance);
    });

    static SceneObject Mine(int count, GuildMemberType role, int row = -1) => At(() =>
    {
        // The player is at index count / 4, which is 3 of 12, 0 of 1 and 12 of 50, and that test
        // comes before the fixed roles. Otherwise index 0 leads, 2 and 5 are co-leaders and the
        // rest are members.
        var members = Enumerable.Range(0, count).Select(i => new GuildInfoMemberListData
        {
            uid = i == count / 4 ? Me : 100 + i, nickname = people[i % people.Length], gid = 21 + i * 7,
            assist_count = i * 13 % 120, is_season_pass = i % 5 == 1 ? 1 : 0,
            user_level = (int)(i == count / 4 ? role : i == 0 ? GuildMemberType.Leader : i is 2 or 5 ? GuildMemberType.SubLeader : GuildMemberType.Member),
        }).ToList();
        PlayerDataManager.guild_id = MyTeam;
        GuildManager.Instance.member_list = members;
        GuildManager.Instance.myGuildinfo = new()
        {
            guild_id = MyTeam, name = "Marmalade", logo = 3, type = 1, user_count = count,
            guild_score = members.Sum(static member => member.gid), minimum_level = 50,
            comment = "We play in the evening, and whoever needs a life gets one.", activity = count >= 10 ? 1 : 0,
        };
        // Id, members and info must be set by now, as the page changes to the player's team here.
        MNTeam.Instance.SetJoinData();
        MNTeam.Instance.OnCilckChatBtnGuild(1);
        // The row is an index into the panel's items and must exist. The default of -1 taps none.
        if (row >= 0) MNTeam.Instance.myGuilddynamicPanel.childItems[row].RT.GetDown<Button>()!.Click();
    });

    static SceneObject Lives(int count, int lives, bool opens = true, int unlimited = 0) => At(() =>
    {
        // Replaces the five lives that At gave the player.
        PlayerDataManager.SetLife(lives);
        // There are eight names, so a count of 12 still gives eight helpers.
        GuildManager.Instance.heartList = [.. people.Take(count)
            .Select(static (name, i) => new GetHelpList { nickname = name, sender_uid = i, request_timestamp = 1 })];
        // The amount is in seconds: 9700 is 2 hours, 41 minutes and 40 seconds.
        if (unlimited > 0) PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, unlimited, EarnedBy.Test, "", "");
        // Without this the home page stays in view, with nothing but its own count of the lives.
        if (opens) LevelNeeds.Shop.OfferLives();
    }, isHome: true);

    public static SceneObject At(Action show, bool hasSeen = true, bool isHome = false, bool isOnline = true, int level = 64)
    {
        // Written before the lobby is built, so that a value from an earlier scene doesn't decide
        // whether the invitation appears.
        Preferences.SetBool("InitGuildDialog", hasSeen);
        var root = LobbyScenes.Home(new UserData { uid = Me, gid = level, coin = 1250, star = 3, life = 5, episode_id = 1, nickname = "Vexa" });
        // Nothing keeps the source of this task, so it can't complete and the check for a server
        // stays pending. That is the state the waiting scene shows. The offline scene leaves
        // Server as it is.
        if (isOnline) ReachabilityChecker.Server = new TaskCompletionSource<Uri?>().Task;
        root.Components.Add(new Acting(_ => Play()));
        return root;

        IEnumerator<Wait> Play()
        {
            // Gives the lobby a frame before its tab is changed. The second after that lets the
            // page settle, so the action begins about a second into the scene, and After has to be
            // longer than that.
            yield return Wait.NextFrame;
            if (!isHome) UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Team);
            yield return Wait.Seconds(1);
            show();
        }
    }
}
