/*
 * Passes a leader's answer to a join request on to MNTeam. Both buttons go through Answer, which
 * locks them until the reply: success discards the card by its key, and failure unlocks the
 * buttons.
 */
using Community.Guild.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>The card of a request to join the team. Any leader can accept or refuse it.</summary>
public sealed class JoinSlot : GuildChatSlot<DataGuildChatJoinRequest>
{
    public static readonly Template Template = new(nameof(JoinSlot), static () => new JoinSlot().Build());

    readonly Label txtJoinName = new(TeamLook.Name);
    readonly Button btnAccept = new(Look.Green, 84, 84) { Name = "Accept", Icon = "Icon_Check", Anchors = Anchors.Right, X = -154 };
    readonly Button btnRefuse = new(Look.Red, 84, 84) { Name = "Refuse", Icon = "Icon_Close", Anchors = Anchors.Right, X = -62 };

    public override MessageGetType messageType => MessageGetType.Join;

    Rect Build()
    {
        btnAccept.Clicked = () => Answer(MNTeam.Instance.ReqAcceptJoinUser);
        btnRefuse.Clicked = () => Answer(MNTeam.Instance.ReqRejectJoinUser);
        return ChatLook.Card(this, new(ChatLook.Applicant, 0, 0),
            "Icon_Mail", txtJoinName, new(Look.Body) { Term = "Team_Wish_Join" }, 0, btnAccept, btnRefuse);
    }

    protected override void Refresh()
    {
        txtJoinName.Text = data.Sender;
        // A reused slot may still have its buttons locked by the answer to its previous card.
        btnAccept.Interactable = btnRefuse.Interactable = true;
    }

    /// <summary>Sends the leader's answer. When the server replies, this slot may already show another card.</summary>
    void Answer(Action<int, Action, Action> answer)
    {
        // Keeps the answered card, because data may change before the reply and the callbacks need
        // this card's key.
        var card = data;
        btnAccept.Interactable = btnRefuse.Interactable = false;
        answer((int)card.SenderUID, () => ChatManager.Instance.Discard(card.Key), () =>
        {
            // Without this check, a late failure could unlock the buttons of a different card
            // whose own answer is still pending.
            if (data == card) Refresh();
        });
    }
}
