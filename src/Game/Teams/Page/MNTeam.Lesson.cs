using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>Leads a player to the teams once, as soon as they are open.</summary>
public sealed partial class MNTeam
{
    const string LessonKey = "InitGuildDialog";
    const float ArrivalSeconds = 0.5f;

    bool isGuildTutorial;

    static UIManagerLobby Lobby => UIManagerLobby.Instance;

    static bool isInitGuildTutorial() =>
        !Preferences.GetBool(LessonKey) && PlayerDataManager.Level >= OptionDataManager.Default_Guild_Create_Level
        && PlayerDataManager.guild_id == 0 && !IsOffline;

    /// <summary>The lesson about teams. Null if the player has already had the lesson or has a team, or if teams aren't open now.</summary>
    internal static IEnumerator<Wait>? Begin() => IsLive && isInitGuildTutorial() ? Instance.GuildTutorial() : null;

    /// <summary>Leads the player to the lobby's team tab, then to the button on the team page.</summary>
    IEnumerator<Wait> GuildTutorial()
    {
        isGuildTutorial = true;
        ShowStart(pnGuildTutorial);
        Lobby.SetEventSystem(true);
        Lobby.Teach((Rect)Lobby.mnScroll.GetBtnTr(ScrollManager.Team).Parent!, "Tutorial_Team");
        yield return Wait.Until(static () => Lobby.mnScroll.CurrentTabIndex == ScrollManager.Team);
        Lobby.EndTutorial();
        HasSeenTeams();
        Lobby.SetEventSystem(false);
        yield return Wait.Seconds(ArrivalSeconds);
        Lobby.SetEventSystem(true);
        if (goGuildJoinBtn.IsRunning) Lobby.PointAt(goGuildJoinBtn, null, new(0, -118), 0);
        yield return Wait.Until(() => !isGuildTutorial || !goGuildJoinBtn.IsRunning);
        isGuildTutorial = false;
        Lobby.EndTutorial();
    }

    static void HasSeenTeams()
    {
        Preferences.SetBool(LessonKey, true);
        Preferences.FlushInBackground();
    }

    /// <summary>Ends the lesson and shows the teams. Called when the player touches the button.</summary>
    void GuildTutorial_2()
    {
        isGuildTutorial = false;
        HasSeenTeams();
        InitGuildUI();
    }
}
