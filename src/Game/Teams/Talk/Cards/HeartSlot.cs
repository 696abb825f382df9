/*
 * Shows a request for lives and lets the player send one. Build wires the controls once, Refresh
 * sets what depends on whose request it is, and SetRefreshHeartUI redraws only the progress, wish
 * and button. TeamTalk calls the latter for a card already in the list, so new counts must be in
 * the data object that this slot holds.
 */
using Community.Guild.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>The card of a request for lives. It shows how many lives were sent. The player's own request has no button.</summary>
public sealed class HeartSlot : GuildChatSlot<DataGuildChatEnergy>
{
    public static readonly Template Template = new(nameof(HeartSlot), static () => new HeartSlot().Build());

    readonly Panel pnHeart = new(ChatLook.Lives, 0, 0);
    readonly Label txtHeartRqName = new(TeamLook.Name), txtWish = new(Look.Body);
    readonly ProgressBar sldHeart = new(0, 32) { Anchors = Anchors.BottomEdge, Margins = new(118, 20, 190, -52) };
    readonly Button btnHelp = new(Look.Green, 152, 84) { Anchors = Anchors.Right, X = -96 };

    public override MessageGetType messageType => MessageGetType.Heart;
    public override Rect Source => btnHelp;

    Rect Build()
    {
        btnHelp.Clicked = OnClickHelp;
        return ChatLook.Card(this, pnHeart, "Icon_Life", txtHeartRqName, txtWish, 32, sldHeart, btnHelp);
    }

    protected override void Refresh()
    {
        // ChatType.Energy marks the player's own request.
        bool isMine = data.Type == ChatType.Energy;
        pnHeart.Skin = isMine ? ChatLook.Mine : ChatLook.Lives;
        txtHeartRqName.Text = data.Sender;
        btnHelp.Active = !isMine;
        SetRefreshHeartUI();
    }

    /// <summary>Updates the card after a life was sent.</summary>
    public void SetRefreshHeartUI()
    {
        sldHeart.Show(data.HelpCnt, data.MaxCnt);
        // An own request shows Team_Wish_Own while LastHelper is null and Team_Wish_Helped
        // afterwards. The name falls back to an empty text.
        txtWish.With("Name", data.LastHelper ?? "").Term = data.Type != ChatType.Energy
            ? "Team_Wish_Lives"
            : data.LastHelper == null ? "Team_Wish_Own" : "Team_Wish_Helped";
        ShowButton();
    }

    void ShowButton()
    {
        btnHelp.Skin = data.AbleHelp ? Look.Green : Look.Grey;
        btnHelp.Label.Term = data.AbleHelp ? "Team_Help" : "Team_Helped";
    }

    /// <summary>
    /// The grey button stays clickable, so that a click can still say why no life is sent.
    /// </summary>
    void OnClickHelp()
    {
        if (data.AbleHelp) ChatManager.Instance.SendHelp(data);
        else UIManagerLobby.Say("Team_Error_Request_1", 120);
    }
}
