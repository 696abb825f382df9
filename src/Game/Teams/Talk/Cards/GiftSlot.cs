/*
 * Lets the player claim a gift from the chat. Build wires the card once for the template, and
 * Refresh then only swaps the sender's name for each gift that Init passes in.
 */
using Community.Guild.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>The card of a gift: a member has bought the pass, which holds something for the player too.</summary>
public sealed class GiftSlot : GuildChatSlot<DataGuildVipPass>
{
    public static readonly Template Template = new(nameof(GiftSlot), static () => new GiftSlot().Build());

    readonly Label txtVipName = new(TeamLook.Name);
    readonly Button btnSeasonPass = new(Look.Purple, 152, 84) { Label = { Term = "Team_Gift_Take" }, Anchors = Anchors.Right, X = -96 };

    public override MessageGetType messageType => MessageGetType.Vip;
    public override Rect Source => btnSeasonPass;

    Rect Build()
    {
        // The lambda reads data when it is clicked, so it claims the gift shown then; data is
        // still null while the card is built.
        btnSeasonPass.Clicked = () => ChatManager.Instance.ClaimGift(data);
        return ChatLook.Card(this, new(ChatLook.Gift, 0, 0), "Icon_Gift", txtVipName, new(Look.Body) { Term = "Team_Gift" }, 0, btnSeasonPass);
    }

    protected override void Refresh() => txtVipName.Text = data.Sender;
}
