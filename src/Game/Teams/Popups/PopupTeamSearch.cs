using Community.Guild.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>Looks for another team while the player has one.</summary>
public sealed class PopupTeamSearch : Popup
{
    public static readonly Template Template = new(nameof(PopupTeamSearch), Build);

    readonly TextField inputField_GuildName = new(400, 76, Texts.Get("Team_Search_Hint")) { Anchors = Anchors.Top, X = -92, Y = -52, MaxLength = TeamTexts.NameBytes, Filter = MNTeam.OnValidateInput };
    readonly ScrollView teams = new(0, 0) { Anchors = Anchors.Fill, Margins = new(0, 0, 0, 104) };

    /// <summary>Until something is listed.</summary>
    readonly Rect btnViewList = new() { Y = -50 };
    readonly GuildSearchDynamicContentPanel dynamicContentPanel;

    PopupTeamSearch()
    {
        dynamicContentPanel = new(teams);
        inputField_GuildName.Entered = OnClickSearchGuild;
        inputField_GuildName.Children.Add(new Button(null, 44, 44) { Icon = "Icon_Clear", Anchors = Anchors.Right, X = -36, Clicked = OnClickRemove });
        btnViewList.Children.Add(
        [
            new Image("Page_Team", 420, 344) { Y = 120, KeepsAspect = true },
            new Label(Look.Body) { Term = "Team_Search_Desc", Y = -106, Width = 520, Height = 76 },
            new Button(Look.Green, 330, 96) { Label = { Term = "Team_Search_All" }, Y = -208, Clicked = OnClickGuildList },
        ]);
    }

    public override void OnPopupOpen() => OnClickRemove();

    public void OnClickSearchGuild() => MNTeam.Instance.SearchTeams(inputField_GuildName.Text, Show).Forget();

    public void OnClickGuildList()
    {
        if (GuildManager.Instance.guildList.Count > 0) SetGuildList();
        else MNTeam.Instance.ReqViewGuildList(SetGuildList);
    }

    public void OnClickRemove()
    {
        inputField_GuildName.Text = "";
        dynamicContentPanel.ClearItems();
        btnViewList.Active = true;
    }

    /// <summary>The next time other teams may be suggested.</summary>
    public override void OnPopupClose()
    {
        base.OnPopupClose();
        GuildManager.Instance.guildList = [];
    }

    void SetGuildList() => Show(GuildManager.Instance.guildList);

    void Show(List<DataGuild> found)
    {
        btnViewList.Active = false;
        dynamicContentPanel.Init(found);
    }

    static SceneObject Build()
    {
        var popup = new PopupTeamSearch();
        return new PopupFrame(popup, PopupFrame.Wide, 1000)
        {
            HasCross = true,
            Title = { Term = "Team_Search_Title" },
            Content = { popup.inputField_GuildName, new Button(Look.Green, 160, 84) { Icon = "Icon_Search", Anchors = Anchors.TopRight, X = -84, Y = -52, Clicked = popup.OnClickSearchGuild }, popup.teams, popup.btnViewList },
        };
    }
}
