using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>Looks for another team while the player has one.</summary>
public sealed class PopupTeamSearch : Popup
{
    public static readonly Template Template = new(nameof(PopupTeamSearch), static () =>
    {
        var popup = new PopupTeamSearch();
        return new PopupFrame(popup, PopupFrame.Wide, 1000) { HasCross = true, Title = { Term = "Team_Search_Title" }, Content = { popup.finder } };
    });

    readonly TeamFinder finder;

    PopupTeamSearch() => finder = new(TeamFinder.Invite(OnClickGuildList));

    /// <summary>Shows the teams that the player's last search in this lobby has found.</summary>
    public override void OnPopupOpen()
    {
        finder.OnClickRemove();
        if (MNTeam.IsLive && MNTeam.Instance.guildSearchList is { Count: > 0 } found) finder.Show(GuildNetworkRequest.ConvertData(found));
    }

    public void OnClickGuildList()
    {
        if (GuildManager.Instance.guildList.Count > 0) SetGuildList();
        else MNTeam.Instance.ReqViewGuildList(() =>
        {
            // The player may have searched by now: then those results stay.
            if (!finder.IsListing) SetGuildList();
        });
    }

    /// <summary>Forgets the suggested teams, so that others may be suggested the next time.</summary>
    protected override void OnPopupClosed() => GuildManager.Instance.guildList = [];

    void SetGuildList() => finder.Show(GuildManager.Instance.guildList);
}
