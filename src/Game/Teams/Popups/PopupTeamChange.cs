/*
 * Shows the player's team beside the wanted one and, on consent, carries out the change in two
 * requests: leave, then join. Because leaving comes first, Change searches for the wanted team
 * again and lets Refusal judge the fresh data before anything is given up. The popups are deleted
 * before the leave request, so the rest runs in a static method that needs only the page and the
 * wanted team.
 */
using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild;
using Velmorra.Guild.Net;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>Asks whether the player really wants to leave the team for another.</summary>
public sealed class PopupTeamChange : Popup
{
    public static readonly Template Template = new(nameof(PopupTeamChange), Build);

    readonly TeamSign current = new() { X = -158, Y = 62 }, next = new() { X = 158, Y = 62 };
    GuildInfoInfoData joinInfoData = new();

    public void Init(GuildInfoInfoData intfo)
    {
        joinInfoData = intfo;
        // Without a known team of the player's own, the sign gets empty data instead of null.
        current.Show(GuildManager.Instance.myGuildinfo ?? new());
        next.Show(intfo);
    }

    public void OnClickJoin() => Change(MNTeam.Instance, joinInfoData).Forget();

    /// <summary>Moves the player from their team to the wanted team. First checks that the wanted team can accept the player.</summary>
    static async Task Change(MNTeam page, GuildInfoInfoData wanted)
    {
        // Settles the plain case from the data at hand, without a request.
        if (wanted.type == (int)GuildTypeEnum.Type_Private)
        {
            UIManagerLobby.Say("Team_Leave_Error_Closed_Team");
            return;
        }
        MNTeam.ShowLoading();
        var (reply, _) = await VelmorraGuild.SearchGuild(new(PlayerDataManager.UserID, wanted.name));
        MNTeam.HideLoading();
        // The search matches parts of names, so "Star" can also bring "Starlight". The id picks
        // the right team; null means that it wasn't found.
        var now = reply?.data?.FirstOrDefault(team => team.guild_id == wanted.guild_id);
        // Refusal returns a term when now is null, so the other branch can rely on it.
        if (Refusal(reply, now) is { } term) UIManagerLobby.Say(term);
        else
        {
            // Writes the fresh count into the object that Init received, so its other holders see
            // it too.
            wanted.user_count = now!.user_count;
            PopupManager.Instance.DeleteAllPopup();
            page.ReqLeaveGuild(new() { guild_id = PlayerDataManager.guild_id }, ActionLeave, isBan: false);
        }

        // Handed to the leave request as its end action: the page first drops the old team, then
        // asks to join the new one.
        void ActionLeave()
        {
            page.LeaveSettingUI();
            page.SetGuildJoinGuild(wanted, null);
        }
    }

    /// <summary>Returns why the wanted team can't accept the player, or null if it can.</summary>
    static string? Refusal(SearchGuildRes? reply, SearchGuildData? now) => reply is not { IsSuccess: true } ? "Message_NoInternet_Default"
        : now switch
        {
            null => "Team_Error_Deleted_Team",
            { type: (int)GuildTypeEnum.Type_Private } => "Team_Leave_Error_Closed_Team",
            { join_status: (int)GuildJoinStatus.BAN } => "Team_Error_Cannot_Join",
            { user_count: >= TeamSize.Most } => "Team_Error_Full_Capacity",
            _ => now.minimum_level > PlayerDataManager.Level ? "Team_Error_Cannot_Join_Level" : null,
        };

    static SceneObject Build()
    {
        var popup = new PopupTeamChange();
        return new PopupFrame(popup, PopupFrame.Medium, 560)
        {
            Title = { Term = "Team_Change_Title" },
            Content =
            {
                popup.current, popup.next,
                new Image("Icon_Arrow", 62, 62) { Y = 86, Color = Look.Brown },
                new Label(Look.Body) { Term = "Team_Change_Desc", Y = -84, Width = 500, Height = 76 },
            },
            Buttons =
            {
                new Button(Look.Orange) { Label = { Term = "Team_Stay" }, Clicked = popup.OnPopupClose },
                new Button(Look.Green) { Label = { Term = "Team_Change" }, Clicked = popup.OnClickJoin },
            },
        };
    }
}
