using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Guild;
using Velmorra.Guild.Net;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>Lets the player leave the team.</summary>
public sealed partial class MNTeam
{
    void OnClickGuildLeave()
    {
        if (GuildManager.Instance.myGuildinfo is { } team) SetGuildLeaveGuild(team, LeaveSettingUI);
    }

    /// <summary>Asks the player to confirm, then leaves the team.</summary>
    public void SetGuildLeaveGuild(GuildInfoInfoData team, Action? success) =>
        ((PopupTeamLeave)PopupManager.Instance.Open(E_Popup.PopupTeamLeave)).Init(team, success);

    /// <param name="team">The player's own team.</param>
    /// <param name="success">Called once the player has left the team.</param>
    /// <param name="isBan">
    /// Whether a leader has removed the player. If so, the player is out of the team whatever the service answers.
    /// </param>
    public void ReqLeaveGuild(GuildInfoInfoData team, Action? success, bool isBan) => Leave(team, success, isBan).Forget();

    static async Task Leave(GuildInfoInfoData team, Action? success, bool isBan)
    {
        ShowLoading();
        var (reply, code) = await VelmorraGuild.LeaveGuild(new(team.guild_id, PlayerDataManager.UserID));
        HideLoading();
        bool isDone = reply is { IsSuccess: true };
        // The player may have left already, if the answer to an earlier try was lost.
        bool isOut = isDone || isBan || code is VelmorraGuild.EnumErrorCode.NOT_GUILD_USER or VelmorraGuild.EnumErrorCode.NOT_EXIST_GUILD;
        if (!isOut)
        {
            Refuse(code);
            return;
        }
        if (isDone && GuildManager.Instance.myGuildRes?.data is { } known) TeamReports.Send("leave", known);
        else if (!isDone) TeamReports.Send("ban", null);
        Forget();
        success?.Invoke();
        if (isBan) UIManagerLobby.Say("Team_Message_Removed");
    }

    /// <summary>Clears everything that the game knows about the player's team.</summary>
    static void Forget()
    {
        ChatManager.Instance.RemoveAllChat();
        ChatManager.Instance.Disconnect();
        GuildIdManager.Instance.SetId(0);
        PlayerDataManager.guild_id = PlayerDataManager.myGuildRank = 0;
        GuildManager.Instance.myGuildinfo = null;
        KeepRole(0, 0);
        if (MNRanking.IsLive) MNRanking.Instance.ResetRGuildank();
    }

    /// <summary>Tells the player about a removal from the team that happened while the lobby wasn't open.</summary>
    void TellRemoved()
    {
        if (Preferences.GetInt(RoleInKey) == 0) return;
        KeepRole(0, 0);
        Run(Tell(Texts.Get("Team_Message_Removed")));
    }

    /// <summary>Shows the tabs for finding or founding a team, after the player has left the old team.</summary>
    public void LeaveSettingUI()
    {
        if (this.IsAlive()) InitGuild();
    }
}
