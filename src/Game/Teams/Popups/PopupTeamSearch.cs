using Velmorra.Engine;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>Searches for other teams while the player already has one.</summary>
public sealed class PopupTeamSearch : Popup
{
    public static readonly Template Template = new(nameof(PopupTeamSearch), static () =>
    {
        var popup = new PopupTeamSearch();
        return new PopupFrame(popup, PopupFrame.Wide, 1000) { HasCross = true, Title = { Term = "Team_Search_Title" }, Content = { popup.finder } };
    });

    readonly TeamFinder finder;

    PopupTeamSearch() => finder = new(TeamFinder.Invite(OnClickGuildList));

    /// <summary>Shows the results of the player's last search in this lobby.</summary>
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
            // If the player has searched meanwhile, the search results stay.
            if (!finder.IsListing) SetGuildList();
        });
    }

    /// <summary>Forgets the suggested teams, so that the next visit can bring new suggestions.</summary>
    protected override void OnPopupClosed() => GuildManager.Instance.guildList = [];

    void SetGuildList() => finder.Show(GuildManager.Instance.guildList);
}
