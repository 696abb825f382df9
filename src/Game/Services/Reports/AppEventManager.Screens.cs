/*
 * Reports tabs, popups and what the player does with teams. For popups, OnPopupOpenCheck finds the
 * top popup and where the player came from, then passes both to SendAppEventPopupOpen. Tab, popup
 * and team events are dropped in the test scene, but FTUE_SKIP_POPUP is not.
 */
using Velmorra.Framework;

namespace Velmorra.Services;

/// <summary>Reports about the screens that the player visits.</summary>
public static partial class AppEventManager
{
    const int Leader = 9, CoLeader = 8;

    /// <summary>
    /// The order follows the lobby's tab index: 0 is the shop, 2 the main tab.
    /// </summary>
    static readonly string[] lobbyTypes = ["lobby_shop", "lobby_leaderboard", "lobby_main", "lobby_team", "lobby_episode"];

    /// <summary>
    /// An index outside the list, even a negative one, gives "lobby" instead of an exception.
    /// </summary>
    public static string GetLobbyTabType() => lobbyTypes.ElementAtOrDefault(ReportNeeds.Lobby.Tab) ?? "lobby";

    public static void SendAppEventTab_Open(string type, double seconds, string route)
    {
        if (!IsTest) Send("TAB_OPEN", [("type", type), ("time", Math.Round(seconds)), ("route", route), ("state_unlimited", StateUnlimited())]);
    }

    /// <summary>Reports the popup that has just come to the top.</summary>
    public static void OnPopupOpenCheck()
    {
        var popups = PopupManager.Instance;
        if (popups.GetCurrentPopup() is not { } popup) return;
        bool isLevel = SceneControlManager.IsIn(E_SCENE.Game);
        // A popup underneath comes before the scene: one opened over another gets that one's name
        // as its route, while one opened straight from lobby tab 2 gets "lobby_main". In other
        // scenes the route is null.
        string? route = popups.TryGetPreviousPopup(out var below) ? below!.PopupName
            : isLevel ? "ingame"
            : SceneControlManager.IsIn(E_SCENE.Lobby) ? GetLobbyTabType() : null;
        SendAppEventPopupOpen(popup.PopupName, route);
    }

    public static void SendAppEventPopupOpen(string type, string? route)
    {
        if (!IsTest) Send("POPUP_OPEN", [("type", type), ("route", route), ("state_unlimited", StateUnlimited())]);
    }

    public static void SendAppEventSkipPopup(string skip) => Send("FTUE_SKIP_POPUP", [("skip", skip)]);

    public static void SendAppEventGuild(string type, IReportedTeam? team)
    {
        // Without a team only the type is sent.
        if (!IsTest) Send("GUILD_PARTICIPATION", team == null ? [("type", type)] : [("type", type), .. Describe(team)]);
    }

    /// <summary>What reports tell of a team. The names of the last two values are swapped, as they have always been.</summary>
    static IEnumerable<(string, object?)> Describe(IReportedTeam team)
    {
        // Without a leader the key is left out, as First would throw. With several, the first one
        // counts.
        if (team.Members.Any(member => member.Role == Leader)) yield return ("master_id", team.Members.First(member => member.Role == Leader).Uid);
        // Several co-leaders are joined by commas; with none the key is still sent, with an empty
        // text.
        yield return ("sub_master_id", string.Join(',', team.Members.Where(member => member.Role == CoLeader).Select(member => member.Uid)));
        yield return ("guild_id", team.Id);
        yield return ("guild_name", team.Name);
        yield return ("guild_score", team.Score);
        yield return ("guild_activation", team.IsActive ? "high" : "nomal");
        yield return ("guild_type", team.IsOpen ? "open" : "close");
        yield return ("require_level", team.RequiredLevel);
        yield return ("member_count", team.Members.Count);
        yield return ("guild_help_amount", team.Members.Sum(member => member.Level));
        yield return ("guild_level_amount", team.Members.Sum(member => member.Helps));
    }
}
