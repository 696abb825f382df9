/*
 * Switches between two views in the same space: the scrolling list and the idle view that the
 * owner passes in. SetListing shows one and hides the other, but the constructor doesn't call it,
 * so the owner picks the first view through Show, OnClickRemove or RemoveSlotList. A search checks
 * the typed name, asks the server, keeps the reply on the team page and then lists it here. The
 * clear button depends on both the text and the view, so changes to either lead to OfferRemoval.
 */
using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Guild;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>A search field for teams, with the list of results. Finds teams by any part of their names.</summary>
public sealed class TeamFinder : Rect
{
    /// <summary>
    /// The field's height of 76 and a gap of 16 below it.
    /// </summary>
    const float Head = 92, ButtonBreadth = 176;

    readonly TextField inputField_GuildName = new(0, 76, Texts.Get("Team_Search_Hint"))
    {
        Anchors = Anchors.TopEdge, Margins = new(0, -76, ButtonBreadth + 16, 0),
        MaxLength = TeamTexts.NameBytes, Filter = MNTeam.OnValidateInput,
    };
    readonly ScrollView teams = new(0, 0) { Anchors = Anchors.Fill, Margins = new(0, 0, 0, Head), Behind = Look.Page };
    readonly Button btnRemove = new(null, 44, 44) { Name = "Remove", Icon = "Icon_Clear", Anchors = Anchors.Right, X = -36, Active = false };
    readonly GuildSearchDynamicContentPanel dynamicContentPanel;
    readonly Rect idle;

    /// <param name="idle">Shown while no teams are listed.</param>
    public TeamFinder(Rect idle)
    {
        (Anchors, this.idle) = (Anchors.Fill, idle);
        (idle.Anchors, idle.Margins) = (Anchors.Fill, new(0, 0, 0, Head));
        dynamicContentPanel = new(teams);
        inputField_GuildName.Entered = OnClickSearchGuild;
        inputField_GuildName.Changed = _ => OfferRemoval();
        btnRemove.Clicked = OnClickRemove;
        inputField_GuildName.Children.Add(btnRemove);
        Children.Add([
            inputField_GuildName,
            new Button(Look.Green, ButtonBreadth, 84)
            {
                Name = "Search", Icon = "Icon_Search", Anchors = Anchors.TopRight, X = -ButtonBreadth / 2, Y = -38, Clicked = OnClickSearchGuild,
            },
            teams, idle,
        ]);
    }

    /// <summary>Builds the view before a search: a picture, and a button that lists suggested teams.</summary>
    public static Rect Invite(Action listAll) => new()
    {
        Children =
        {
            new Image("Page_Team", 420, 344) { Y = 140, KeepsAspect = true },
            new Label(Look.Body) { Term = "Team_Search_Desc", Y = -86, Width = 520, Height = 76 },
            new Button(Look.Green, 330, 96) { Label = { Term = "Team_Search_All" }, Y = -188, Clicked = listAll },
        },
    };

    /// <summary>Whether a list of teams is shown, even an empty one.</summary>
    public bool IsListing => teams.Active;

    public void Show(List<DataGuild> found)
    {
        SetListing(true);
        // Ends any scrolling of the earlier list and returns to the start, or the new results
        // would appear at the old offset.
        teams.StopMotion();
        teams.Content.AnchoredPosition = default;
        dynamicContentPanel.Init(found);
    }

    /// <summary>Updates the rows after the player has asked a team to join.</summary>
    public void RefreshItems() => dynamicContentPanel.RefreshItems();

    public void OnClickRemove()
    {
        // Empties the field first, so that the check at the end of SetListing finds neither text
        // nor list and hides the button.
        inputField_GuildName.Text = "";
        RemoveSlotList();
    }

    /// <summary>
    /// Keeps the typed name, so the clear button stays while the field has text.
    /// </summary>
    public void RemoveSlotList() => SetListing(false);

    void SetListing(bool isOn)
    {
        (teams.Active, idle.Active) = (isOn, !isOn);
        OfferRemoval();
    }

    /// <summary>Shows the clear button if a name is typed or teams are listed.</summary>
    void OfferRemoval() => btnRemove.Active = IsListing || inputField_GuildName.Text != "";

    public void OnClickSearchGuild() => Search(inputField_GuildName.Text).Forget();

    async Task Search(string name)
    {
        // "ab" has 4 bytes in UTF-16 and is refused, "abc" has 6 and passes. Neither check needs
        // the server.
        if (TeamTexts.IsShort(name)) UIManagerLobby.Say("Team_Search_Error_2");
        else if (BadWords.AreIn(name)) UIManagerLobby.Say("Popup_Name_Error", -120);
        else
        {
            MNTeam.ShowLoading();
            var (reply, code) = await VelmorraGuild.SearchGuild(new(PlayerDataManager.UserID, TeamTexts.Shorten(name, TeamTexts.NameBytes)));
            MNTeam.HideLoading();
            // Stored before the check below, so the results outlast a finder that was closed
            // during the wait, and PopupTeamSearch can show them when it next opens. Missing data
            // is stored as an empty list.
            if (reply is { IsSuccess: true }) MNTeam.Show(page => page.guildSearchList = reply.data ?? []);
            // The player may have closed the finder during the wait; from here on the code speaks
            // to the player and touches its views.
            if (!this.IsAlive()) return;
            if (reply == null) UIManagerLobby.Say("Message_NoInternet_Default");
            else if (code == VelmorraGuild.EnumErrorCode.NOT_EXIST_GUILD || reply is { IsSuccess: true, data: null or [] })
                UIManagerLobby.Say("Team_Search_Error_1");
            // A successful search without matches still opens the list, empty. After a failed one,
            // the view stays as it was.
            if (reply is { IsSuccess: true }) Show(GuildNetworkRequest.ConvertData(reply.data));
        }
    }
}
